/*
 * Checks machine payments from the scanned code to the list of orders, against a simulated server
 * whose wallet, vouchers, delays and failures are set through `control`. Most tests start from
 * `scan`, which opens order 7788 over 19.90 yuan with 5 yuan of balance and 300 points, worth
 * 3.00. `app.pass` moves the time on, so the waits in the tests are tied to the delays set before
 * them.
 */
import { describe, expect, test } from 'vitest'
import { countUserBalance, myPoint } from '@/backend/mall'
import type { SignIn } from '@/backend/records/common/accounts'
import { asUser, storeSignIn } from '@/session'
import { type App, control, openApp } from '@/testing/openApp'
import { machineOrderIn, orderList, readOrders } from './machineOrder'

const phone = '13800000021'
const checkout = '/packagesC/codeDin/main'
const payment = '/order/payAndCreateMachineOrder.json'
const code = { amount: '19.9', orderId: '7788' }

const scan = (wallet = { balance: 5, points: 300 }, first?: () => Promise<unknown>) =>
  openApp<unknown>(`${checkout}?scene=1990%267788`, {
    phone,
    // The wallet is set before `first` runs and before the page opens, because the page reads its
    // figures at once.
    before: () => control('setWallet', { phone, ...wallet }).then(first),
  })

const rich = { balance: 100, points: 300 }
const total = (app: App) => /合计：¥([\d.]+)/.exec(app.text())?.[1]
const wallet = async () => [(await asUser(countUserBalance, {})).balance, (await asUser(myPoint)).point]
const statuses = async () => (await readOrders({ orderNum: '7788' }))?.map(({ status }) => status)

// Covers both kinds of code. In `1250%2688` the separator is `%26`, which leaves 1250 fen and
// order 88, and the scene wins over a separate amount. Long numbers keep their leading zeros
// because they stay text. `-3` fails the digit pattern, while `0` passes it and is turned down as
// a zero amount.
test.each([
  [{ scene: '1990&00123456789012345678' }, { payMoney: '19.90', orderId: '00123456789012345678' }],
  [
    { scene: '1250%2688', amount: '1' },
    { payMoney: '12.50', orderId: '88' },
  ],
  [
    { amount: '0.5', orderId: 'A7' },
    { payMoney: '0.5', orderId: 'A7' },
  ],
  [{ scene: '1990' }, undefined],
  [{ amount: '-3', orderId: '7' }, undefined],
  [{ amount: '0', orderId: '7' }, undefined],
])('the code %o', (query, order) => expect(machineOrderIn(query)).toEqual(order))

