/*
 * Follows deliveries and pick-ups from the server's cart through the checkout to the order.
 * `start` opens a different page first, so that a test can fill the cart, give coupons or store an
 * activity's dish before `app.open` reaches the checkout, which works from them. Besides prices,
 * the tests cover carts that change under the guest, requests that are refused or stay unanswered,
 * and group buys. The sums for restaurant 301 rest on a few figures: dish 712 costs 36, a pick-up
 * adds 2 and a delivery 7.
 */
import { expect, test } from 'vitest'
import { addAdress } from '@/backend/mall'
import { ordering } from '@/backend/restaurants'
import { updateFlagByShopId } from '@/backend/tableService'
import { store } from '@/platform/storage'
import { asUser } from '@/session'
import { newMeals, payOnSheet, phone, total, wallet } from '@/testing/meals'
import { type App, control, openApp } from '@/testing/openApp'
import { signIn } from '../../../../sandbox/testing'

const checkout = '/packagesB/takeSureOrder/main'
const details = '/packagesH/tekeOrderInfor/main'
const create = '/takeOut/createOrder.json'
const pay = '/order/payFoodOrder.json'

const add = (shopGoodsId: number, num = 1) => asUser(ordering, { shopId: 301, shopGoodsId, num, flag: 1 })

/**
 * The fixed day makes the appointment times below predictable: tomorrow is 2026-05-07. The
 * wallet's 500 points are worth 5.
 */
async function start(): Promise<App> {
  const before = () => control('setWallet', { phone, balance: 20, points: 500 })
  return openApp<unknown>('/packagesB/businessLicense/main?id=301', { phone, today: '2026-05-06', before })
}

/** Dishes of 36 each. */
async function checkOut(orderDishesType: number | '', num = 3) {
  const app = await start()
  await add(712, num)
  await app.open(checkout, { data: 301, orderDishesType })
  return app
}

test('a delivery is paid with coupon, points and balance, at the chosen time', async () => {
  const app = await checkOut(1)
  expect([total(app), app.has('枫岚里小区6 幢 1102 室')]).toEqual(['115.00', true])
  const { id } = await control('giveVoucher', { phone, vId: 23 })
  await control('giveVoucher', { phone, vId: 24 })
  await app.tapAll('立刻送出', '明天', '12:30', '请选择优惠券')
  // Coupon 24 is for pick-ups, so a delivery must not list it although the guest owns it.
  expect(app.text()).not.toContain('自取满50减6')
  await app.tapAll('听雨楼外卖满60减8', '确认', '积分抵用', '当前余额')
  await app.fill('请告诉我你的特殊小癖好', '少盐')
  // 115 − 8 coupon − 5 for the points − 20 balance = 82.
  expect([total(app), app.has('明天 12:30')]).toEqual(['82.00', true])

  await payOnSheet(app)
  // The payment names the coupon by the id that giving it returned, not by the kind, 23.
  expect(app.sent(pay)).toMatchObject([{ vId: `${id}`, totalPoint: '500', balance: '20.00' }])
  expect(await newMeals()).toMatchObject([
    { status: 1, foodType: 7, realPrice: 82, remarks: '少盐', appointmentTime: '2026-05-07 12:30' },
  ])
  expect([app.path(), await wallet()]).toEqual([details, [0, 0]])
})

test('a coupon asks for what the dishes cost before the restaurant’s discounts', async () => {
  const app = await start()
  await control('giveVoucher', { phone, vId: 31 })
  await add(732, 2)
  await app.open(checkout, { data: 301, orderDishesType: 2 })
  expect(total(app)).toBe('119.00')
  // Two dishes at 58.50 and the 2 on top make 119, short of the coupon's 150. At their full price
  // of 78 they cost 156, and that is what counts.
  await app.tapAll('请选择优惠券', '全场通用满150减15', '确认')
  expect(total(app)).toBe('104.00')
})

test('the restaurant’s discounts come off once, and a changed cart waits for another tap', async () => {
  const app = await checkOut(2)
  await app.tapAll('自取时间', '18:00')
  // The cart grows on the server while the page still shows the old sum, so the tap has to read it
  // again and show the change before it orders.
  await add(732, 2)
  await app.tap('去支付')
  expect([app.has('订单信息已更新，请核对后再支付'), app.sent(create)]).toEqual([true, []])
  await app.tap('确定')
  expect(app.text()).toContain('已优惠¥39.00满减优惠¥20.00')
  // 108 + 2 × 58.50 + 2 − 20 = 207. The 39 is already inside the 58.50 (2 × 19.50 below full
  // price); taken off again, it would give 168.
  expect(total(app)).toBe('207.00')
  await payOnSheet(app)
  expect(await newMeals()).toMatchObject([
    { foodType: 8, realPrice: 207, appointmentTime: '2026-05-06 18:00' },
  ])
})

test('what other guests order meanwhile holds nobody up', async () => {
  const app = await checkOut(2)
  // The stock differs from what the page has read, but nothing that the guest pays for does, so
  // the order must go out at the first tap.
  await control('stockDish', { goodsId: 712, stock: 9 })
  await app.tap('去支付')
  expect(app.sent(create)).toHaveLength(1)
})

