/*
 * Opens the help page in its two forms, chosen by `remarks`, and checks how its answers unfold.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

test.each([
  ['?remarks=1', /帮助中心.*怎样获得积分.*换了手机号/s],
  ['?remarks=0', /常见问题.*怎样缴停车费.*查不到我的车/s],
])('the help centre at %s has its own title and questions, the oldest first', async (query, text) => {
  const app = await openApp(`/packagesD/helpCenter/main${query}`, { phone: null })
  expect(app.text()).toMatch(text)
})

test('exactly one answer shows after the first tap', async () => {
  const app = await openApp('/packagesD/helpCenter/main?remarks=1')
  const shown = () => ['每日签到、邀请好友', '余额不可提现'].map(app.has)
  expect(shown()).toEqual([false, false])
  // Opening the points answer closes the one about the balance, and the repeated tap leaves it
  // open; a plain toggle would have hidden it.
  await app.tapAll('余额可以提现吗？', '怎样获得积分？', '怎样获得积分？')
  expect(shown()).toEqual([true, false])
})
