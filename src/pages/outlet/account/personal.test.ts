/*
 * Checks how a session ends, by logging out or by cancelling the account, and what stays when
 * either fails. Success has to clear the token and lead to the login page; a refusal has to leave
 * both page and session alone. `notices.loading` is read as well, because an indicator left
 * standing would be a failure of its own.
 */
import { expect, test } from 'vitest'
import { notices } from '@/host/feedback'
import { getters } from '@/session'
import { openApp } from '@/testing/openApp'
import { control } from '../../../../sandbox'
import { codes } from '../../../../sandbox/subjects/common/people/accounts'

const page = '/subShopPages/pages/individualCenter/index'

test('a refused log-out changes nothing; the next one ends the session', async () => {
  const app = await openApp(page)
  expect(app.text()).toContain('林晓棠')
  await app.control('nextCall', { path: '/user/logout.json', status: 500 })
  await app.tap('退出登录')
  // Answers the question that the tap on log-out raises.
  await app.tap('确定')
  expect(app.text()).toContain('退出失败！')
  expect([app.path(), Boolean(getters.getToken()), notices.loading]).toEqual([page, true, undefined])

  await app.tap('退出登录')
  await app.tap('确定')
  expect([app.path(), getters.getToken(), getters.getUserInfo()]).toEqual(['/pages/login/account', '', {}])
})

test('a call that is refused after the log-out does not ask to sign in again', async () => {
  // Goes to the sandbox directly, because it has to be set before the app opens and `app.control`
  // exists.
  const late = () => control('nextCall', { path: '/user/getUserInfo.json', slow: 1000 })
  const app = await openApp(page, { before: late })
  await app.tap('退出登录')
  await app.tap('确定')
  // The slow call is answered only now, with the session already over; its refusal must not raise
  // a dialog on the login page.
  await app.pass(1000)
  expect(app.path()).toBe('/pages/login/account')
  expect(document.querySelector('[role=dialog]')).toBeNull()
})

test('an account is cancelled with the code that was sent, after a last question', async () => {
  const app = await openApp(page)
  // The first tap submits the code, the second answers the last question.
  const confirm = async () => {
    await app.tap('确定')
    await app.tap('确定')
  }
  await app.tap('账号注销')
  // One tap is enough here: without a code the form complains and the last question never comes.
  await app.tap('确定')
  expect(app.text()).toContain('请输入验证码')

  await app.tap('获取验证码')
  // A wrong code is refused by the server, and the form stays open for another try.
  await app.fill('请填写验证码', '1')
  await confirm()
  expect(app.text()).toContain('注销账号失败！')
  expect([app.path(), notices.loading]).toEqual([page, undefined])

  await app.control('nextCall', { path: '/user/cancelAccount.json', lost: true })
  await confirm()
  expect(app.text()).toContain('结果还不确定')

  // The code sent earlier still works after the refused and the lost attempt, so no new one is
  // requested.
  const code = codes().get('13800000001') ?? ''
  await app.fill('请填写验证码', code)
  await confirm()
  expect([app.path(), getters.getToken(), notices.loading]).toEqual(['/pages/login/account', '', undefined])
})

test('second thoughts close the cancellation altogether', async () => {
  const app = await openApp(page)
  await app.tap('账号注销')
  await app.fill('请填写验证码', '1')
  await app.tap('确定')
  // Declining the last question has to close the form beneath it too, and nothing may have been
  // sent.
  await app.tap('取消')
  await app.pass(300)
  expect(document.querySelector('[role=dialog]')).toBeNull()
  expect(app.sent('/user/cancelAccount.json')).toEqual([])
})
