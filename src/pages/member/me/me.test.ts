/*
 * Tests the user's own page through the whole app: its figures, what a guest is turned away from,
 * the merchant entry, the redeeming of codes and the scanner. A large part concerns codes whose
 * answer is lost, where a later refusal may only mean that the first attempt went through.
 * `app.control` arranges the server's next answers, so it has to run before the tap that it is
 * meant for.
 */
import { expect, test } from 'vitest'
import { stored } from '@/platform/storage'
import { control, openApp } from '@/testing/openApp'

const me = '/pages/me/main'
const phone = '13800000021'
const redemption = '/voucher/exchangeUserVoucher.json'

test('the counters add up the balances, and follow the server at each show', async () => {
  const app = await openApp(me, { phone })
  expect(app.text()).toMatch(/1350\.00\s*余额\s*3000\s*积分/)
  expect(app.text()).toContain('银卡会员')
  expect(app.has('有未读消息') || app.has('工作台') || app.has('一物一码')).toBe(false)
  expect(stored('haveRead')).toMatchObject({ value: true })

  await app.tap('积分')
  expect(app.query()).toEqual({ userJifen: '3000' })
  // 350 of the total lies outside this wallet: the first 1350.00 was 1000 and 350, and now 10.50
  // and 350 make 360.50.
  await app.control('setWallet', { phone, balance: 10.5 })
  await app.control('sendMessage', { phone, title: '你好' })
  // Coming back shows the page again, which is enough to read every figure anew; there is no
  // pull-down here.
  await app.back()
  expect(app.text()).toMatch(/360\.50\s*余额/)
  expect(app.has('有未读消息')).toBe(true)
})

test('a balance that has not come is not 0, and can be asked for again', async () => {
  const before = () => control('nextCall', { path: '/user/getUserBalance.json', lost: true })
  const app = await openApp(me, { phone: '13800000022', before })
  // Only the balance waits. The card is read alongside it and still arrives, as the next line
  // shows.
  expect(document.querySelectorAll('.figure.waiting')).toHaveLength(1)
  expect(app.text()).toMatch(/已失效\s*有效期至/)
  await app.tap('重试')
  expect(app.text()).toMatch(/200\.00\s*余额/)
  expect(app.has('没有加载成功')).toBe(false)
})

test.each(['个人信息', '余额', '积分', '提升权益', '扫一扫'])(
  'a guest who taps %s is asked to sign in',
  async label => {
    const app = await openApp(me, { phone: null })
    expect(app.text()).toContain('暂无权益卡')
    // A guest has no redeem button at all, so it is missing from the labels above.
    expect(app.has('兑换')).toBe(false)
    await app.tap(label)
    expect(app.path()).toBe('/pages/login/main')
  },
)

