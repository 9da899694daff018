/*
 * Drives the list of orders in a running app against the sandbox server. Each test makes its own
 * orders before the app opens, taps through cards and tabs, and then checks the path, the cards in
 * sight or the requests sent. Changes from outside, such as a refund or a friend's payment, are
 * made on the server while the app is open, to see whether the cards catch up.
 */
import { expect, test } from 'vitest'
import type { MealDetails } from '@/backend/records/common/meals'
import { foodTypes, orderStatus } from '@/backend/records/common/orderCodes'
import { control, openApp } from '@/testing/openApp'
import { signIn } from '../../../../sandbox/testing'

const list = '/packagesB/myCateringOrder/main'
const billPage = '/packagesB/readyToPay/main'
const mealPage = '/packagesH/tekeOrderInfor/main'
const ask = '/order/getOrderList.json'
/** Has had no meal yet. */
const phone = '13800000005'

/**
 * `meal` is spread last, so a test can override the defaults. The phone must be the one that opens
 * the app, or the order would belong to another guest.
 */
const makeMeal = (meal: object) =>
  control<{ id: number; orderNum: string }>('makeOrder', { kind: 'meal', shopId: 301, phone, ...meal })
/**
 * What `before` returns is found again as `app.made`.
 */
const openWith = (meal: object) => openApp(list, { phone, before: () => makeMeal(meal) })
/**
 * Reads the top page alone, because pages below it may still be in the document.
 */
const cards = () => [...document.querySelectorAll('.page.on-top article')].map(card => card.textContent)

// Of the two table rows, the unpaid one leads to the page of the table itself and the accepted one
// to the page of a meal.
test.each([
  [foodTypes.bill, orderStatus.paid, billPage],
  [foodTypes.pickUp, orderStatus.unpaid, mealPage],
  [foodTypes.table, orderStatus.accepted, mealPage],
  [foodTypes.table, orderStatus.unpaid, '/packagesH/orderDishesByTSFather/main'],
])('a meal of kind %i at status %i opens %s', async (foodType, status, path) => {
  const app = await openWith({ foodType, status })
  // A bill has no dishes, so its card is found by the text 到店买单 instead of a dish.
  await app.tap(foodType === foodTypes.bill ? '到店买单' : '糖醋小排')
  // Compares the values of the query without their names; the id must be the single one.
  expect([app.path(), Object.values(app.query() ?? {})]).toEqual([path, [String(app.made.id)]])
})

test('tabs filter by status or by review, and a search leaves them', async () => {
  const app = await openWith({ status: orderStatus.done, reviewed: true })
  await app.tap('已评价')
  // The tab for reviewed orders filters by `assess` and leaves the status blank.
  expect([app.sent(ask).at(-1), cards().length]).toMatchObject([{ status: '', assess: '1' }, 1])
  await app.tap('待付款')
  expect(cards()).toEqual([])
  await app.fill('搜索订单', app.made.orderNum)
  await app.tap('搜索')
  // The tab 待付款 had no cards a moment ago, so finding the finished order shows that the search
  // does not keep the filter of the tab.
  expect(cards()).toHaveLength(1)
  await app.fill('搜索订单', 'X1')
  await app.tap('搜索')
  expect([cards(), app.has('未找到改订单')]).toEqual([[], true])
})

test('the card that was opened follows its own order, also when that has left the tab', async () => {
  const app = await openApp(list, {
    phone,
    async before() {
      // Twelve orders in all: the oldest, then the one to be opened, then ten newer ones. Those
      // ten come first in the list, which is why the end must be reached before 油焖春笋 can be
      // tapped.
      await makeMeal({ daysAgo: 2 })
      const opened = await makeMeal({ daysAgo: 1, lines: [{ goodsId: 712 }] })
      for (let count = 0; count < 10; count++) await makeMeal({})
      return opened
    },
  })
  await app.tap('已付款', 0)
  await app.reachBottom()
  await app.tap('油焖春笋')
  // The refund is asked for on the server while the meal page is open, so the list has to notice
  // it on return.
  await app.control('refundOrder', { id: app.made.id, step: 'ask' })
  await app.back()
  // Skips the ten newer cards. The opened one keeps its place and shows its new status, although
  // 已付款 is still the chosen tab. The `s` flag lets the dot match line breaks.
  expect(cards().slice(10)).toEqual([
    expect.stringMatching(/退款中.*油焖春笋/s),
    expect.stringMatching('已付款'),
  ])
})

