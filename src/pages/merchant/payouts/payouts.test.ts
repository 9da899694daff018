import { expect, test } from 'vitest'
import { checkDealPwd, shopReplyTx } from '@/backend/mall'
import { asUser } from '@/session'
import { type App, control, openApp } from '@/testing/openApp'
import { afterTyping, complaintAbout } from './amount'

const settlement = '/packagesA/settlement/main?shopId=401'
const bills = '/order/getBillRecordList.json'
const payouts = '/shop/shopReplyTx.json'

const balance = (app: App) => Number(app.text().match(/￥([\d.]+)余额/)?.[1])
const signs = (app: App) => [...app.text().matchAll(/([+-])[\d.]+元/g)].map(([, sign]) => sign).join('')

async function askFor(app: App, amount: string) {
  await app.tap('提现', 0)
  await app.fill('请输入提现金额', amount)
  await app.tap('提交')
}

async function confirm(app: App, password = '246810') {
  await app.fill('交易密码', password)
  await app.tap('确认')
}

test.each([
  ['1.234', '1.23', undefined],
  ['1.2.', '1.2', undefined],
  ['.5', '.5', undefined],
  ['0.00', '0.00', '请输入提现金额'],
  ['.', '.', '请输入提现金额'],
  ['1.2345', '1.234', '请输入正确的提现金额'],
  ['1e33', '1e3', '请输入正确的提现金额'],
])('the amount %s becomes %s', (typed, kept, complaint) => {
  expect([afterTyping(typed), complaintAbout(kept)]).toEqual([kept, complaint])
})

test('bills are paged within their tab, and pulling down brings back all', async () => {
  const app = await openApp(settlement)
  await app.tap('全部')
  await app.tap('入账')
  await app.reachBottom()
  expect(signs(app)).toBe('+'.repeat(20))
  await app.tap('提现')
  expect(signs(app)).toBe('--')
  await app.pullDown()
  expect(signs(app)).toHaveLength(10)
  expect(app.sent('/order/getBillRecordList.json').map(({ token, shopId, ...asked }) => asked)).toEqual([
    { flag: '' },
    { qflag: '' },
    { qflag: 'in' },
    { qflag: 'in', curPage: '2' },
    { qflag: 'out' },
    { qflag: 'out', curPage: '2' },
    { flag: '' },
  ])
})

test('a balance that has not come is not 0, and a shop without payouts has an empty tab', async () => {
  const before = () => control('nextCall', { path: '/shop/getShopBalance.json', lost: true })
  const app = await openApp('/packagesA/settlement/main?shopId=201', { before })
  expect(balance(app)).toBeNaN()
  await app.tap('重试')
  expect(balance(app)).toBeGreaterThan(0)
  await app.tap('提现')
  expect(app.has('空空如也哦~')).toBe(true)
})

test('a payout needs the right password, lowers the balance, and raises it again when it is returned', async () => {
  const app = await openApp(settlement)
  const before = balance(app)
  await askFor(app, '12.5')
  for (const [password, answer] of [
    ['', '请输入交易密码'],
    ['24681', '请输入正确的交易密码'],
    ['111111', '交易密码错误'],
  ] as const) {
    await confirm(app, password)
    expect([app.has(answer), app.sent(payouts)]).toEqual([true, []])
  }
  await confirm(app)
  expect(app.has('提现申请已提交')).toBe(true)
  await app.pass(2000)
  expect(balance(app)).toBeCloseTo(before - 12.5)

  await app.control('answerPayout', { paid: false })
  await app.tap('-12.50元')
  expect(app.text()).toMatch(/到账金额12.50元.*状态已退回/s)
  await app.back()
  expect(balance(app)).toBe(before)
})

test('the home tells what may be and what has been paid out, as the account does', async () => {
  const app = await openApp(settlement)
  await askFor(app, '12.5')
  await confirm(app)
  await app.pass(2000)
  const left = balance(app)
  await app.open('/packagesA/supplyStatistics/main', { shopId: 401 })
  expect(app.text().replace(/\s/g, '')).toContain(`${left.toFixed(2)}可提现总额3012.50已提现总额`)
})

test('more than the balance is for the server to refuse, and the dialog stays', async () => {
  const app = await openApp(settlement)
  await askFor(app, '9999999')
  await confirm(app)
  expect([app.has('可提现余额不足'), app.value('交易密码')]).toEqual([true, '246810'])
})