test('an outlet’s owner reaches the merchant entry where no other mini program opens', async () => {
  // Without a phone `openApp` signs in a user of its own choice, here one with an outlet.
  const app = await openApp(me)
  expect(app.has('经销商首页') && app.has('一物一码')).toBe(true)
  await app.tap('工作台')
  expect(app.path()).toMatch(/^\/subShopPages\//)
})

test('a code is redeemed once, also where the answer is lost; a refused one stays in the field', async () => {
  const app = await openApp(me, { phone: '13800000022' })
  await app.control('nextCall', { path: redemption, unanswered: true })
  // The field is still empty, so nothing is sent, and the arranged loss stays in wait for the
  // first real code.
  await app.tap('兑换')
  expect(app.sent(redemption)).toEqual([])
  // In the first round the answer is lost and the repeated request is refused, but the list of
  // coupons has changed, so the user is told of success. That ends the record in `heldBefore`, and
  // in the second round the same code is simply refused and stays in the field.
  for (const [told, left] of [
    ['兑换成功，请至我的优惠券查看', ''],
    ['该兑换码已兑换', 'PARK5'],
  ]) {
    await app.fill('请输入兑换码', 'PARK5')
    await app.tap('兑换')
    expect(app.text()).toContain(told)
    expect(app.value('请输入兑换码')).toBe(left)
  }
  await app.tap('我的优惠券')
  expect(app.text().match(/商场停车券/g)).toHaveLength(1)
})

test.each([
  // how the list of coupons fares before the code leaves, and after it → what the user is told
  [{}, { lost: true }, '兑换成功，请至我的优惠券查看'],
  [{}, { state: 402, msg: '系统繁忙' }, '兑换成功，请至我的优惠券查看'],
  [{}, { late: 1000 }, '兑换成功，请至我的优惠券查看'],
  [{ lost: true }, {}, '没有收到答复，结果还不确定'],
  [{ slow: 500 }, {}, '没有收到答复，结果还不确定'],
])(
  'a code whose answer is lost is never refused for the coupon that it has brought (%j, %j)',
  async (before, after, told) => {
    const app = await openApp(me, { phone })
    const list = '/voucher/getUserVoucherList.json'
    // The two settings for this path are used up in turn: the first by the read before the code is
    // sent, the second by the read that follows a refusal.
    await app.control('nextCall', { path: list, ...before })
    await app.control('nextCall', { path: list, ...after })
    await app.control('nextCall', { path: redemption, unanswered: true })
    await app.fill('请输入兑换码', 'PARK5')
    await app.tap('兑换')
    // Time moves in steps of half a second, up to 7 seconds, so that a refusal shown only for a
    // moment is caught too. One long wait would look at the end alone.
    for (let waited = 0; waited < 7000 && !app.has(told); waited += 500) {
      expect(app.has('该兑换码已兑换')).toBe(false)
      await app.pass(500)
    }
    expect(app.has(told)).toBe(true)
  },
)

test('a wrong code is never told as redeemed, whatever other coupon has come since it was typed', async () => {
  const app = await openApp(me, { phone })
  const receiveOther = () => app.control('giveVoucher', { phone, vId: 31 })
  async function redeem(code: string) {
    await app.fill('请输入兑换码', code)
    await app.tap('兑换')
  }

  await app.fill('请输入兑换码', 'UNKNOWN')
  await app.leave()
  // The other coupon comes after the typing but before the sending. A list read at the time of
  // typing would lack it, and the coupon would then look like the code's own.
  await receiveOther()
  await app.comeBack()
  await app.control('nextCall', { path: redemption, lost: true })
  await app.tap('兑换')
  expect(app.text()).not.toContain('兑换成功')
  await app.pass(6000)

  await app.control('nextCall', { path: redemption, lost: true })
  // One tap is enough to get the refusal: the first request is lost, and the app repeats it
  // without being asked.
  await redeem('WRONG')
  expect(app.has('兑换码不存在')).toBe(true)

  // The other coupon comes as a gift in the first round, and through a code of its own in the
  // second.
  for (const receive of [receiveOther, () => redeem('SNACK2')]) {
    await app.control('nextCall', { path: redemption, lost: true, times: 5 })
    await redeem('UNKNOWN')
    await app.pass(6000)
    await receive()
    await app.pass(2000)
    await redeem('UNKNOWN')
    expect([app.has('兑换码不存在'), app.text().includes('兑换成功')]).toEqual([true, false])
  }
})

test('the coupon of one code does not answer for the next', async () => {
  const app = await openApp(me, { phone })
  await app.fill('请输入兑换码', 'SNACK2')
  await app.tap('兑换')
  // What was held is kept for each code apart, so UNKNOWN is compared with a list that already
  // contains the coupon of SNACK2.
  await app.control('nextCall', { path: redemption, lost: true })
  await app.fill('请输入兑换码', 'UNKNOWN')
  await app.tap('兑换')
  expect(app.has('兑换码不存在')).toBe(true)
})

test('a refused code stays refused, whatever else the user has received since it was lost', async () => {
  const app = await openApp(me, { phone })
  await app.control('nextCall', { path: redemption, lost: true, times: 5 })
  // The list of coupons holds no code back.
  await app.control('nextCall', { path: '/voucher/getUserVoucherList.json', slow: 15_000 })
  await app.fill('请输入兑换码', 'UNKNOWN')
  await app.tap('兑换')
  expect(app.sent(redemption)).not.toEqual([])
  await app.pass(6000)
  expect(app.has('结果还不确定')).toBe(true)
  await app.control('giveVoucher', { phone, vId: 31 })
  await app.tap('兑换')
  await app.pass(500)
  expect([app.has('兑换码不存在'), app.has('兑换成功'), app.value('请输入兑换码')]).toEqual([
    true,
    false,
    'UNKNOWN',
  ])
})

// The second row is cut after its "#". The third lacks the leading slash and has spaces around it,
// and its `%26` becomes part of the value instead of splitting the query. The last loses only its
// host, and the remaining `/pay?id=1` is no page of the app. Values from a page's query are text,
// hence '6.5' and '77'.
test.each([
  ['{"amount":6.5,"orderId":77}', '/packagesC/codeDin/main', { amount: '6.5', orderId: '77' }],
  ['https://shop.example/app/#/pages/integral/main?userJifen=5', '/pages/integral/main', { userJifen: '5' }],
  [' packagesC/codeDin/main?scene=650%2677 ', '/packagesC/codeDin/main', { scene: '650&77' }],
  ['https://elsewhere.example/pay?id=1', me, {}],
])('the scan of %s leads to %s', async (code, path, query) => {
  const app = await openApp(me, { phone })
  await app.tap('扫一扫')
  await app.scan(code)
  expect([app.path(), app.query()]).toEqual([path, query])
  // Only the last row stays on the page, so the complaint is required there and forbidden in the
  // others.
  expect(app.has('扫码支付不成功!')).toBe(path === me)
})