test('where only tomorrow is left by the time of the tap, the guest is told first', async () => {
  const app = await checkOut(2)
  // The hours change after the page has been read, so a meal meant for today would become one for
  // tomorrow; no order may go out unasked.
  await control('setRestaurant', { shopId: 301, sellTime: '明日10:30-21:30' })
  await app.tap('去支付')
  expect([app.has('订单信息已更新，请核对后再支付'), app.sent(create)]).toEqual([true, []])
})

test('below the minimum a pick-up stays one, with its coupon', async () => {
  const app = await checkOut('', 1)
  await add(713)
  await control('giveVoucher', { phone, vId: 24 })
  await app.pullDown()
  await app.tapAll('请选择优惠券', '听雨楼自取满50减6', '确认')
  // This leaves 36 in the cart, 24 short of the 60 that a delivery needs. The switch fails, and
  // the page keeps the confirmation and coupon that it had, hence still 74.
  await asUser(ordering, { shopId: 301, shopGoodsId: 713, flag: 2 })
  await app.tap('外卖')
  expect(app.text()).toContain('商品价格还差24元才能配送')
  expect([total(app), app.has('预留电话')]).toEqual(['74.00', true])
})

test('a delivery below the minimum offers no payment, but the way to a pick-up', async () => {
  const app = await checkOut(1, 1)
  expect(app.has('去支付')).toBe(false)
  await app.tap('自取')
  expect(total(app)).toBe('38.00')
})

test('a checkout that was refused for a passing reason can be tried again', async () => {
  const app = await start()
  await add(712, 3)
  await control('nextCall', { path: '/takeOut/affirmOrder.json', state: 402, msg: '系统繁忙' })
  await app.open(checkout, { data: 301, orderDishesType: 2 })
  expect([app.has('系统繁忙'), app.has('去支付')]).toEqual([true, false])
  await app.tap('重试')
  expect(total(app)).toBe('110.00')

  await control('giveVoucher', { phone, vId: 24 })
  await app.tapAll('请选择优惠券', '听雨楼自取满50减6', '确认')
  // This time the refusal meets the reading that the tap sets off. The retry must bring back 110
  // less the coupon's 6, not the bare sum.
  await control('nextCall', { path: '/takeOut/affirmOrder.json', state: 402, msg: '系统繁忙' })
  await app.tapAll('去支付', '重试')
  expect(total(app)).toBe('104.00')
})

test('dishes that the user has ordered on another phone make way for the orders', async () => {
  const app = await checkOut(2)
  const otherPhone = await signIn(phone)
  // An order from the other phone takes the dishes out of the cart that both share. The page must
  // call that an empty cart, not a failed load.
  await otherPhone('/takeOut/createOrder', { shopId: 301, type: 2, phone, deliveryTime: '2026-05-06 18:00' })
  await app.tap('去支付')
  expect(['还没有选择菜品', '去支付', '没有加载成功'].map(app.has)).toEqual([true, false, false])
  await app.tap('查看订单')
  expect([app.path(), app.has('待付款')]).toEqual(['/packagesB/myCateringOrder/main', true])
})

test('a pick-up carries the reserved phone, whole also where it was pasted in groups', async () => {
  const app = await checkOut(2)
  await app.tap('预留电话')
  await app.fill('输入您的自提号码', '无')
  await app.tap('确认')
  expect(app.text()).toContain('请输入正确的手机号码')
  // The prefix and the spaces have to go before the number is sent; a word such as the one above
  // is refused.
  await app.fill('输入您的自提号码', '+86 139 1234 5678')
  await app.tapAll('确认', '去支付')
  expect(app.sent(create)).toMatchObject([{ type: '2', phone: '13912345678' }])
})

test('a refused order frees the button, and a refused payment leads to the one order', async () => {
  const app = await checkOut(2)
  await control('nextCall', { path: create, state: 402, msg: '厨房太忙' })
  // Both fates can be set at once since each waits for its own path: the first tap ends at the
  // creating, the second gets as far as the payment.
  await control('nextCall', { path: pay, state: 402, msg: '暂时不能支付' })
  await app.tap('去支付')
  expect([app.path(), await newMeals()]).toEqual([checkout, []])
  await app.tap('去支付')
  await app.pass(100)
  expect([app.path(), await newMeals()]).toMatchObject([details, [{ status: 0 }]])
})

test('an order without an answer is found in the list, and paid', async () => {
  const app = await checkOut(2)
  await control('nextCall', { path: create, unanswered: true })
  await app.tap('去支付')
  // Long enough for the page to give up waiting and find the order by itself; creating it again
  // would show as a second request.
  await app.pass(25_000)
  await app.tap('确认支付')
  await app.pass(3000)
  expect([app.sent(create).length, await newMeals()]).toMatchObject([1, [{ status: 1 }]])
})

const chicken = { goodsId: 731, skuId: 73101, stock: 1 }
/**
 * The keys are spelled as `activityIn` reads them. With `groupFlag` added, the same group is
 * joined instead of opened.
 */