test.each([
  [foodTypes.bill, billPage, '待核销'],
  [foodTypes.delivery, mealPage, '已付款'],
])('an order of kind %i is paid from its card, and its page opens', async (foodType, path, status) => {
  const app = await openWith({ foodType, status: orderStatus.unpaid })
  await app.tap('去支付')
  // The first attempt is broken off, to show that the order stays in the list and can be paid
  // again.
  await app.tap('取消支付')
  expect([app.path(), app.has('支付失败')]).toEqual([list, true])
  await app.pass(2000)
  await app.tap('去支付')
  await app.tap('确认支付')
  await app.pass(3000)
  expect([app.path(), app.has(status)]).toEqual([path, true])
  await app.back()
  expect(cards()[0]).toContain('已付款')
})

test('a payment that is not booked yet is offered neither again nor for cancelling', async () => {
  const app = await openWith({ status: orderStatus.unpaid })
  // Booking takes as long as the time passed below, so the card is still waiting when it is read.
  await app.control('bookingTime', { ms: 20_000 })
  await app.tap('去支付')
  await app.tap('确认支付')
  await app.pass(20_000)
  expect(cards()[0]).toMatch(/支付确认中.*份商品\s*查询支付结果\s*$/s)
  await app.tap('查询支付结果')
  // A single payment request in total proves that asking for the result does not pay again.
  expect([app.path(), app.sent('/order/payFoodOrder.json').length]).toEqual([mealPage, 1])
})

test('a table is paid on its own page', async () => {
  const app = await openWith({ foodType: foodTypes.table, status: orderStatus.unpaid })
  await app.tap('去支付')
  expect(app.path()).toBe('/packagesH/orderDishesByTSFather/main')
  expect(app.sent('/order/payFoodOrder.json')).toEqual([])
})

test('a cancellation without an answer is looked up, and the closed order shows', async () => {
  const app = await openWith({ status: orderStatus.unpaid })
  // The request gets no answer, so the app has to read the order to learn that it is closed.
  await app.control('nextCall', { path: '/order/updateOrderStatus.json', unanswered: true })
  await app.tap('取消订单')
  await app.tap('确认')
  expect([app.path(), app.has('已关闭')]).toEqual([billPage, true])
  await app.back()
  expect(cards()[0]).toMatch(/已关闭.*份商品\s*$/s)
})

test('withdrawing a refund leads to those that still wait', async () => {
  const app = await openWith({ status: orderStatus.refunding })
  await app.tap('取消退款')
  await app.tap('确认')
  // The order has left the refunding ones, so the filtered list comes back without cards; 全部 then
  // shows it as paid.
  expect([app.sent(ask).at(-1)?.status, cards()]).toEqual(['9', []])
  await app.tap('全部')
  expect(cards()[0]).toContain('已付款')
})

test('a table that a friend has paid no longer asks for its payment', async () => {
  const app = await openWith({ foodType: foodTypes.table, status: orderStatus.unpaid })
  await app.tapAll('去支付', '我知道了')
  const friend = await signIn('13800000021')
  const id = app.made.id
  await friend('/table/getTableInfoById', { id: 30102 })
  // The friend reads the total first, as the payment below covers it entirely from the balance.
  const { data } = await friend<MealDetails>('/table/orderDetails', { id })
  await friend('/order/payFoodOrder', { id, shopId: 301, balance: data.totalPrice })
  await app.back()
  // By the label rules, 待核销 on a table's card means that the order is now accepted.
  expect(cards()).toEqual([expect.stringMatching(/待核销.*出示核销码/s)])
})

test('what was added at a table is verified by the code of the main order', async () => {
  const table = { foodType: foodTypes.table, status: orderStatus.accepted }
  const app = await openApp(list, {
    phone,
    async before() {
      const main = await makeMeal(table)
      // `hostOrderId` ties the added dishes to the main order.
      await makeMeal({ ...table, hostOrderId: main.id })
      return main
    },
  })
  // Both cards must open the code of the main order. On the second visit that order is verified,
  // and this finishes the added one too.
  for (const nth of [0, 1]) {
    await app.tap('出示核销码', nth)
    expect(app.query()).toMatchObject({ id: String(app.made.id) })
    if (nth) await app.control('stepOrder', { id: app.made.id, step: 'verify' })
    await app.back()
  }
  expect(cards()).toEqual([expect.stringContaining('已完成'), expect.stringContaining('已完成')])
})
