/*
 * Follows a table's dishes from the shared cart through confirmation, main order and add-ons to
 * payment, checking totals, requests and stored orders. The confirmation takes its table from the
 * session, so that is set before the page opens. Many cases let another guest or the restaurant
 * act between two steps of the user, to check that the page neither orders twice nor asks for a
 * sum that no longer holds.
 */
import { expect, test } from 'vitest'
import { getTableInfoById, orderDetails } from '@/backend/tableService'
import { store } from '@/platform/storage'
import { asUser, commit } from '@/session'
import { newMeals, payOnSheet, phone, total, wallet } from '@/testing/meals'
import { control, openApp } from '@/testing/openApp'
import { signIn } from '../../../../sandbox/testing'

const confirmation = '/packagesH/sureFoodTypeByTS/main'
const mainOrder = '/packagesH/orderDishesByTSFather/main'
const create = '/table/createOrder.json'
const tableId = 30106

/**
 * Puts dishes into the table's cart without touching the page, as another guest's phone would.
 */
const addDish = (shopGoodsId: number, num = 1) => control('addTableDish', { tableId, shopGoodsId, num })

const open = (address: string, user = phone) =>
  openApp<unknown>(address, { phone: user, before: () => store('giveMoneyVoucherFlag', '1') })

/** Four guests, with one dish of 36 in their cart. */
async function confirmDishes() {
  // Starts on a page that has nothing to do with the table, so that the cart and the table's id
  // are in place before the confirmation reads them.
  const app = await open('/packagesB/businessLicense/main?id=301')
  await addDish(712)
  commit('setTsTableId', tableId)
  await app.open(confirmation)
  return app
}

test('add-ons hang under the first order, and one payment settles them all', async () => {
  const app = await confirmDishes()
  await control('setWallet', { phone, balance: 100, points: 500 })
  // Nothing has been ordered yet, so there is no way to ordered dishes. The 48.00 below are the
  // dish at 36 and 12 for the seats of four guests.
  expect([app.has('茶位（4位）'), app.has('查看已点')]).toEqual([true, false])
  await app.tap('确认提交')
  expect([app.path(), total(app)]).toEqual([mainOrder, '48.00'])

  // Four dishes at 42 make 168; the seats are not charged a second time. The newest order comes
  // first in newMeals, so the first order is its second entry.
  await addDish(713, 4)
  await app.open(confirmation)
  await app.tap('确认提交')
  const [, first] = await newMeals()
  expect([app.has(`${first?.orderNum}`), total(app)]).toEqual([true, '168.00'])

  // The main order now comes to 48 + 168 = 216, and a reduction of 20 leaves 196.
  await app.tap('前往“个人中心-餐饮订单”支付')
  expect(total(app)).toBe('196.00')
  // Of the 196, the coupon takes 15, the 500 points take 5 and the balance takes 100, which leaves
  // 76 for the payment sheet.
  await app.tapAll('请选择优惠券', '全场通用满150减15', '确认', '积分抵用', '当前余额')
  await payOnSheet(app)
  // Both orders carry the same 76, because one payment covers them. The main order's 216 already
  // includes the add-on's 168.
  expect(await newMeals()).toMatchObject([
    { status: 11, totalPrice: 168, realPrice: 76 },
    { status: 11, totalPrice: 216, realPrice: 76 },
  ])
  expect(app.text()).toMatch(/待核销.*满减优惠\s*-¥20.00\s*.*出示核销码/s)
  expect([app.path(), await wallet()]).toEqual(['/packagesH/tekeOrderInfor/main', [0, 0]])
})

test('a dish that somebody adds meanwhile is shown before it is ordered', async () => {
  const app = await confirmDishes()
  // Added after the page has shown the cart. The tap must bring the dish into view and send no
  // order, as the user has not seen it yet.
  await addDish(713)
  await app.tap('确认提交')
  expect([app.has('莼菜鱼圆汤'), app.sent(create)]).toEqual([true, []])
})

test.each([
  ['before the tap', 0],
  ['at the same moment', 1000],
])('dishes that another guest sends %s are told as sent, and cannot be ordered again', async (_, slow) => {
  const app = await confirmDishes()
  const otherGuest = await signIn('13800000022')
  const orderFirst = () => otherGuest('/table/createOrder', { id: tableId })
  // Holds back this user's request by 1000 ms, so that the other guest's order, sent after the
  // tap, overtakes it. In the other case the cart is emptied before the tap.
  if (slow) await control('nextCall', { path: create, slow })
  else await orderFirst()
  await app.tap('确认提交')
  if (slow) await orderFirst()
  await app.pass(2000)
  // A cart emptied by somebody's order must not read like one that never held a dish, and the
  // button to submit has to be gone.
  expect(['没有待提交的菜品', '还没有选择菜品', '确认提交'].map(app.has)).toEqual([true, false, false])
  await app.tap('查看已点')
  expect([app.path(), total(app)]).toEqual([mainOrder, '48.00'])
})

test('what was typed for the kitchen outlasts a look at the dishes that are ordered already', async () => {
  const app = await confirmDishes()
  await app.tap('确认提交')
  await addDish(713)
  await app.open(confirmation)
  // Typed before the user leaves the confirmation and sent after the return, so the text has to
  // survive the visit to the other page. The first order went out with empty remarks.
  await app.fill('请告诉我你的特殊小癖好', '少盐')
  await app.tap('查看已点')
  await app.back()
  await app.tap('确认提交')
  expect(app.sent(create)).toMatchObject([{ remarks: '' }, { remarks: '少盐' }])
})

