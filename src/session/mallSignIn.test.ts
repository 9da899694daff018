/*
 * Checks silent sign-in and consent to messages through the opened app, with the methods of
 * `miniProgram` replaced where a host has to answer. The outcome is read from what the caller
 * gets, what was sent to the server, and what the user sees.
 */
import { expect, test, vi } from 'vitest'
import { miniProgram } from '@/platform/miniProgram'
import { stored } from '@/platform/storage'
import { openApp } from '@/testing/openApp'
import { userAutoLogin } from './mallSignIn'
import { getShareScene } from './sharing'
import { getters } from './store'
import { $requestSubscribeMessage } from './subscriptions'

const start = '/pages/null/main'

test('where nobody can be signed in silently, the user is shown the way and the caller hears false', async () => {
  const app = await openApp(start, { phone: null })
  // Not awaited yet: the answer comes only after the tap on the dialog below.
  const signedIn = userAutoLogin()
  await app.settle()
  expect(app.text()).not.toContain('小程序')
  await app.tap('确定')
  expect([await signedIn, app.path()]).toEqual([false, '/pages/login/main'])
})

test('a host that vouches for its user signs them in, and the server hears who shared the page', async () => {
  const app = await openApp(start, { phone: null })
  vi.spyOn(miniProgram, 'permission').mockResolvedValue(true)
  vi.spyOn(miniProgram, 'loginCode').mockResolvedValue('open-101')
  getShareScene({ superId: '7', roleId: '3' })
  // A later share does not replace the first: the request carries superId 7 and roleId 3.
  getShareScene({ superId: '8' })
  expect(await userAutoLogin()).toBe(true)
  expect(app.sent('/user/wechatLogin.json')).toEqual([{ code: 'open-101', superId: '7', roleId: '3' }])
  // The stored scene is empty again after the sign-in, so it is not left for a later one.
  expect([getters.getUserInfo().phone, stored('shareScene')]).toEqual(['13800000001', ''])
})

test('consent to messages is asked for one to three kinds, and a problem is named', async () => {
  const app = await openApp(start)
  const subscribe = vi.spyOn(miniProgram, 'subscribe').mockResolvedValue({ errCode: '20004' })
  // No ids and four ids lie just outside the accepted range; both end without a call to the host.
  for (const ids of [[], ['1', '2', '3', '4']]) expect(await $requestSubscribeMessage(ids)).toBeUndefined()
  expect(subscribe).not.toHaveBeenCalled()
  expect(await $requestSubscribeMessage(['1'])).toEqual({ errCode: '20004' })
  expect(app.text()).toContain('您暂无开启订阅功能授权,请授权后再试')
})
