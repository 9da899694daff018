/*
 * Drives the phone binding page as user 123, whose session is stored before the app opens. `bind`
 * fills in the form with the code that the test server gives for the number, and the tests then
 * check which page follows and whether the one below has read its data again.
 */
import { expect, test } from 'vitest'
import type { SignIn } from '@/backend/records/common/accounts'
import { queryText } from '@/host'
import { storeSignIn } from '@/session'
import { control, openApp } from '@/testing/openApp'

const binding = '/packagesD/phone/main'
const phone = '13900000009'

async function before() {
  const { token, user } = await control<SignIn>('signIn', { userId: 123 })
  storeSignIn(token, user)
}

async function bind(app: Awaited<ReturnType<typeof openApp<void>>>) {
  await app.tap('绑定手机号码')
  await app.fill('请输入手机号', phone)
  await app.tap('获取验证码')
  await app.fill('验证码', (await app.control<{ code: string }>('smsCode', { phone })).code)
}

// An empty `location` gives way to `lonAndLat`, and ids arrive as text. Form data that can't be
// parsed must still end on the home page.
test.each([
  [
    { id: 301, marketId: 1, location: '', lonAndLat: '120,30' },
    '/packagesB/diningroom-take/main',
    { id: '301', marketId: '1', location: '120,30' },
  ],
  ['{broken', '/pages/index/main', {}],
])('opened alone with %j, the binding leads to %s', async (formPageData, path, query) => {
  const app = await openApp(`${binding}?${queryText({ formPageData })}`, { phone: null, before })
  await bind(app)
  expect([app.path(), app.query()]).toEqual([path, query])
})

test('the page below reads again after the binding', async () => {
  const app = await openApp('/packagesA/rechargeRecord/main', { phone: null, before })
  await app.open(binding)
  // The balance changes after the page below has loaded, so the new amount shows only if that page
  // reads again.
  await app.control('setWallet', { userId: 123, balance: 277 })
  await bind(app)
  expect(app.text()).toContain('77.00元')
})
