/*
 * Runs the payment of an activity sign-up through the whole app, from the wallet to the request
 * that is sent and the page that follows. `openWith` fills the wallet before the app opens,
 * because the page chooses its deductions from the first figures it gets. Later changes through
 * `control` reach the page only when it reads again, as after a pull-down.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
const payCall = '/order/payActivityApplyOrder.json'
/** Of a sign-up that costs 39.90. */
const payment = '/packagesF/activePay/main?applyId=7001'

const openWith = (wallet: object, address = payment) =>
  openApp(address, { phone, before: () => control('setWallet', { phone, ...wallet }) })

// A hundred points are worth 1.00, so 1234 take 12.34 off 39.90 and leave 27.56 to the balance. A
// user without points sends an empty text, while points that are switched off send 0.
test.each([
  ['points and balance', { points: 1234, balance: 100 }, [], { totalPoint: '12.34', balance: '27.56' }],
  ['points that cover all', { points: 5000, balance: 100 }, [], { totalPoint: '39.9', balance: '0' }],
  ['no points', { points: 0, balance: 100 }, [], { totalPoint: '', balance: '39.9' }],
  ['points switched off', { points: 1234, balance: 100 }, ['积分'], { totalPoint: '0', balance: '39.9' }],
])('with %s the order is settled without a sheet', async (_, wallet, taps, sent) => {
  const app = await openWith(wallet)
  await app.tapAll(...taps, '支付')
  expect(app.sent(payCall)).toMatchObject([{ id: '98101', ...sent }])
  await app.pass(1800)
  expect(app.text()).toMatch(/活动订单详情.*待审核/s)
})

test('a balance that was not needed stays off, and points keep to their cap', async () => {
  const app = await openWith({ points: 5000, balance: 100 })
  await app.tap('积分')
  expect(app.text()).toContain('合计：￥39.90')

  // The cap lets 1000 points take off 10.00, and the balance takes 9.90, which leaves 20.00. The
  // pull-down also switches the points on again, which were tapped off above.
  await control('setPointRules', { orderType: 5, maxPoint: 1000 })
  await control('setWallet', { phone, balance: 9.9 })
  await app.pullDown()
  expect(app.text()).toMatch(/共5000积分,可用1000积分.*合计：￥20.00/s)
})

test('points and balance that the server keeps back are not called none', async () => {
  const app = await openApp(payment, {
    phone,
    async before() {
      for (const path of ['/user/getUserPoint.json', '/userBalance/countUserBalance.json'])
        await control('nextCall', { path, state: 500, msg: '系统繁忙' })
    },
  })
  expect(app.text()).toMatch(/积分 ?暂时无法使用 ?余额 ?暂时无法使用.*合计：￥39.90/s)
})

test('paid from the list without an answer, the order is found paid and its row follows', async () => {
  const app = await openWith({ balance: 100 }, '/packagesF/activeOrderList/main')
  await app.tap('去支付')
  await control('nextCall', { path: payCall, unanswered: true })
  await app.tap('支付')
  await app.pass(30_000)
  // A count of 1 proves that the order was looked up and not paid a second time.
  expect([app.path(), app.has('去支付'), app.sent(payCall).length]).toEqual([
    '/packagesF/activeOrderList/main',
    false,
    1,
  ])
})

test('an order that is paid and not booked yet offers neither to pay nor to cancel', async () => {
  const app = await openWith({ points: 0, balance: 0 }, '/packagesF/activeOrder/main?id=98101')
  // Booking takes 60 seconds, so the order is still unconfirmed after 30 and booked after 70.
  await control('bookingTime', { ms: 60_000 })
  await app.tapAll('去支付', '支付', '确认支付')
  await app.pass(30_000)
  expect(['支付确认中', '去支付', '取消订单'].map(app.has)).toEqual([true, false, false])
  await app.pass(40_000)
  expect(app.has('待审核')).toBe(true)
})

test('what cannot be paid says why, and goes back', async () => {
  const app = await openApp('/packagesF/activeOrderList/main', { phone })
  await app.open('/packagesF/activePay/main', { applyId: 7002 })
  expect(app.text()).toMatch(/温馨提示.*订单已支付/s)
  await app.tap('确定')
  expect(app.path()).toBe('/packagesF/activeOrderList/main')
})
