/*
 * Drives the card pages through the test app: offers, buying, cancelling, gifts and benefits. The
 * control calls set up the server's side, and the page shows such a change only after a pull down
 * or a reload. The purchase tests count the buy and cancel calls as well as reading the screen,
 * because an order that is wrongly repeated or cancelled may leave no trace in the text.
 */
import { expect, test } from 'vitest'
import { alterReplies } from '@/testing/alterReplies'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
const cards = '/packagesD/interestsCard/main'
const gifts = '/packagesD/mamberExchange/main'
const purchase = '/equityCard/buyEquityCard.json'
const cancel = '/equityCard/cancelEquityCard.json'

test('better cards are offered, the nearest first, each with its own conditions', async () => {
  const app = await openApp(cards, { phone })
  expect(app.text()).toMatch(/银卡会员权益使用介绍.*金卡会员.*3000\/20000.*￥99.*铂金会员.*￥299.*黑金会员/s)
  // Three better cards are listed, but only two can be bought.
  expect(app.text().match(/去购买/g)).toHaveLength(2)

  // This meets the 20000 in "3000/20000" exactly, so the gold card is held without a purchase.
  await app.control('setWallet', { phone, points: 20_000 })
  await app.pullDown()
  expect([app.has('金卡会员权益使用介绍'), app.has('积分达到')]).toEqual([true, false])
  await app.control('giveCard', { phone, level: 4 })
  await app.pullDown()
  expect(app.has('暂无更多卡片哦！')).toBe(true)
})

test('an abandoned payment cancels its order; a paid card is held and brings its gifts', async () => {
  const app = await openApp(cards, { phone })
  await app.tap('去购买', 0)
  await app.tap('取消支付')
  expect([app.has('取消购买'), app.path(), app.sent(cancel).length]).toEqual([true, cards, 1])

  await app.tap('去购买', 0)
  await app.tap('确认支付')
  await app.pass(2000)
  // The one cancel call is still that of the abandoned order, so the paid one was left alone.
  expect([app.has('购买成功'), app.has('金卡会员权益使用介绍'), app.sent(cancel).length]).toEqual([
    true,
    true,
    1,
  ])

  await app.open(gifts)
  expect(app.text()).toMatch(/白瓷品茗杯.*兑奖.*已失效/s)
  await app.tap('兑奖', 1)
  expect(app.query()).toEqual({ id: '503', memberGoodsId: expect.stringMatching(/^\d+$/) })
})

test('a paid card counts whatever the server calls it', async () => {
  const app = await openApp(cards, { phone })
  // The new name must not matter: cardPayment compares the card's id and times.
  alterReplies('"name":"金卡会员","status"', '"name":"黄金会员","status"')
  await app.tap('去购买', 0)
  await app.tap('确认支付')
  await app.pass(2000)
  expect([app.has('购买成功'), app.has('黄金会员权益使用介绍')]).toEqual([true, true])
})

test('a payment with an unknown ending is neither cancelled nor repeated, and its card shows once it is booked', async () => {
  // Booking takes a minute and the payment sheet fails, so the page can't learn in time how the
  // payment ended.
  async function before() {
    await control('bookingTime', { ms: 60_000 })
    await control('paymentSheet', { manner: 'fails' })
  }
  const app = await openApp(cards, { phone, before })
  await app.tap('去购买', 0)
  await app.tap('确认支付')
  await app.pass(8000)
  await app.tap('我知道了')
  await app.tap('去购买', 0)
  await app.pass(5500)
  // The second press only brings the warning; the counts at the end prove that no second order was
  // sent.
  expect(app.text()).toContain('再次支付可能会重复扣款')

  await app.pass(60_000)
  await app.reload()
  expect(app.text()).toContain('金卡会员权益使用介绍')
  expect([app.sent(purchase).length, app.sent(cancel).length]).toEqual([1, 0])
})

test('a guest sees the offers, and is asked to sign in before buying', async () => {
  const app = await openApp(cards, { phone: null })
  await app.tap('去购买', 0)
  expect([app.has('该功能需要授权登录'), app.sent(purchase)]).toEqual([true, []])
})

test('the benefits name their page, and report its path', async () => {
  const app = await openApp('/packagesD/enjoyVIP/main', { phone })
  expect(app.has('会员尊享权益')).toBe(true)
  expect(app.sent('/point/find8UpDatamemenjoy.json')).toMatchObject([
    { enjoyId: '1', remarks2: '/packagesD/enjoyVIP/main' },
  ])
})
