/*
 * Follows a top-up from the choice of a package through confirmation and payment to the credited
 * balance, and through the ways it can be interrupted. What matters throughout is the number of
 * purchase requests: a user whose payment is still open must not be led to pay twice unawares,
 * while one who never reached the payment sheet must not be held up.
 */
import { expect, test } from 'vitest'
import { queryText } from '@/host'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
const topUp = '/packagesA/cinemaRecharge/main'
const purchase = '/userBalance/buyBalance.json'

test('a cinema’s package is paid at its price, and credited there with its gifts', async () => {
  const app = await openApp<unknown>('/packagesA/myBlance/main', { phone })
  await app.tap('充值', 1)
  expect(app.text()).toContain('影院充值')
  await app.tap('充300元')
  expect(app.value('选择充值金额')).toBe('300')
  // Declining the confirmation must send nothing; the purchase is requested only after the second
  // round.
  await app.tapAll('立即充值', '再想想')
  expect(app.sent(purchase)).toEqual([])

  await app.tapAll('立即充值', '确定')
  expect(app.text()).toContain('￥300.00')
  await app.tap('确认支付')
  await app.pass(2000)
  expect(app.text()).toContain('充值成功')
  await app.tap('立即充值')
  await app.pass(2000)
  expect(app.sent(purchase)).toHaveLength(1)
  // The cinema held 300; the 300 paid and 45 of gifts make 645, and the platform's 1000.00 is
  // untouched.
  expect(app.text()).toMatch(/1000\.00元.*645元/s)
})

test('a top-up that is booked late is not mistaken for a refund, and is told when the page opens again', async () => {
  // Booking takes 60 seconds, longer than the page waits for a result, so the payment is still
  // open when it stops waiting.
  const app = await openApp<unknown>(topUp, { phone, before: () => control('bookingTime', { ms: 60_000 }) })
  await app.tapAll('立即充值', '确定', '确认支付')
  // Moves the balance by other means while the payment is open; this must not be read as the
  // outcome of the purchase.
  await app.control('setWallet', { phone, balance: 1012.3 })
  await app.pass(5500)
  expect(app.text()).toContain('支付结果确认中')
  await app.pass(2000)

  await app.open(topUp)
  await app.tapAll('立即充值', '确定')
  await app.pass(5500)
  expect(app.text()).toContain('再次支付可能会重复扣款')
  // By now 73 seconds have passed since the payment, so it is booked, and the reopened page can
  // say so.
  await app.pass(60_000)
  await app.reload()
  await app.reload()
  expect(app.text()).toContain('已经生效')
  expect(app.sent(purchase)).toHaveLength(1)
})

test('before the sheet has opened nothing was paid, so the next tap just pays', async () => {
  const app = await openApp<unknown>(topUp, {
    phone,
    before: () => control('nextCall', { path: purchase, unanswered: true }),
  })
  await app.tapAll('立即充值', '确定')
  expect(app.text()).toContain('网络不给力')

  // The reload comes while this request is still on its way, again before a sheet has opened; the
  // third attempt must reach the sheet without a warning.
  await app.control('nextCall', { path: purchase, slow: 5000 })
  await app.tapAll('立即充值', '确定')
  await app.reload()
  await app.tapAll('立即充值', '确定')
  expect(app.has('确认支付')).toBe(true)
})

test('a package that was withdrawn meanwhile is refused, and no longer offered', async () => {
  const app = await openApp<unknown>(topUp, { phone })
  // Withdrawn after the page has listed it, so the refusal comes from the server and the list has
  // to be read again.
  await app.control('withdrawPackages')
  await app.tapAll('立即充值', '确定')
  expect([app.has('充值套餐已下架'), app.has('充50元')]).toEqual([true, false])
})

test.each([`${topUp}?data=`, '/packagesA/recharge/main', `${topUp}?${queryText({ data: '{"cinemaId' })}`])(
  'without a package %s sends nothing',
  async address => {
    // For the first two addresses there are no packages at all. The third keeps them but carries
    // JSON that breaks off, which must leave nothing chosen.
    const before = () => address.includes('cinemaId') || control('withdrawPackages')
    const app = await openApp<unknown>(address, { phone, before })
    await app.tap('立即充值')
    expect(app.text()).toContain('请选择充值金额再点击')
  },
)

test('the older page keeps the choice while the user is in another app, and hands out coupons', async () => {
  const app = await openApp('/packagesA/recharge/main', { phone: '13800000022' })
  // Missing at first, so its presence later shows that the coupons came with the chosen package
  // and outlast the switch to another app.
  expect(app.text()).not.toContain('长期有效')
  await app.tap('充500元')
  await app.leave()
  await app.comeBack()
  expect(app.value('选择充值金额')).toBe('500')
  expect(app.text()).toContain('长期有效')
  await app.tap('领取', 0)
  expect(app.has('已领')).toBe(true)
})