describe('the checkout', () => {
  test('coupon, points and balance come off in this order, and the sheet takes the rest', async () => {
    const app = await scan()
    await app.tapAll('请选择优惠券', '售货机满5减2', '确认')
    // 19.90 less 2 for the coupon and 3.00 for 300 points leaves 14.90; the balance of 5.00 brings
    // it to 9.90. The 5.00 of discount is coupon and points together.
    expect(app.text()).toContain('已优惠¥5.00余额抵扣¥5.00小计¥9.90')

    await app.tapAll('去支付', '确认支付')
    await app.pass(4000)
    expect(app.sent(payment)).toMatchObject([
      { orderNum: '7788', totalPrice: '19.90', vId: '12132', totalPoint: '300', balance: '5.00' },
    ])
    expect(app.path()).toBe(orderList)
    expect(app.text()).toContain('7788待出货')
    expect(await wallet()).toEqual([0, 0])
  })

  test('a coupon far down the list stays chosen when the sheet is opened again', async () => {
    const app = await scan(rich, async () => {
      // Ten more vouchers push 12132 off the first page, so the choice must survive a list that
      // starts again from its top.
      for (let given = 0; given < 10; given++) await control('giveVoucher', { phone, vId: 32 })
    })
    await app.tapAll('请选择优惠券', '轻轻上拉', '售货机满5减2', '确认')
    await app.tap('优惠券')
    expect(document.querySelectorAll('.coupons [aria-checked=true]')).toHaveLength(1)
    await app.tapAll('确认', '去支付')
    expect(app.sent(payment)).toMatchObject([{ vId: '12132' }])
  })

  test('what is switched off is neither taken off nor sent', async () => {
    const app = await scan()
    await app.tap('积分抵用')
    // Without points only the balance counts, 19.90 − 5.00 = 14.90; without both the full amount
    // is due.
    expect(total(app)).toBe('14.90')
    await app.tap('当前余额')
    expect(total(app)).toBe('19.90')
    await app.tap('去支付')
    expect(app.sent(payment)).toMatchObject([{ totalPoint: '0', balance: '', vId: '' }])
  })

  test('few points that cover everything cost one more, and open no sheet', async () => {
    const app = await scan()
    await app.open(checkout, { ...code, amount: '2.5' })
    // 2.50 yuan equals 250 points, and covering everything costs one extra. Of 300 points 49
    // remain, and the balance of 5 is untouched.
    expect(app.text()).toContain('可用251积分抵用2.50元')
    await app.tap('去支付')
    expect(app.text()).toContain('支付成功')
    expect(await wallet()).toEqual([5, 49])
  })

  test('a refused choice of coupons leaves the earlier one', async () => {
    const app = await scan(rich, () => control('giveVoucher', { phone, vId: 32 }))
    await app.tapAll('请选择优惠券', '售货机满5减2', '确认', '优惠券')
    await app.tap('售货机满5减2', 0)
    await app.control('nextCall', { path: '/order/getVPrice.json', state: 402, msg: '不能叠加' })
    await app.tap('确认')
    // The refusal keeps the list of coupons open. Going back drops the new choice, and the payment
    // still uses 12132: 19.90 − 2 − 3.00 = 14.90 from the balance.
    expect(app.has('可用优惠券')).toBe(true)
    await app.back()
    await app.tap('去支付')
    expect(app.sent(payment)).toMatchObject([{ vId: '12132', balance: '14.90' }])
  })

  test('nothing can be paid before all figures have come; refused point rules only cost the points', async () => {
    const app = await scan(undefined, () =>
      control('nextCall', { path: '/user/getUserPoint.json', lost: true }),
    )
    await app.tap('去支付')
    expect([app.has('没有加载成功'), app.sent(payment)]).toEqual([true, []])
    await app.control('nextCall', { path: '/sys/getSysConfig.json', state: 500 })
    await app.tap('重试')
    // The user owns 300 points, but without rules they are worth nothing here, so only the balance
    // of 5.00 comes off.
    expect(total(app)).toBe('14.90')
  })

  test('refused points and balance count as none, and the payment goes on', async () => {
    // Two refusals are needed because the wallet is read on opening and again before paying.
    const refuse = (path: string) => control('nextCall', { path, state: 402, times: 2 })
    const app = await scan(rich, () =>
      Promise.all(['/user/getUserPoint.json', '/userBalance/countUserBalance.json'].map(refuse)),
    )
    await app.tap('去支付')
    expect(app.text()).toMatch(/测试支付\s*￥19.90/)
  })

  test('a wallet that has changed is shown before it is charged, and a refused payment may be tried again', async () => {
    const app = await scan(rich)
    await app.control('setWallet', { phone, balance: 10 })
    await app.tap('去支付')
    // The balance fell from 100 to 10 while the page was open, so 19.90 − 3.00 − 10 leaves 6.90
    // for the sheet. The first tap only shows the new figures, and a payment goes out after the
    // user has seen them.
    expect([total(app), app.has('订单信息已更新'), app.sent(payment)]).toEqual(['6.90', true, []])
    await app.tap('确定')
    await app.control('nextCall', { path: payment, state: 402, msg: '系统繁忙' })
    await app.tap('去支付')
    expect(app.has('系统繁忙')).toBe(true)
    await app.tap('去支付')
    expect(app.has('确认支付')).toBe(true)
  })

  test('a visitor is led to sign in, and one without a phone binds it and pays', async () => {
    const app = await openApp(`${checkout}?amount=3&orderId=7788`, { phone: null })
    await app.tap('确定')
    const { token, user } = await app.control<SignIn>('signIn', { userId: 123 })
    storeSignIn(token, user)
    await app.back()
    await app.tap('去支付')
    await app.fill('请输入手机号', '13900000009')
    await app.tap('获取验证码')
    expect(app.sent(payment)).toEqual([])
    // Losing the user's details right after the phone is bound must not stop the payment that was
    // already asked for. Filling in the code is the last step; there is no second tap on 去支付.
    await app.control('nextCall', { path: '/user/getUserInfo.json', lost: true })
    await app.fill('验证码', (await app.control<{ code: string }>('smsCode', { phone: '13900000009' })).code)
    expect(await statuses()).toEqual([1])
  })
})