test('dishes without an answer are found, although the cart fills again', async () => {
  const app = await confirmDishes()
  await control('nextCall', { path: create, unanswered: true })
  // Slow reads of the cart leave time for a new dish to arrive while the page is still looking for
  // its order. A filled cart is then no proof that the order failed.
  await control('nextCall', { path: '/table/affirmDishes.json', slow: 1000, times: 3 })
  await app.tap('确认提交')
  await app.pass(2500)
  await addDish(713)
  await app.pass(25_000)
  // One request in all: the order was found, not sent again.
  expect([app.path(), app.sent(create).length]).toEqual([mainOrder, 1])
})

test('another guest at the table pays it, from their own balance', async () => {
  const app = await open('/packagesH/dinersNum/main?scene=30203')
  await control('setWallet', { phone, balance: 200, points: 0 })
  await app.tapAll('我知道了', '当前余额', '去支付')
  await app.pass(1000)
  // Order 3010 is an add-on of 3009, so its status shows that paying for the table settles the
  // add-ons too. The balance falls from 200 to 81, a charge of 119.
  expect(await asUser(orderDetails, { id: 3010 })).toMatchObject({ orderStatus: 11 })
  expect(await wallet()).toEqual([81, 0])
  expect(await asUser(getTableInfoById, { id: 30203 })).toMatchObject({ status: 1 })
})

test('an add-on that comes before the tap is told; a closed order offers no payment', async () => {
  const app = await open(`${mainOrder}?orderId=3003`)
  const before = Number(total(app))
  // Adds an order of 48 after the page has shown its sum. The tap on payment then has to tell the
  // new sum and send nothing, as the user agreed to the old one.
  await control('makeOrder', { kind: 'meal', phone, hostOrderId: 3003, status: 0 })
  await app.tapAll('去支付', '确定')
  expect([Number(total(app)), app.sent('/order/payFoodOrder.json')]).toEqual([before + 48, []])

  await app.open(mainOrder, { orderId: 3008 })
  expect([app.has('已关闭'), app.has('去支付'), app.has('加菜')]).toEqual([true, false, false])
})

test('a bill that the restaurant has closed meanwhile needs no payment, and no word about its coupon', async () => {
  const app = await open(`${mainOrder}?orderId=3003`)
  await control('makeOrder', { kind: 'meal', phone, hostOrderId: 3003, status: 0 })
  // Reads the bill again with its add-on before the coupon is picked, which asks for 150.
  await app.pullDown()
  await app.tapAll('请选择优惠券', '全场通用满150减15', '确认')
  const restaurant = await signIn('13800000001')
  await restaurant('/table/closeOrder', { id: 3003, reason: '打烊了' })
  await app.tap('去支付')
  // Once the bill is closed, a changed sum or a coupon below its threshold would be beside the
  // point, so just the first message may appear.
  expect(['当前已无需支付', '请核对后再支付', '未达到使用门槛'].map(app.has)).toEqual([true, false, false])
})

test('a table that is paid and not booked yet is not offered for payment again', async () => {
  const app = await open(`${mainOrder}?orderId=3003`)
  // Puts the booking off by a minute, so the reload falls between payment and booking. The page
  // has to know of the payment without what it held in memory.
  await app.control('bookingTime', { ms: 60_000 })
  await app.tapAll('去支付', '确认支付')
  await app.reload()
  await app.open(mainOrder, { orderId: 3003 })
  expect([app.has('支付确认中'), app.has('去支付')]).toEqual([true, false])
  await app.tap('查看订单')
  expect(app.has('查询支付结果')).toBe(true)
})

test('an add-on leads to the menu of its own table', async () => {
  const app = await open('/packagesH/orderDishesByTS/main?orderId=3010&fatherOrderId=3009', '13800000022')
  // Leaves another table in the session. The menu has to open for table 30203, which belongs to
  // the order, and not for 30106.
  commit('setTsTableId', 30106)
  await app.tap('加菜')
  expect(app.query()).toMatchObject({ id: '302', tableId: '30203' })
})

test('the list asks as much for a table as its checkout, add-ons included', async () => {
  const app = await open('/packagesB/myCateringOrder/main', '13800000022')
  // The expected sum is read from the order itself, so the list is compared with the checkout and
  // not with a fixed number.
  const { totalPrice } = await asUser(orderDetails, { id: 3009 })
  expect(app.text()).toContain(`订单金额：¥${totalPrice}`)
})

test.each([
  ['/packagesH/dinersNum/main?scene=30108', '/table/getTableInfoById.json'],
  [confirmation, '/table/affirmDishes.json'],
  ['/packagesH/orderDishesByTS/main?orderId=3010', '/table/orderDetails.json'],
])('%s: an empty answer stands for no free table, no empty cart and no paid order', async (address, path) => {
  // The call succeeds but brings no fields. For the table and the order, readTable and
  // readTableOrder fail on the missing status, so the page reports a failed load instead of
  // guessing.
  const before = () => control('nextCall', { path, state: 200 })
  const app = await openApp<unknown>(address, { phone, before })
  expect(app.has('没有加载成功')).toBe(true)
})
