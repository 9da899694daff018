/*
 * Runs the sign-in through the open app: by SMS code, by password and through a mini-program host,
 * and again after a session has expired. Tests that begin as a guest open the app with `phone:
 * null`; the others begin with a user whose session then expires. They check the requests sent,
 * the page reached, and what is left in the form, the store and the storage. `signInAs` lets 1500
 * ms pass, because the app leaves the sign-in page only after a delay.
 */
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { ask, openPage, pressBack, replacePage } from '@/host'
import { notices } from '@/host/feedback'
import { miniProgram } from '@/platform/miniProgram'
import { openOverlays } from '@/platform/overlay'
import { store, stored } from '@/platform/storage'
import { clearSession, commit, getters, tokenExpired } from '@/session'
import { alterReplies } from '@/testing/alterReplies'
import { enterPassword } from '@/testing/enterPassword'
import { type App, openApp } from '@/testing/openApp'
import { codes } from '../../../../sandbox/subjects/common/people/accounts'

const phone = '13800000001'
const signInPage = '/pages/login/account'

// `miniProgram` is one object shared by all tests, so a host that one of them switches on would
// otherwise still be present in the next.
afterEach(() => {
  miniProgram.present = false
  vi.restoreAllMocks()
})

test('an SMS code signs in, once the agreement is accepted, and the home tab follows', async () => {
  const app = await openApp(signInPage, { phone: null })
  await app.fill('请输入手机号', '+86 138 0000 0001')
  await app.tap('获取验证码')
  // The code is looked up under the bare eleven digits, so it is found only if the country code
  // and the spaces were dropped before sending.
  const code = codes().get(phone) ?? ''
  await app.fill('请输入验证码', code)

  await app.tap('登录')
  expect(app.text()).toContain('需勾选同意后方可登录')
  expect(app.sent('/user/phoneLogin.json')).toEqual([])

  await app.tap('我已阅读并同意')
  await app.tap('登录')
  // A second tap must not send a second request: the list below has exactly one entry.
  await app.tap('登录')
  expect(app.sent('/user/phoneLogin.json')).toEqual([
    expect.objectContaining({ phone, checkCode: code, type: 'app', deviceType: '1' }),
  ])
  expect(getters.getUserInfo().phone).toBe(phone)
  // The page is still there after 1400 ms and gone after 1600, which leaves time to read the
  // notice of success.
  await app.pass(1400)
  expect(app.path()).toBe(signInPage)
  await app.pass(200)
  expect(app.path()).toBe('/pages/index/workbench')
  expect(notices.loading).toBeUndefined()
})

test('a wrong password leaves everything as typed, and only its digest is sent', async () => {
  const app = await openApp(signInPage, { phone: null })
  await enterPassword(app, phone, 'wrong')
  expect(app.text()).toContain('账号或密码错误')
  expect(notices.loading).toBeUndefined()
  expect(app.sent('/user/login.json')[0]?.pwd).toMatch(/^[0-9a-f]{16}$/)

  // Names that merely contain digits must be sent as typed, even one that ends in a whole phone
  // number. Only text that begins with the number is cut down to it: `13800000001 叶知秋` is sent as
  // `13800000001`. The first entry expected below comes from the attempt with the wrong password.
  const names = ['yezhiqiu@orvessa.cn', '19851012@163.com', '王店长 13800000001']
  for (const name of [...names, `${phone} 叶知秋`]) {
    await app.fill('请输入手机号', name)
    await app.tap('登录')
  }
  expect(app.sent('/user/login.json').map(({ loginName }) => loginName)).toEqual([phone, ...names, phone])

  // As an iPhone copies it from its contacts, with the space that keyboards add.
  await app.fill('请输入手机号', '\u202d+86 138 0000 0001\u202c ')
  await app.fill('请输入密码', 'orvessa')
  await app.tap('登录')
  await app.pass(1500)
  expect(app.path()).toBe('/pages/index/workbench')
})

test('a server that sends its states as text signs in too', async () => {
  const app = await openApp(signInPage, { phone: null })
  alterReplies('"state":200', '"state":"200"')
  await enterPassword(app, phone)
  expect(getters.getUserInfo().phone).toBe(phone)
})

