/*
 * Follows orders from the list to their own pages and back, through payment, receipt, cancelling,
 * deletion and the end of the time to pay. The tests act by visible texts and count how often a
 * text occurs to see how many rows are in a state. Slow answers, `app.pass` and a clock that can
 * be set either way bring about the overlaps between a request, a countdown and a user who leaves
 * or pays.
 */
import { expect, test } from 'vitest'
import { payOrder } from '@/backend/mall'
import { getters } from '@/session'
import { openApp } from '@/testing/openApp'

const list = '/subShopPages/pages/purchaseOrder/orderList'

/**
 * Splitting gives one piece more than there are matches: two matches leave three pieces, so 3 - 1
 * = 2.
 */
const shown = (text: string, part: string) => text.split(part).length - 1

test('an order is paid, received and deleted in its row, while the others stay', async () => {
  const app = await openApp(`${list}?status=0`)
  await app.control('bookingTime', { ms: 0 })
  expect(shown(app.text(), '去支付')).toBe(3)
  await app.tap('去支付', 0)
  await app.tap('取消支付')
  expect(shown(app.text(), '待付款')).toBe(3)
  await app.tap('去支付', 0)
  await app.tap('确认支付')
  expect(shown(app.text(), '待付款')).toBe(2)
  expect(app.text()).toContain('已付款')

  // The order to ship is known only from the payment request that the taps above sent.
  await app.control('shipOrder', { id: app.sent('/order/payPointOrder.json')[0]?.id })
  await app.tap('已发货')
  const shipped = shown(app.text(), '确认实物收货')
  await app.tap('确认实物收货', 0)
  await app.tap('确定')
  expect(shown(app.text(), '确认实物收货')).toBe(shipped - 1)

  await app.control('nextCall', { path: '/order/delOrder.json', state: 402, msg: '订单正在结算' })
  // The received order keeps its row, so the count starts from `shipped`. The first deletion is
  // refused and must leave every row in place; the second takes one away.
  for (const left of [shipped, shipped - 1]) {
    await app.tap('删除', 0)
    await app.tap('确认删除')
    expect(shown(app.text(), '总价')).toBe(left)
  }
})

test('a list shows what its orders became on their own pages', async () => {
  const app = await openApp(`${list}?status=0`)
  await app.tap('青禾高粱清香')
  await app.tap('取消订单')
  await app.tap('确认')
  expect(app.text()).toContain('订单已取消')
  expect(app.text()).toContain('待付金额:')
  await app.back()
  expect(shown(app.text(), '待付款')).toBe(2)
  // The cancelled order can still be tapped here, under the unpaid tab: its row was renewed, not
  // dropped.
  await app.tap('青禾高粱清香')
  await app.tap('删除')
  await app.tap('确认删除')
  // Deleting replaces the order's page, which is why one step back leads to the list and not to an
  // order that is gone.
  expect(app.path()).toBe('/packagesC/exchangeOrder/main')
  await app.back()
  expect(app.path()).toBe(list)
  expect(app.text()).not.toContain('青禾高粱清香')
})

test('a list hears of a change whose page was left before the answer came', async () => {
  const app = await openApp(`${list}?status=0`)
  await app.tap('青禾高粱清香')
  // The answer comes only after the page that asked for it has been left, so the list can learn of
  // it only through the event.
  await app.control('nextCall', { path: '/order/updateOrderStatus.json', slow: 2000 })
  await app.tap('取消订单')
  await app.tap('确认')
  await app.back()
  await app.pass(2000)
  expect(app.path()).toBe(list)
  expect(shown(app.text(), '待付款')).toBe(2)
})

test('a search finds orders by a part of their number, or says that there are none', async () => {
  const app = await openApp(`${list}?status=4`)
  await app.fill('搜索订单', '00000')
  await app.tap('搜索')
  await app.reachBottom()
  // The next page has to carry the searched words on, or rows of other orders would be added below
  // the matches.
  expect(app.sent('/order/getOrderList.json').at(-1)).toMatchObject({ orderNum: '00000', curPage: '2' })
  await app.fill('搜索订单', '没有')
  await app.tap('搜索')
  expect(app.text()).toContain('未找到该订单')
  expect(app.text()).toContain('空空如也哦~')
})

test('after a payment the list waits for the server to hear of it', async () => {
  const app = await openApp(`${list}?payType=true`)
  await app.pass(1000)
  expect(app.text()).not.toContain('总价')
  const { data } = await payOrder({ token: getters.getToken(), id: 1 })
  await app.control('settlePayment', { packageVal: data?.pay?.packageVal })
  // The list asks again every 500 ms and shows no rows until the newest order reads as paid, which
  // it does not yet at this point.
  await app.pass(1000)
  expect(app.text()).not.toContain('总价')
  await app.pass(500)
  expect(app.text()).toContain('总价')
})

/** Opens the unpaid group order a few seconds before its time runs out. */
async function openLateOrder() {
  const app = await openApp(`${list}?status=0`, { today: '2026-05-06' })
  await app.control('setClock', { to: '2026-05-07T08:35:55' })
  await app.tap('青禾高粱清香')
  // Zero hours and zero minutes confirm that the clock stands within the last minute.
  expect(app.text()).toContain('支付剩余0时0分')
  return app
}

test('an order that is not paid in time is given up', async () => {
  const app = await openLateOrder()
  await app.pass(10_000)
  expect(app.path()).toBe('/packagesC/exchangeOrder/main')
})

test('the end of the time does not cancel an order that is just being paid', async () => {
  const app = await openLateOrder()
  await app.tap('去支付')
  // The time runs out while the payment is open, so the page must neither leave nor cancel; it
  // puts its check off.
  await app.pass(10_000)
  expect(app.path()).toBe('/subShopPages/pages/purchaseOrder/index')
  // Back within the time, so that the payment itself is made before the end.
  await app.control('setClock', { to: '2026-05-07T08:35:55' })
  await app.tap('确认支付')
  await app.pass(10_000)
  expect(app.text()).toContain('已付款')
  expect(app.sent('/order/updateOrderStatus.json')).toEqual([])
})

test('nor one that is paid while the page still asks how the order stands', async () => {
  const app = await openLateOrder()
  await app.control('nextCall', { path: '/order/getOrder.json', slow: 3000 })
  // The countdown ends after some five of these six seconds, and the question to the server,
  // slowed by 3000 ms, is still open when the payment starts.
  await app.pass(6000)
  await app.control('setClock', { to: '2026-05-07T08:30:00' })
  await app.tap('去支付')
  // The clock has to be past the end again when the answer comes: an order with time left would
  // only restart the countdown.
  await app.control('setClock', { to: '2026-05-07T08:36:00' })
  await app.pass(3000)
  expect(app.path()).toBe('/subShopPages/pages/purchaseOrder/index')
  // With the payment closed nothing holds the page any longer, and the check that was put off
  // gives the order up.
  await app.tap('取消支付')
  await app.pass(3000)
  expect(app.path()).toBe('/packagesC/exchangeOrder/main')
})