describe('an order is paid once', () => {
  test('a further scan offers no payment, and a page that was open before sends none', async () => {
    const app = await scan(rich)
    await app.open(checkout, code)
    await app.tap('去支付')
    await app.pass(2000)
    await app.open(checkout, code)
    expect([app.has('该订单已支付'), app.has('去支付')]).toEqual([true, false])
    // Two steps back pass the list of orders and reach the page of the first scan, which still
    // offers the payment. Its tap must notice the booking and send nothing, so the count stays at
    // one.
    await app.back()
    await app.back()
    await app.tap('去支付')
    expect([app.has('该订单已支付'), app.has('请核对后再支付')]).toEqual([true, false])
    expect(app.sent(payment)).toHaveLength(1)
  })

  test('a paid order of another amount is not taken for this one', async () => {
    // The number matches but 6.50 is not 19.90, so this order has to stay payable.
    const app = await scan(rich, () =>
      control('makeOrder', { kind: 'vending', phone, orderNum: '7788', amount: 6.5 }),
    )
    expect([app.has('该订单已支付'), app.has('去支付')]).toEqual([false, true])
  })

  test('a payment without an answer is found', async () => {
    const app = await scan(rich)
    await app.control('nextCall', { path: payment, unanswered: true })
    await app.tap('去支付')
    await app.pass(6000)
    // The payment did go through: 300 points cover 3.00, and 100 − 16.90 leaves 83.10.
    expect([app.path(), await wallet()]).toEqual([orderList, [83.1, 0]])
  })

  test('one that waits for its booking opens no second sheet', async () => {
    // The booking takes 10 seconds. The second try comes after 7.5 and its 6 seconds of waiting
    // reach past the booking, so it finds the order paid instead of sending another payment.
    const app = await scan(undefined, () => control('bookingTime', { ms: 10_000 }))
    await app.tapAll('去支付', '确认支付')
    await app.pass(7500)
    await app.open(checkout, code)
    await app.tap('去支付')
    await app.pass(6000)
    expect([app.sent(payment).length, await statuses()]).toEqual([1, [1]])
  })

  test('while a payment is open, the next code is paid only when the user says so, and those after it at once', async () => {
    const app = await scan(undefined, () => control('bookingTime', { ms: 60_000 }))
    await app.tapAll('去支付', '确认支付')
    await app.pass(8000)
    await app.open(checkout, { amount: '2', orderId: '7789' })
    // Before either answer the count is still 1: the question comes before sending, and 取消 sends
    // nothing. After 仍要支付 the order 7789 goes out, and 7790 follows without a question.
    for (const answer of ['取消', '仍要支付']) {
      await app.tap('去支付')
      expect([app.has('先查看售货机订单'), app.sent(payment).length]).toEqual([true, 1])
      await app.tap(answer)
    }
    expect(app.sent(payment)).toMatchObject([{ orderNum: '7788' }, { orderNum: '7789' }])
    await app.open(checkout, { amount: '2', orderId: '7790' })
    await app.tap('去支付')
    expect([app.has('先查看售货机订单'), app.sent(payment).length]).toEqual([false, 3])
  })

  test('who learns that a payment in doubt went through decides again about the next code', async () => {
    const app = await scan(rich)
    // The answer needs 30 seconds, but the user closes the notice after 27. Ten seconds later the
    // first payment has gone through, so the tap for 7789 only reports that, and a second tap is
    // needed to pay.
    await app.control('nextCall', { path: payment, slow: 30_000 })
    await app.tap('去支付')
    await app.pass(27_000)
    await app.tap('我知道了')
    await app.pass(10_000)
    await app.open(checkout, { amount: '2', orderId: '7789' })
    await app.tap('去支付')
    expect([app.has('上一次支付已经生效，这一次没有支付。'), app.sent(payment).length]).toEqual([true, 1])
    await app.tapAll('确定', '去支付')
    expect(app.sent(payment)).toHaveLength(2)
  })

  test('a cancelled sheet leaves it unpaid, and the next scan pays the same order with the same means', async () => {
    const app = await scan()
    const withCoupon = ['请选择优惠券', '售货机满5减2', '确认']
    await app.tapAll(...withCoupon, '去支付', '取消支付')
    await app.pass(2000)
    expect(app.text()).toContain('7788待付款')
    await app.open(checkout, code)
    await app.tapAll(...withCoupon)
    // The cancelled try has used up neither coupon nor points nor balance, so the same 9.90 is
    // left to pay.
    expect(total(app)).toBe('9.90')
    await app.tapAll('去支付', '确认支付')
    await app.pass(4000)
    expect([await statuses(), await wallet()]).toEqual([[1], [0, 0]])
  })
})

test('later pages of a search carry its text, and pulling down ends it', async () => {
  const app = await openApp(orderList, {
    phone,
    before: () => control('makeOrder', { kind: 'vending', phone, orderNum: '7788' }),
  })
  const cards = () => app.text().match(/订单金额/g)?.length
  await app.fill('搜索订单', 'SH')
  await app.tap('搜索')
  await app.reachBottom()
  // Twelve cards are more than one page of ten, and the missing 7788 shows that the second page
  // was still searched for `SH`.
  expect([cards(), app.has('7788')]).toEqual([12, false])

  await app.fill('搜索订单', '没有')
  await app.tap('搜索')
  expect([app.has('未找到该订单'), app.has('空空如也哦~')]).toEqual([true, true])
  await app.pullDown()
  expect([cards(), app.value('搜索订单')]).toEqual([10, ''])
})
