/*
 * Follows a guest through the app: the question that a page for users asks, the way through the
 * sign-in and back to that page, and what the back key does on pages opened alone. Most tests open
 * the app with `phone: null` or empty the session themselves, then sign in through the shared
 * `signIn` and look at the page that is left on top.
 */
import { expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { pressBack } from '@/host'
import { openOverlays } from '@/platform/overlay'
import { getters, isSignedIn, signedIn } from '@/session'
import { resetStore } from '@/session/store'
import { enterPassword } from '@/testing/enterPassword'
import { openApp } from '@/testing/openApp'
import { showPage } from '@/testing/showPage'

const question = '该功能需要授权登录，确认去授权吗？'
const forUsers = '/packagesD/phone/main'

/**
 * Starts on the landing page. The sign-in page stays for a moment after its success, so time has
 * to pass before a test can look at the page behind it.
 */
async function signIn(app: Awaited<ReturnType<typeof openApp>>, phone = '13800000021') {
  await app.tap('手机登录 / 注册')
  await enterPassword(app, phone)
  await app.pass(1500)
}

test('a page for users asks a guest once, keeps a button, and opens after the sign-in', async () => {
  const app = await openApp(`${forUsers}?id=7`, { phone: null })
  expect(app.text()).toContain(question)
  await app.tap('再想想')
  await app.tap('去登录')
  await app.tap('手机登录 / 注册')
  await app.tap('暂不登录')
  expect(app.path()).toBe(forUsers)
  expect(app.text()).not.toContain(question)
  // Declining leads back to the page, but its content stays hidden; only the button to sign in is
  // there.
  expect(app.has('绑定手机号码')).toBe(false)

  await app.tap('去登录')
  await signIn(app)
  expect([app.path(), app.query()]).toEqual([forUsers, { id: '7' }])
  expect(app.has('绑定手机号码')).toBe(true)
})

test.each([
  ['/packagesC/exchangeOrderDetail/main?id=2001', '13800000021', '明前龙井'],
  ['/subShopPages/pages/index/index', '13800000013', '听雨楼·江南菜'],
])('a guest who opens %s is led through the sign-in to it', async (link, phone, content) => {
  const app = await openApp(link, { phone: null })
  await app.pass(3000)
  await app.tap('确定')
  await signIn(app, phone)
  expect(app.text()).toContain(content)
})

test('a page whose action asked for the sign-in hears of it', async () => {
  const heard = vi.fn()
  const app = await showPage(
    defineComponent(() => {
      signedIn.on(heard)
      return () => h('button', { onClick: isSignedIn }, '收藏')
    }),
  )
  // Makes a guest of the user while the page stays open. Both steps are needed: the session lives
  // in the storage and in the store.
  localStorage.clear()
  resetStore()
  await app.tap('收藏')
  await app.tap('确定')
  await signIn(app)
  expect(app.has('收藏')).toBe(true)
  expect(heard).toHaveBeenCalledOnce()
})

test.each([
  ['/packagesC/conversionDetail/main?id=501', '/pages/index/main'],
  ['/subShopPages/pages/balance/index', '/pages/index/workbench'],
])('back from %s, opened alone, leads to %s', async (address, home) => {
  const app = await openApp(address)
  await app.back()
  expect(app.path()).toBe(home)
})

test('the phone’s back key leaves the app on either home, and nowhere else', async () => {
  const app = await openApp('/pages/index/main')
  // Closes what the home page has opened over itself, one layer for each step back; otherwise the
  // key press below would close a layer and not show whether the app is left.
  for (let popups = openOverlays(); popups > 0; popups--) await app.back()
  expect([pressBack(), app.path()]).toEqual([false, '/pages/index/main'])
  await app.open('/packagesC/conversionDetail/main?id=501')
  // The first press goes from the goods to the home page and is handled; the second finds nothing
  // to go back to, and false lets the phone leave the app.
  expect([pressBack(), pressBack()]).toEqual([true, false])
})

test('the id that shared paths carry outlives a restart', async () => {
  await openApp(forUsers)
  // Drops only what is in memory, so the id has to come back from the storage.
  resetStore()
  expect(getters.getUserId()).toBe(101)
})
