/*
 * Drives the ticket list, ticket page and refund page in a test app and checks both what they show
 * and what they send. A test opens a path as some user, steers the server side through `control`,
 * taps elements by their visible text and lets time run with `app.pass`. Replies are arranged
 * before the tap that triggers their request, so the order of these steps matters.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
const list = '/packagesH/cinemaOrder/main'
const ticket = (id: number) => `/packagesH/movieTicke/main?orderId=${id}`
/**
 * `more` is spread last, so a test can add a status or a deduction, or replace the phone.
 */
const makeTicket = (more = {}) =>
  control<{ id: number }>('makeOrder', { kind: 'ticket', phone: '13800000022', ...more })
const buyer = { phone: '13800000022' }

// Each row holds an order id, the texts its page must show and those it must not. 96003 and 96005
// are both collected, but the second offers no review, because `buttonsOf` drops that button once
// `assess` is set.
test.each([
  [96001, ['剩余付款时间14:00', '应付金额', '取消订单', '去支付'], ['兑换码：', '支付时间']],
  [96002, ['兑换码：', '实付金额', '申请退票'], ['已取票']],
  [96003, ['已取票', '写影评'], ['申请退票']],
  [96004, ['正在退票', '取消退票', '退票详情'], []],
  [96005, ['已取票'], ['写影评']],
  [96006, ['订单已关闭', '删除订单'], ['兑换码：']],
  [96007, ['已退票', '退票详情'], ['取消退票']],
])('ticket %i shows %j', async (id, shown, absent) => {
  const app = await openApp(ticket(id), { phone })
  for (const text of shown) expect(app.text()).toContain(text)
  for (const text of absent) expect(app.text()).not.toContain(text)
})

test('further pages repeat the search', async () => {
  // Eleven orders do not fit on the first page, so reaching the bottom has to ask for page 2.
  const before = () => Promise.all(Array.from({ length: 11 }, () => makeTicket()))
  const app = await openApp(list, { ...buyer, before })
  await app.tap('已取消')
  await app.fill('搜索订单', 'YP')
  await app.tap('搜索')
  // Typed but not submitted: the next page must still carry `YP`, or the rows of two searches
  // would mix.
  await app.fill('搜索订单', '别的')
  await app.reachBottom()
  expect(app.sent('/yy/getOrderList.json').at(-1)).toMatchObject({ orderNum: 'YP', curPage: '2' })
  expect(document.querySelectorAll('article')).toHaveLength(11)
})

test('an order is cancelled in the list and deleted on its page, also without answers; its row goes', async () => {
  const app = await openApp(list, { phone })
  // With no answer to either write, success rests on the look-ups: cancelling reads the order's
  // status, deleting searches the list for its number.
  for (const path of ['/yy/celMovieOrder.json', '/yy/delMovieOrder.json'])
    await control('nextCall', { path, unanswered: true })
  await app.tap('取消订单')
  await app.tap('确定')
  expect(app.text()).toContain('订单已关闭')
  await app.tap('删除订单')
  await app.tap('确定')
  expect(app.path()).toBe(list)
  expect(document.querySelectorAll('article')).toHaveLength(6)
  expect(app.has('去付款')).toBe(false)
})

test('an order that was deleted on another phone goes from the list', async () => {
  const app = await openApp(list, { ...buyer, before: () => makeTicket({ status: 0 }) })
  // The order changes on the server while the list still shows its card. The refused cancelling
  // then leads to `isGone`, which finds no such order, and a change without `known` removes the
  // card.
  for (const step of ['cancel', 'delete']) await app.control('stepOrder', { id: app.made.id, step })
  await app.tapAll('取消订单', '确定')
  expect(['订单不存在', '取消订单'].map(app.has)).toEqual([true, false])
})

test('a deletion that never arrived is not told as done, whatever the server refuses then', async () => {
  const app = await openApp(ticket(96006), { phone })
  await control('nextCall', { path: '/yy/delMovieOrder.json', lost: true })
  // Reading the order fails throughout, which must not pass for a deletion. `isGone` asks the list
  // instead, where the order still stands, so the ticket page stays open.
  await control('nextCall', { path: '/yy/getMovieOrder.json', state: 500, msg: '系统繁忙', times: 99 })
  await app.tapAll('删除订单', '确定')
  await app.pass(6000)
  expect(app.path()).toBe('/packagesH/movieTicke/main')
})

test('paying later tells first that the deductions are gone, and then takes the full price', async () => {
  async function before() {
    // The wallet covers the 20 that the order is made with; paying later must give that deduction
    // up, which the last line sees as 0.00.
    await control('setWallet', { ...buyer, cinemaId: 1, balance: 20 })
    return makeTicket({ status: 0, balance: 20 })
  }
  const app = await openApp(list, { ...buyer, before })
  await app.tap('去付款')
  expect(app.text()).toContain('不使用之前选择的优惠券、积分和余额')
  await app.tap('继续支付')
  expect(app.sent('/yy/payMovieOrder.json')).toMatchObject([{ totalPoint: '', balance: '', vId: '' }])
  await app.tap('确认支付')
  await app.pass(2000)
  expect(app.text()).toContain('兑换码：')
  expect(app.text()).toContain('余额抵扣-￥0.00')
})

