import { expect, test } from 'vitest'
import { userReplyTx } from '@/backend/mall'
import { asUser } from '@/session'
import { type App, openApp } from '@/testing/openApp'
import { maskName } from './masks'

const phone = '13800000021'
const form = '/packagesG/cashOut/main'
const result = '/packagesG/cashOutSuccess/main'
const request = '/retail/userReplyTx.json'

async function enterCode(app: App, amount: string) {
  await app.fill('提现金额', amount)
  await app.tap('提交')
  await app.tap('发送验证码')
  const { code } = await app.control<{ code: string }>('smsCode', { phone })
  await app.fill('输入验证码', code)
  return code
}

test.each([
  ['叶', ''],
  ['田禾', '田*'],
  ['叶知秋', '叶*秋'],
  ['欧阳知秋', '欧**秋'],
])('the holder %s shows as "%s"', (name, masked) => expect(maskName(name)).toBe(masked))

test('a look at the SMS keeps amount, dialog and code, and the code is not sent along', async () => {
  const app = await openApp(form, { phone })
  expect(app.text()).toContain('0.6%的提现手续费：提现100元，扣除手续费0.6元， 实际到手99.4元')
  expect(app.text()).toContain('6200**********0121')
  const code = await enterCode(app, '50.5')
  await app.leave()
  await app.pass(9000)
  await app.comeBack()
  expect(app.text()).toMatch(/138\*{5}0021.*50秒后重新获取/s)
  expect(app.value('输入验证码')).toBe(code)
  await app.tap('确定')
  expect(app.sent(request)).toEqual([{ token: expect.any(String), price: '50.5' }])
  expect(app.path()).toBe(result)
})

test.each([
  ['', '请输入提现金额', 0],
  ['-20', '请输入提现金额', 0],
  ['20.005', '最多两位小数', 0],
  ['99999', '可提现佣金不足', 1],
])('an amount changed to "%s" after the code was sent is told %s', async (amount, text, requests) => {
  const app = await openApp(form, { phone })
  await enterCode(app, '20')
  await app.tap('取消')
  await app.fill('提现金额', amount)
  await app.tap('提交')
  await app.tap('确定')
  expect([app.has(text), app.has('本次操作需要手机验证')]).toEqual([true, true])
  expect(app.sent(request)).toHaveLength(requests)
})

test('a wrong code withdraws nothing, however often it is confirmed', async () => {
  const app = await openApp(form, { phone })
  const code = await enterCode(app, '50')
  await app.fill(
    '输入验证码',
    code.replace(/^./, first => String((Number(first) + 1) % 10)),
  )
  await app.control('nextCall', { path: '/checkcode/checkCode.json', late: 500 })
  await app.tapAll('确定', '确定')
  await app.pass(500)
  await app.tap('确定')
  expect([app.has('验证码错误'), app.sent(request)]).toEqual([true, []])
})

test('an amount that the server refuses is corrected without another code', async () => {
  const app = await openApp(form, { phone })
  await enterCode(app, '5')
  await app.tap('确定')
  expect(app.text()).toContain('最低满10元可提现')
  await app.tap('取消')
  await app.fill('提现金额', '50')
  await app.tap('提交')
  await app.tap('确定')
  expect(app.path()).toBe(result)
})

test('what another phone has withdrawn meanwhile shows after the refusal, and the form keeps its amount', async () => {
  const app = await openApp(form, { phone })
  const balance = () => Number(/可提现([\d.]+)元/.exec(app.text())?.[1])
  const before = balance()
  await enterCode(app, String(before))
  await asUser(userReplyTx, { price: '100' })
  await app.tap('确定')
  expect([app.has('可提现佣金不足'), balance(), app.value('提现金额')]).toEqual([
    true,
    before - 100,
    String(before),
  ])
})

test('a withdrawal in doubt outlives a restart, and another amount is not thanked for', async () => {
  const app = await openApp(form, { phone })
  await app.control('nextCall', { path: request, slow: 120_000 })
  await enterCode(app, '100')
  await app.tap('确定')
  await app.pass(70_000)
  expect(app.text()).toContain('结果还不确定')
  expect(JSON.stringify({ ...localStorage })).not.toMatch(/6200000000000000121|330100199001010021/)

  await app.reload()
  await enterCode(app, '200')
  await app.pass(60_000)
  await app.tap('确定')
  expect(app.text()).toContain('上一次提现（100元）已经生效，结果请到提现记录查看')
  expect(app.sent(request)).toHaveLength(1)
  await app.tap('再次提现')
  expect(app.sent(request)).toMatchObject([{ price: '100' }, { price: '200' }])
})

test('without an account no code is asked for, but the account', async () => {
  const app = await openApp(form)
  await app.tap('提交')
  await app.tap('去设置')
  expect([app.path(), app.query()]).toEqual(['/packagesG/setBlankCard/main', { type: '0' }])
})

test('a new account keeps no pasted spaces around the holder’s name, which stays for good', async () => {
  const app = await openApp('/packagesG/setBlankCard/main?type=0', { phone: '13800000022' })
  await app.fill('例：中国建设银行', '江岸银行')
  await app.fill('请填写本人的银行卡账号', '6200 0000 0000 0000 122')
  await app.fill('请填写预留手机号', '13800000022')
  await app.fill('请填写预留身份证号', '330100199001010022')
  await app.fill('请填写开户人姓名', ' ')
  await app.tap('确定')
  // The phone ends the app behind another one.
  await app.leave()
  await app.reload()
  await app.comeBack()
  expect(app.value('例：中国建设银行')).toBe('江岸银行')
  await app.fill('请填写本人的银行卡账号', '6200 0000 0000 0000 122')
  await app.fill('请填写预留身份证号', '330100199001010022')
  await app.fill('请填写开户人姓名', '方以南 ')
  await app.tap('确定')
  expect(app.sent('/retail/addUserAccount.json').map(({ name }) => name)).toEqual(['方以南'])
})

test('a changed account is sent without the name, is found after a lost answer, and empties the amount', async () => {
  const update = '/retail/updateUserAccount.json'
  const app = await openApp(form, { phone })
  await app.fill('提现金额', '30')
  await app.tap('修改')
  await app.fill('请填写本人的银行卡账号', '')
  await app.tap('确定')
  expect(app.sent(update)).toEqual([])
  await app.fill('请填写本人的银行卡账号', '123')
  await app.tap('确定')
  expect(app.text()).toContain('银行卡号不正确')

  await app.fill('请填写本人的银行卡账号', '6211-0000-0000-0077-881')
  await app.fill('请填写预留手机号', '+86 139 0000 0004')
  await app.leave()
  await app.comeBack()
  await app.control('nextCall', { path: update, unanswered: true })
  await app.tap('确定')
  await app.pass(100)
  expect(app.sent(update).map(({ name, phone }) => [name, phone])).toEqual([
    [undefined, phone],
    [undefined, '13900000004'],
  ])
  expect([app.has('6211**********7881'), app.value('提现金额')]).toEqual([true, ''])
})