const group = { teamPayFlag: true, activityFlag: 2, activeityId: 21 }

test.each([
  ['a new group', group, chicken, '立即支付,即可开团成功', 68],
  ['a joined group', { ...group, groupFlag: 'PT20260021' }, chicken, '为您加入仅差1人的团', 68],
  ['a prize', { activityFlag: 3, activeityId: 21 }, { goodsId: 714, skuId: '', stock: 1 }, '已优惠¥38.00', 2],
])('%s is ordered past the cart, and takes no coupon', async (_, query, dish, text, realPrice) => {
  const app = await start()
  // This dish stays in the cart to show that the order holds the stored dish alone.
  await add(712)
  store('goodsList', dish)
  await app.open(checkout, { data: 301, orderDishesType: 2, ...query })
  await app.tap('请选择优惠券')
  expect(app.text()).toContain(text)
  expect(app.text()).toContain('此优惠活动不可再享受优惠券了哦~')
  expect(Number(total(app))).toBe(realPrice)
  await payOnSheet(app)
  expect(await newMeals()).toMatchObject([
    { status: 1, realPrice, orderExtList: [{ goodsId: dish.goodsId }] },
  ])
})

test('who takes the last place of a group comes back from paying, and does not read that it is full', async () => {
  const app = await start()
  store('goodsList', chicken)
  await app.open(checkout, { data: 301, orderDishesType: 2, ...group, groupFlag: 'PT20260021' })
  // The order is still being read when the guest returns. Reading the checkout again at that
  // moment would find the group full, through the guest's own order.
  await control('nextCall', { path: '/order/getOrder.json', slow: 5000 })
  await app.tap('去支付')
  await app.leave()
  await app.tap('确认支付')
  await app.pass(2000)
  await app.comeBack()
  expect([app.has('正在确认...'), app.has('该团已满员')]).toEqual([true, false])
})

/**
 * Both values must be stored before the page opens: `activityIn` takes the set meal's id and its
 * dishes from there, and the query carries only the flags.
 */
async function checkOutSetMeal(orderDishesType: number) {
  const app = await start()
  store('setId', 651)
  store(
    'sureList',
    [701, 705, 707].map(goodsId => ({ goodsId, skuId: '' })),
  )
  await app.open(checkout, { data: 201, orderDishesType, isMeal: true, activityFlag: 1 })
  return app
}

test('a set meal costs its own price', async () => {
  const app = await checkOutSetMeal(1)
  expect(total(app)).toBe('87.00')
  await payOnSheet(app)
  expect(await newMeals()).toMatchObject([{ status: 1, realPrice: 87 }])
})

test('a mode that the restaurant does not offer is neither taken nor switched to', async () => {
  const app = await start()
  const { token } = await control<{ token: string }>('signIn', { phone: '13800000013' })
  // Delivery is switched off before the checkout asks for it, so the page falls back to a pick-up:
  // 110 instead of the 115 of a delivery.
  await updateFlagByShopId({ token, id: 301, dineInFlag: 1, helpOneselfFlag: 1, takeOutFlag: 0 })
  await add(712, 3)
  await app.open(checkout, { data: 301, orderDishesType: 1 })
  await app.tap('外卖')
  expect([app.has('暂未开通外卖服务'), total(app)]).toEqual([true, '110.00'])
})

test('a chosen address stays in place of the default one, and is the one that is ordered to', async () => {
  const app = await checkOut(1)
  const place = { addr: '云麓广场', addrDetail: 'B 座前台', latitude: 30.2803, longitude: 120.1214 }
  await asUser(addAdress, { type: 2, name: '同事', phone, ...place })
  await app.tapAll('枫岚里小区6 幢 1102 室', '同事')
  // Time for a late reading to come in, which must not put the default address back.
  await app.pass(1000)
  await payOnSheet(app)
  expect(await newMeals()).toMatchObject([{ addr: '云麓广场 B 座前台' }])
})

test('a reload in mid-payment tells of the order, and of no failure', async () => {
  const app = await checkOut(1)
  await app.tap('去支付')
  await app.reload()
  expect(app.text()).toContain('上一次下单已经生效')
  await app.tap('再次下单')
  // The first order has used up the cart, so ordering again finds it empty, and that must not look
  // like a failed load.
  expect([app.has('没有加载成功'), app.has('还没有选择菜品')]).toEqual([false, true])
  await app.tap('去点餐')
  expect(app.path()).toBe('/packagesB/diningroom-take/main')
})

test('a set meal whose order had no answer is not ordered again as a delivery', async () => {
  const app = await checkOutSetMeal(2)
  await control('nextCall', { path: create, slow: 28_000 })
  await app.tap('去支付')
  await app.pass(27_000)
  await app.tapAll('稍后', '外卖')
  // The order needs 28 s and 29 have now passed, so it exists by the next tap, though the guest
  // has meanwhile switched to delivery. It must be recognised in spite of the other mode.
  await app.pass(2000)
  await app.tap('去支付')
  expect([app.text().includes('上一次下单已经生效'), app.sent(create).length]).toEqual([true, 1])
  await app.tap('确定')
  expect(app.path()).toBe(details)
})