test('the other way to sign in keeps the number and the running countdown; the back key does nothing', async () => {
  const app = await openApp(signInPage, { phone: null })
  await app.fill('请输入手机号', phone)
  await app.tap('获取验证码')
  // Three seconds here and two on the password form make five: a countdown from 60 shows 55 only
  // if it went on while it was out of sight.
  await app.pass(3000)
  await app.tap('密码登录')
  await app.pass(2000)
  await app.tap('短信登录')
  expect(app.text()).toContain('55')
  await app.back()
  expect(app.path()).toBe(signInPage)
})

test('a mini-program host signs in with the granted number, back on the page that asked for it', async () => {
  miniProgram.present = true
  vi.spyOn(miniProgram, 'phoneGrant').mockResolvedValue(phone)
  vi.spyOn(miniProgram, 'loginCode').mockResolvedValue('open-101')
  const app = await openApp('/pages/null/main', { phone: null })
  // Form data that is not JSON must not keep the sign-in from returning to the page that asked.
  openPage('/pages/login/main', { formPageData: '{not json' })
  await app.settle()

  // Only the next call is refused. The page has to stay open without a token, so that the second
  // tap can succeed.
  await app.control('nextCall', { path: '/user/wechatLogin.json', state: 402, msg: '登录失败' })
  await app.tap('手机号快捷登录')
  expect([app.path(), getters.getToken()]).toEqual(['/pages/login/main', ''])

  await app.tap('手机号快捷登录')
  expect([app.path(), getters.getUserInfo().phone]).toEqual(['/pages/null/main', phone])
})

async function signInAs(app: App, next: string) {
  await enterPassword(app, next)
  await app.pass(1500)
}

describe('after a session has expired in a form', () => {
  const form = '/subShopPages/pages/customerInfor/addCustomer'

  // Leaves a half-filled form under the sign-in page, with data of the first user in both the
  // store and the storage. The session expires on the server alone, so the app learns of it from
  // the request that the button sends; one dialog, not several, must tell the user.
  async function expired() {
    const app = await openApp('/pages/index/manage')
    await app.open(form)
    await app.fill('输入客户名称', '沈知遥')
    await app.fill('输入手机号码', '13900012177')
    commit('setGoodsIno', 'of the first user')
    store('cart', 'of the first user')
    await app.control('expireSession', { phone })
    await app.tap('确认')
    expect(document.querySelectorAll('[role=dialog]')).toHaveLength(1)
    await app.tap('确定')
    return app
  }

  test('the same user goes on with what was typed', async () => {
    const app = await expired()
    await signInAs(app, phone)
    expect([app.path(), app.value('输入客户名称')]).toEqual([form, '沈知遥'])
    await app.tap('确认')
    expect(app.text()).toContain('新增成功')
  })

  test.each([
    ['the same user', phone, '/packagesC/addressList/main'],
    ['nobody else', '13800000002', '/pages/index/workbench'],
  ])('what the page was about to open waits for %s', async (_, next, path) => {
    const app = await expired()
    // The form asks to be replaced while the sign-in lies over it. The sign-in must stay on top,
    // and the new page may appear only once the same user is back.
    replacePage('/packagesC/addressList/main')
    await app.settle()
    expect(app.path()).toBe('/pages/login/account')
    await app.tap('《隐私政策》')
    await app.back()
    await signInAs(app, next)
    expect(app.path()).toBe(path)
    await app.back()
    // For the same user the address list took the place of the form, so the page below is the one
    // that opened the form. Another user is on a home tab, where a step back changes nothing.
    expect(app.path()).toBe(next === phone ? '/pages/index/manage' : path)
  })

  test.each(['at once', 'after a restart'])(
    'another who signs in %s starts at home, and finds nothing of the first',
    async when => {
      const app = await expired()
      // A restart takes the first user's open pages away, but what was stored has to be gone for
      // the next user all the same.
      if (when === 'after a restart') {
        await app.reload()
        await app.open('/pages/index/workbench')
        await app.tap('确定')
      }
      await signInAs(app, '13800000002')
      expect([app.path(), stored('cart'), getters.getGoodsInfo()]).toEqual([
        '/pages/index/workbench',
        '',
        null,
      ])
    },
  )
})