test('a ticket that is paid and not booked yet can be neither cancelled nor paid again', async () => {
  const app = await openApp(ticket(96001), { phone })
  await control('bookingTime', { ms: 9000 })
  await app.tapAll('去支付', '确认支付')
  // After 6 of the 9 seconds the booking is still due, so `buttonsOf` offers nothing but the query
  // for the payment result.
  await app.pass(6000)
  expect(app.has('取消订单')).toBe(false)
  await app.tap('查询支付结果')
  await app.pass(4000)
  expect(app.text()).toContain('兑换码：')
  // The second tap also runs the `pay` action, so a single request proves that it charged nothing
  // again.
  expect(app.sent('/yy/payMovieOrder.json')).toHaveLength(1)
})

test('a ticket that is booked late asks for no money meanwhile, and shows its code by itself, also after a refusal', async () => {
  const app = await openApp(ticket(96001), { phone })
  await control('bookingTime', { ms: 20_000 })
  await app.tapAll('去支付', '确认支付')
  await app.pass(12_000)
  expect(['支付结果确认中', '请尽快付款'].map(app.has)).toEqual([true, false])
  // One refused reading must not end the waiting: by 42 seconds in all, well past the booking at
  // 20, the code has to be there.
  await control('nextCall', { path: '/yy/getMovieOrder.json', state: 402, msg: '系统繁忙' })
  await app.pass(30_000)
  expect(app.has('兑换码：')).toBe(true)
})

test('a ticket that waits for its booking asks nothing while it is covered, nor once the session has expired', async () => {
  const app = await openApp(ticket(96001), { phone })
  // Ten minutes outlast the whole test, so the number of readings changes only through covering
  // the page and ending the session.
  await control('bookingTime', { ms: 600_000 })
  await app.tapAll('去支付', '确认支付')
  await app.pass(12_000)
  const readings = () => app.sent('/yy/getMovieOrder.json').length
  const before = readings()
  await app.open('/packagesD/helpCenter/main')
  await app.pass(30_000)
  expect(readings()).toBe(before)
  await app.back()
  expect(readings()).toBe(before + 1)
  await control('expireSession', { phone })
  await app.pass(30_000)
  // One more reading meets the expired session; after it the page must stop asking, although 30
  // seconds pass.
  expect(readings()).toBe(before + 2)
})

test('a ticket that is open twice shows the same on both pages', async () => {
  const app = await openApp(ticket(96001), { phone })
  // A second page for the same order lies over the first. Cancelling there reaches the lower one
  // through `ticketChanged`.
  await app.open('/packagesH/movieTicke/main', { orderId: 96001 })
  await app.tapAll('取消订单', '确定')
  expect(app.text()).toContain('订单已关闭')
  await app.back()
  expect(app.text()).toContain('订单已关闭')
})

test('the end of the payment time is asked about once, also where the server’s clock is behind', async () => {
  const app = await openApp(ticket(96001), { phone, today: '2026-05-01T10:00:00' })
  await app.pass(13 * 60_000)
  // The order has 14 minutes to pay. After 13 the server is set back to the start, so when the
  // page reaches 00:00 the server still sees time left. The two readings are the one on opening
  // and the one at the end; asking until the server agreed would give more.
  await control('setClock', { to: '2026-05-01T10:00:00' })
  await app.pass(3 * 60_000)
  expect(app.text()).toContain('00:00')
  expect(app.sent('/yy/getMovieOrder.json')).toHaveLength(2)
})

test('a refused refund keeps its dialog; an agreed one is told as done, and only then', async () => {
  const before = () =>
    control('nextCall', { path: '/yy/getCinema.json', state: 402, msg: '影院已停业', times: 9 })
  const app = await openApp(ticket(96002), { phone, before })
  await control('nextCall', { path: '/yy/saveOrderReturn.json', state: 402, msg: '暂不能退票' })
  await app.tap('申请退票')
  await app.tap('确认退票')
  // The first attempt is refused, and this second tap works only because the dialog has stayed
  // open.
  await app.tap('确认退票')
  expect(app.text()).toContain('正在退款')
  await control('refundOrder', { id: 96002, step: 'refuse' })
  await app.pullDown()
  expect(app.text()).not.toContain('退款成功')
  await control('refundOrder', { id: 96002, step: 'ask' })
  await control('agreeTicketRefund', { id: 96002 })
  await app.pullDown()
  expect(app.text()).toContain('退款成功')
  await app.back()
  expect(app.text()).toContain('已退票')
  expect(app.has('确认退票')).toBe(false)
})
