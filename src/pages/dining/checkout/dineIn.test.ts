/*
 * Checks the payment of a cart that is kept on the phone, from opening the page to the order on
 * the server. `checkOut` hands the dishes over twice, in the query and in the session's carts,
 * because useDineIn reads the first and clears the second once there is an order. The later tests
 * cut a payment off with a reload and expect the earlier order to be found.
 */
import { expect, test } from 'vitest'
import { commit, getters } from '@/session'
import { newMeals, payOnSheet, phone, total } from '@/testing/meals'
import { control, openApp } from '@/testing/openApp'

const line = (goodsId: number, name: string, price: number, stock: number) => ({
  goodsId,
  name,
  price,
  stock,
  allStock: 200,
  purchase: 0,
})

/**
 * The wallet is set before the test's own `before` runs; where there is none, `then(undefined)`
 * simply passes the result on.
 */
async function checkOut(list: ReturnType<typeof line>[], before?: () => Promise<unknown>) {
  const orderObj = encodeURIComponent(JSON.stringify(list))
  const app = await openApp<unknown>(`/packagesB/sureDin/main?shopId=301&orderObj=${orderObj}`, {
    phone,
    before: () => control('setWallet', { phone, balance: 500, points: 500 }).then(before),
  })
  commit('setOrderInfo', [
    { id: '301', list },
    { id: '302', list: [line(722, '葱油拌面', 16, 1)] },
  ])
  return app
}

test('points and balance follow the server’s discounts, and only this restaurant’s cart is emptied', async () => {
  const app = await checkOut([line(712, '油焖春笋', 36, 6)], () => control('giveVoucher', { phone, vId: 22 }))
  expect(app.text()).toContain('满减优惠¥20.00共优惠¥20.00小计¥201.00')
  await app.tapAll('请选择优惠券', '听雨楼八八折券', '确认', '积分抵用', '当前余额', '去支付')
  await app.pass(1000)
  // 216 for the dishes and 5 for service make 221, and 12% of that is 26.52. The 20 off and the
  // coupon leave 174.48, of which 500 points cover 5 and the balance 169.48.
  expect(await newMeals()).toMatchObject([{ status: 1, vPrice: 26.52, balance: 169.48, realPrice: 0 }])
  expect(app.path()).toBe('/packagesB/readyToPay/main')
  expect(getters.getOrderInfo().map(({ id }) => id)).toEqual(['302'])
})

test('a discount that ends before the tap is told, and the new price is charged', async () => {
  const app = await checkOut([line(732, '西湖醋鱼', 58.5, 1)])
  expect(total(app)).toBe('63.50')
  await control('timeDishDiscount', { goodsId: 732, endsIn: 0 })
  await app.tapAll('去支付', '确定')
  // The dish goes from 58.50 back to 78, plus 5 for service. The first tap only tells of it and
  // orders nothing.
  expect([total(app), await newMeals()]).toEqual(['83.00', []])
  await payOnSheet(app)
  expect(await newMeals()).toMatchObject([{ status: 1, realPrice: 83 }])
})

test('without its discounts nothing can be ordered', async () => {
  // With this call refused the meal does not load, so the checkout has nothing to charge and shows
  // no button.
  const refuse = () =>
    control('nextCall', { path: '/order/getShopOrderPrice.json', state: 402, msg: '请稍后再试' })
  const app = await checkOut([line(712, '油焖春笋', 36, 1)], refuse)
  expect(app.has('去支付')).toBe(false)
})

test('dishes whose payment a reload has cut off are not sold again until the user has answered', async () => {
  const app = await checkOut([line(712, '油焖春笋', 36, 1)])
  await app.tapAll('去支付', '确认支付')
  await app.reload()
  await app.reload()
  await app.back()
  await app.tap('去支付')
  expect([app.text().includes('上一次下单已经生效'), (await newMeals()).length]).toEqual([true, 1])
  await app.tapAll('再次下单', '确认支付')
  expect(await newMeals()).toHaveLength(2)

  await app.reload()
  await app.tap('去查看')
  expect(app.path()).toBe('/packagesB/myCateringOrder/main')
})

test('who pays before an earlier order has been looked up is asked once, and buys nothing by looking', async () => {
  const app = await checkOut([line(712, '油焖春笋', 36, 1)])
  await control('nextCall', { path: '/order/createFoodOrder.json', slow: 1000 })
  await app.tap('去支付')
  await app.reload()
  await app.pass(1000)
  await control('nextCall', { path: '/order/getOrderList.json', slow: 1000 })
  await app.reload()
  await control('nextCall', { path: '/user/getUserPoint.json', slow: 2000 })
  await app.tap('去支付')
  // Two slowed calls decide when the question appears, so the test steps on by 500 ms, ten times
  // at most, until it is there.
  for (let waited = 0; waited < 5000 && !app.has('去查看'); waited += 500) await app.pass(500)
  await app.tap('去查看')
  await app.pass(5000)
  expect([app.path(), app.has('再次下单'), (await newMeals()).length]).toEqual([
    '/packagesB/myCateringOrder/main',
    false,
    1,
  ])
})
