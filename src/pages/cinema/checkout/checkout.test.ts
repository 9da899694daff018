/*
 * Buys cinema tickets through the whole app, from the seat map to the result, with refused, late
 * and lost payments in between. `openCheckout` leads through the seat map because the order lives
 * in memory only, and the tests start from the same 175.60. Many of them count the calls that pay
 * or release seats, since paying twice or freeing paid seats is what must not happen.
 */
import { expect, test } from 'vitest'
import { store } from '@/platform/storage'
import { control, openApp } from '@/testing/openApp'

const buyer = { phone: '13800000022' }
const payPath = '/yy/payMovieOrder.json'
const releasePath = '/yy/celMovieOrder.json'
const checkout = '/packagesH/confirmSureOrder/main'

/** Two seats at 39.90 and a love seat at twice 47.90: 175.60 in all. */
async function openCheckout(wallet = {}) {
  // Wallet and coupon have to be there before the app opens and reads them.
  async function before() {
    store('giveMoneyVoucherFlag', '1')
    await control('setWallet', { ...buyer, cinemaId: 1, ...wallet })
    await control('giveVoucher', { ...buyer, vId: 61 })
  }
  const app = await openApp('/packagesH/cinemaIndex/main?id=1', { ...buyer, today: '2026-05-01', before })
  await app.tap('明天05-02')
  await app.tap('购票', 0)
  // Three taps take four seats, because 8排1座 brings the other half of the love seat with it.
  await app.tapAll('3排4座', '8排1座', '3排5座', '确认选座')
  return app
}

test('coupon, points and the cinema’s balance settle an order without a sheet, under the typed number', async () => {
  const app = await openCheckout({ points: 5000, balance: 200 })
  expect(app.text()).toMatch(/￥39.90\/张\s*X2\s*￥47.90\/张\s*X2/)
  await app.tap('手机：')
  await app.fill('请输入手机号', '13900001111')
  await app.tapAll('确定', '请选择优惠券', '观影满60减10', '确认', '积分', '余额')
  expect(app.text()).toContain('合计：¥0.00')
  await app.tap('去支付')
  // The coupon brings 175.60 down to 165.60, 2000 points take 20.00 more, and the balance pays the
  // remaining 145.60. Here `totalPoint` counts points, not money.
  expect(app.sent(payPath)).toMatchObject([
    { userPhone: '13900001111', totalPoint: '2000', balance: '145.60' },
  ])
  expect(app.text()).toContain('购票成功')
  await app.tap('查看电影票')
  expect(app.text()).toContain('13900001111')
  await app.back()
  // Going back from a paid order must not free its seats.
  expect(app.sent(releasePath)).toEqual([])
})

test('without a cap the points take one more, and nothing goes that is switched off', async () => {
  const app = await openCheckout({ points: 20_000 })
  await control('setPointRules', { orderType: 6, maxPoint: 0 })
  await app.pullDown()
  // 175.60 is worth 17560 points, and without a cap one more is taken.
  expect(app.text()).toContain('可用17561积分抵用175.60元')
  await app.tap('去支付')
  expect(app.sent(payPath)).toMatchObject([{ totalPoint: '', balance: '', vId: '' }])
})

test('a refusal frees the button; a payment that is not booked yet is told so, until it is', async () => {
  const app = await openCheckout()
  await control('nextCall', { path: payPath, state: 402, msg: '系统繁忙' })
  await control('bookingTime', { ms: 9000 })
  // The first tap meets the refusal, and the second one opens the sheet. Booking takes 9 seconds,
  // so the result is still open after 6 and settled after 12.
  await app.tapAll('去支付', '去支付', '确认支付')
  await app.pass(6000)
  expect(app.text()).toContain('影院还没有确认这笔支付')
  expect(app.text()).not.toMatch(/购票成功|购票失败/)
  await app.pass(6000)
  expect(app.text()).toContain('购票成功')
})

test('who cancels the sheet learns how long the seats are kept, and that they then cost the full price', async () => {
  const app = await openCheckout()
  await app.tapAll('请选择优惠券', '观影满60减10', '确认', '去支付', '取消支付')
  expect(app.text()).toMatch(/购票失败.*座位保留到10:15.*届时按全价支付/s)
  await app.tapAll('查看订单', '去支付')
  // The coupon's 10 is gone: paying later asks for the full 175.60.
  expect(app.text()).toMatch(/测试支付￥175.60/)
})