test('a guest who signs in stays with the goods, whoever’s session has expired on this phone before', async () => {
  const app = await openApp('/pages/index/workbench')
  void tokenExpired()
  await app.settle()
  await app.tap('确定')
  await app.reload()
  await app.open('/packagesC/conversionDetail/main', { id: 501 })
  await app.open('/pages/login/main')
  // The way back is counted from the landing page. With the phone form above it, two pages are
  // closed, which ends on the goods.
  await app.tap('手机登录 / 注册')
  await signInAs(app, '13800000021')
  expect([app.path(), app.query()]).toEqual(['/packagesC/conversionDetail/main', { id: '501' }])
})

test('what an expired session kept from loading has loaded when its user is back, also beneath a newer page', async () => {
  const app = await openApp('/pages/index/manage')
  await app.control('expireSession', { phone })
  await app.open('/subShopPages/pages/expandChannels/index')
  await app.tap('确定')
  // This page ends up over the one that failed to load. After the sign-in it is on top, yet the
  // failed one below must have been read again too.
  await app.open('/pages/null/main')
  await signInAs(app, phone)
  expect(app.path()).toBe('/pages/null/main')
  await app.back()
  expect([app.path(), app.has('没有加载成功')]).toEqual(['/subShopPages/pages/expandChannels/index', false])
})

test('a jump over several pages at once ends at the sign-in of an expired session', async () => {
  const app = await openApp('/pages/index/manage')
  void tokenExpired()
  await app.settle()
  await app.tapAll('确定', '《隐私政策》')
  // Two steps back from the policy would pass the sign-in and reach the page of the expired
  // session.
  pressBack(2)
  expect(app.path()).toBe(signInPage)
})

test('where nothing can be stored, the session and what pages keep last as long as the app is open', async () => {
  const app = await openApp(signInPage, { phone: null })
  const refuse = () => {
    throw new DOMException('denied', 'SecurityError')
  }
  const denied = { getItem: refuse, setItem: refuse, removeItem: refuse, clear() {} }
  vi.stubGlobal('localStorage', denied)
  vi.stubGlobal('sessionStorage', denied)
  // The real storage has to be back before the session is cleared, or clearing would run against
  // the one that refuses.
  onTestFinished(() => {
    vi.unstubAllGlobals()
    clearSession()
  })
  await signInAs(app, phone)
  expect([app.path(), getters.getUserInfo().phone]).toEqual(['/pages/index/workbench', phone])
  store('cart', 'kept')
  expect(stored('cart')).toBe('kept')
})

test('a page that starts afresh whenever it is opened keeps what was typed through an expired session', async () => {
  const app = await openApp('/packagesG/cashOut/main', { phone: '13800000021' })
  await app.fill('提现金额', '50')
  void tokenExpired()
  await app.settle()
  await app.tap('确定')
  // Coming back to the page must not count as opening it, which would empty the field.
  await signInAs(app, '13800000021')
  expect(app.value('提现金额')).toBe('50')
})

test('what a page would do next, and what lay over it, does not come over the sign-in', async () => {
  const before = () => store('giveMoneyVoucherFlag', '1')
  const app = await openApp('/packagesC/conversionDetail/main?id=502', { phone: '13800000021', before })
  await app.control('nextCall', { path: '/order/payPointOrder.json', state: 401 })
  await app.tapAll('立即购买', '确认', '支付')
  void ask({ text: '还要别的吗？' })
  await app.tap('确定', 0)
  // Gives whatever the page had planned time to happen; neither a page nor a dialog may then lie
  // over the sign-in.
  await app.pass(3000)
  expect([app.path(), openOverlays()]).toEqual(['/pages/login/account', 0])
  await signInAs(app, '13800000021')
  await app.pass(1000)
  expect(app.path()).toBe('/packagesC/exchangeOrderDetail/main')
})