test('after a refusal the page shows what a colleague has left of the balance', async () => {
  const app = await openApp('/packagesA/withdrawal/main?shopId=401')
  await app.tap('全部提现')
  const all = Number(app.value('请输入提现金额'))
  await asUser(checkDealPwd, { id: '401', dealPwd: '246810' })
  await asUser(shopReplyTx, { shopId: '401', price: '200' })
  await app.tap('提交')
  await confirm(app)
  expect(app.text()).toContain(`可提现${(all - 200).toFixed(2)}元`)
})

test('a payout without an answer is found among the bills', async () => {
  const app = await openApp(settlement)
  await askFor(app, '1500')
  await app.control('nextCall', { path: payouts, unanswered: true })
  await confirm(app)
  await app.pass(8000)
  expect([app.path(), app.sent(payouts).length]).toEqual(['/packagesA/settlement/main', 1])
})

test('one that is not found is never sent again, though an older one has the same amount', async () => {
  const app = await openApp(settlement)
  await askFor(app, '1500')
  await app.control('nextCall', { path: payouts, lost: true })
  await confirm(app)
  await app.pass(8000)
  await app.tap('稍后')
  await confirm(app)
  expect([app.has('结果还不确定'), app.sent(payouts).length]).toEqual([true, 1])
})

test("another amount's payout is not taken for the one in doubt", async () => {
  const app = await openApp(settlement)
  await askFor(app, '100')
  await app.control('nextCall', { path: payouts, lost: true, slow: 1000 })
  await confirm(app)
  await asUser(checkDealPwd, { id: '401', dealPwd: '246810' })
  await asUser(shopReplyTx, { shopId: '401', price: '200' })
  await app.pass(8000)
  expect([app.has('结果还不确定'), app.has('提现申请已提交')]).toEqual([true, false])
})

test('a payout that turns up is named with its own amount, not thanked for with the next', async () => {
  const app = await openApp(settlement)
  await askFor(app, '100')
  await app.control('nextCall', { path: payouts, unanswered: true, slow: 100 })
  await confirm(app)
  await app.control('nextCall', { path: bills, lost: true, times: 3 })
  await app.pass(8000)
  await app.tap('稍后')
  if (app.has('取消')) await app.tap('取消')
  await app.fill('请输入提现金额', '500')
  await app.tap('提交')
  await confirm(app)
  expect(app.text()).toContain('上一次提现（100元）已经生效，之后修改的内容没有提交')
  await app.tap('确定')
  expect([app.has('提现申请已提交'), app.sent(payouts).length]).toEqual([false, 1])
})

test('a shop without a password sets one by SMS code', async () => {
  const app = await openApp('/packagesA/withdrawal/main?shopId=201')
  await app.tap('确定')
  expect(app.text()).toContain('验证码将发送到手机号138****0001,请注意查收!')
  await app.tap('获取验证码')
  expect(app.has('60秒后重新获取')).toBe(true)
  await app.pass(60_000)
  expect(app.has('获取验证码')).toBe(true)

  const { code } = await app.control<{ code: string }>('smsCode', { phone: '13800000001' })
  for (const [checkCode, password, again, answer] of [
    ['', '', '1', '交易密码不能为空'],
    ['', '13579', '13579', '交易密码必须为6位数'],
    ['', '135790', '135791', '请确认密码'],
    ['', '135790', '135790', '验证码错误'],
    [code, '135790', '135790', '密码设置成功'],
  ] as const) {
    await app.fill('请输入验证码', checkCode)
    await app.fill('请输入新密码(6位数)', password)
    await app.fill('请再次输入密码(6位数)', again)
    await app.tap('提交')
    expect(app.text()).toContain(answer)
  }
  await app.pass(2000)
  expect([app.has('全部提现'), app.has('请先设置交易密码')]).toEqual([true, false])
})

test('who has forgotten the password is led to the SMS code, for the same shop', async () => {
  const app = await openApp('/packagesA/chaPassword/main?shopId=401')
  await app.tap('忘记密码？')
  expect([app.has('找回密码'), app.query()?.shopId]).toEqual([true, '401'])
})

test('the amount and the open dialog outlive a look into another app', async () => {
  const app = await openApp(settlement)
  await askFor(app, '25')
  await app.leave()
  await app.comeBack()
  await confirm(app)
  expect(app.sent(payouts)).toHaveLength(1)
})