test('at the server’s deadline, not the phone’s, the user is led back, and the seats are released', async () => {
  const app = await openCheckout()
  // One failed reading must not disturb the countdown.
  await control('nextCall', { path: '/yy/getMovieOrder.json', state: 402, msg: '系统繁忙' })
  await app.pass(14 * 60_000 - 5000)
  expect(app.text()).toMatch(/ 1:0[45]/)
  // Puts the server almost a minute behind the phone. After 67 seconds the countdown is at 00:00
  // while the server has only reached 10:14:07; it closes the order at 10:15, within the next 60.
  await control('setClock', { to: '2026-05-01T10:13:00' })
  await app.pass(67_000)
  expect([app.has('00:00'), app.has('我知道了')]).toEqual([true, false])
  await app.pass(60_000)
  expect(app.text()).toContain('付款超时，请返回选座页重新购买')
  const asked = app.sent('/yy/getMovieOrder.json').length
  await app.pass(60_000)
  // Once the order is known to be closed, the page stops asking.
  expect(app.sent('/yy/getMovieOrder.json')).toHaveLength(asked)
  await app.tap('我知道了')
  expect(app.path()).toBe('/packagesH/seatSelection/main')
  expect(app.sent(releasePath)).toHaveLength(1)
})

test('an order that was cancelled from the ticket list leads back to the seats', async () => {
  const app = await openCheckout()
  await app.open('/packagesH/cinemaOrder/main')
  await app.tapAll('取消订单', '确定')
  await app.pass(1000)
  // The checkout already knows of the cancellation but lies under other pages, so it waits until
  // it is on top again.
  expect(app.text()).not.toContain('请返回选座页')
  await app.back()
  await app.back()
  expect(app.text()).toContain('订单已取消，请返回选座页重新购买')
  await app.tap('我知道了')
  expect(app.path()).toBe('/packagesH/seatSelection/main')
})

test('neither the deadline nor going back releases an order whose payment is unknown', async () => {
  const app = await openCheckout()
  await control('nextCall', { path: payPath, lost: true })
  await app.tap('去支付')
  await app.pass(6000)
  await app.tap('我知道了')
  // The deadline passes in this time, yet the open payment holds the page.
  await app.pass(15 * 60_000)
  expect(app.text()).not.toContain('付款超时')
  expect(app.path()).toBe(checkout)
  await app.back()
  expect(app.sent(releasePath)).toEqual([])
})

test.each([
  ['finds nothing', {}],
  ['hangs', { slow: 20_000 }],
  ['is refused', { state: 402, msg: '系统繁忙' }],
])(
  'while a payment is unknown and its look-up %s, other seats are paid only when the user says so',
  async (_, look) => {
    const app = await openCheckout()
    await control('nextCall', { path: payPath, lost: true })
    await app.tap('去支付')
    await app.pass(6000)
    await app.tap('我知道了')
    await app.back()
    await app.tapAll('4排4座', '4排5座', '确认选座')
    await control('nextCall', { path: '/yy/getMovieOrder.json', ...look })
    await app.tap('去支付')
    // The look-up's own failure is not shown, because the user only needs the question that
    // follows.
    expect(app.has('系统繁忙')).toBe(false)
    // Three seconds are enough even for the look-up that takes 20, so a slow server can't block
    // the button.
    await app.pass(3000)
    expect([app.has('先查看影院订单'), app.sent(payPath).length]).toEqual([true, 1])
    await app.tap('仍要支付')
    expect([app.has('确认支付'), app.sent(payPath).length]).toEqual([true, 2])
  },
)

test('a payment whose order was closed meanwhile is told as not booked, before other seats are paid', async () => {
  const app = await openCheckout()
  // Booking would take an hour, so the order reaches its deadline with the payment still open.
  await control('bookingTime', { ms: 3_600_000 })
  await app.tapAll('去支付', '确认支付')
  await app.pass(16 * 60_000)
  await app.back()
  await app.tapAll('4排4座', '4排5座', '确认选座', '去支付')
  expect([app.has('之前的订单已关闭'), app.sent(payPath).length]).toEqual([true, 1])
  await app.tap('确定')
  expect(app.has('确认支付')).toBe(true)
})

test('a payment that turns up later leads on to its result', async () => {
  const app = await openCheckout({ balance: 200 })
  await app.tap('余额')
  // The answer comes after 30 seconds, when the user has already been told at 27 that it is
  // missing.
  await control('nextCall', { path: payPath, slow: 30_000 })
  await app.tap('去支付')
  await app.pass(27_000)
  await app.tap('我知道了')
  await app.pass(20_000)
  expect(app.text()).toContain('购票成功')
  expect(app.sent(payPath)).toHaveLength(1)
})

test.each([checkout, '/packagesH/paymentResult/main'])(
  '%s without an order leads to the tickets',
  async path => {
    const app = await openApp(path, buyer)
    expect(app.path()).toBe('/packagesH/cinemaOrder/main')
  },
)
