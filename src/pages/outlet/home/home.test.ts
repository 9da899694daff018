/*
 * Opens the home tab of an outlet in a test app and checks what it shows, where its taps lead and
 * which calls it sends. The phone number chooses the account and with it the kind of outlet;
 * `phone: null` starts without a session. Faults and delays are planted with `nextCall` ahead of
 * the call they are meant for, and `pass` moves the time on, so the moment of planting and the
 * waits decide what a test proves.
 */
import { expect, test } from 'vitest'
import type { SignIn } from '@/backend/records/common/accounts'
import { storeSignIn } from '@/session'
import { control, openApp } from '@/testing/openApp'

/**
 * Each text is looked for in the text of the whole page, so it has to be one that no other block
 * shows.
 */
const blocks = {
  delivery: '配送订单（向下游发货）',
  firstPack: 'Orvessa臻享礼包',
  unlocked: '已解锁:',
  balance: '补贴金（仅限主品下单使用）',
  rebate: '年度返利：',
  support: '营销支持',
  subsidies: '补贴费用',
  dealerSubsidies: '随货补贴',
  expansion: '拓展奖励',
}

test.each([
  ['13800000001', 'delivery firstPack unlocked balance rebate support subsidies expansion'],
  ['13800000005', 'unlocked support subsidies'],
  ['13800000006', 'delivery firstPack unlocked balance rebate support dealerSubsidies'],
  ['13800000007', 'delivery balance expansion firstPack'],
])('an outlet sees the blocks of its kind: %s', async (phone, seen) => {
  const app = await openApp('', { phone })
  const shown = Object.entries(blocks).filter(([, text]) => app.text().includes(text))
  // Both lists are sorted and compared whole, so a block too many fails as surely as a missing
  // one.
  expect(shown.map(([name]) => name).sort()).toEqual(seen.split(' ').sort())
})

test('a counter opens its list', async () => {
  const app = await openApp()
  await app.tap('待发货', 0)
  expect([app.path(), app.query()]).toEqual(['/subShopPages/pages/purchaseOrder/orderList', { status: '1' }])
  await app.back()
  await app.tap('已完成', 1)
  expect(app.query()).toEqual({ shopId: '201', status: '4', navs: '3', channel: 'ps' })
  await app.back()
  await app.tap('全部', 2)
  expect(app.query()).toEqual({ shopId: '201', status: '', navs: '3' })
})

test.each(['13800000001', '13800000004', '13800000005', '13800000006'])(
  'every counter and row of %s leads to a page that loads',
  async phone => {
    const app = await openApp('', { phone })
    const ways = document.querySelectorAll<HTMLElement>('.cells button, .programme .arrow > :first-child')
    // Without this, a selector that finds nothing would let the loop pass without one click.
    expect(ways.length).toBeGreaterThan(8)
    for (const way of ways) {
      await app.pass(1)
      way.click()
      await app.settle()
      // Still being on the home tab means that the click led nowhere; the text means that a page
      // opened but its data did not come.
      const fails = app.path() === '/pages/index/workbench' || app.has('没有加载成功')
      expect(fails, way.textContent ?? '').toBe(false)
      await app.back()
    }
  },
)

test('a question mark opens its tip alone, and the row around it the page', async () => {
  const app = await openApp('', { phone: '13800000005' })
  await app.tap('装修补贴说明')
  expect(app.text()).toContain('以“现金”形式结算')
  expect(app.path()).toBe('/pages/index/workbench')
  await app.tap('确定')
  expect(app.text()).not.toContain('形式结算')
  await app.tap('装修补贴')
  expect([app.path(), app.query()]).toEqual(['/subShopPages/pages/subsidyRecord/index', { type: '2' }])
})

test('an application brings what is left of each quota', async () => {
  const app = await openApp()
  await app.tap('去申请')
  expect(JSON.parse(app.query()?.data ?? '')).toEqual([
    { type: 1, quota: 1 },
    { type: 2, quota: 5 },
  ])
})

test('a refused call leaves the figures as they were', async () => {
  const app = await openApp()
  const before = app.text()
  // Planted only once the app has opened, the refusals meet the reading that the pull sets off,
  // not the first one.
  for (const path of ['/market/getMarketTask.json', '/market/getMarket.json', '/userMsg/getUserMsgNum.json'])
    await app.control('nextCall', { path, state: 402, msg: '系统维护中' })
  await app.pullDown()
  expect(app.text()).toContain('系统维护中')
  // The message has to be gone first, because the whole text of the page is compared.
  await app.pass(2000)
  expect(app.text()).toBe(before)
})

test('no block shows before the kind of outlet is known, and no figure before its answer', async () => {
  const app = await openApp('', {
    phone: '13800000005',
    async before() {
      // The kind of outlet comes after 2 seconds and the figures after 4, so the check in between
      // must find blocks without figures.
      await control('nextCall', { path: '/market/getMarket.json', slow: 2000 })
      await control('nextCall', { path: '/market/getMarketTask.json', slow: 4000 })
    },
  })
  expect(app.text()).not.toContain('订单')
  await app.pass(2000)
  expect([app.has('总部政策'), app.has('完成量')]).toEqual([true, false])
  await app.pass(2000)
  expect(app.text()).toContain('任务数量:5万元')
})

test('one retry brings all that was lost', async () => {
  const paths = ['/market/getMarket.json', '/marketingSupport/selectMarketingSupport.json']
  const before = () => Promise.all(paths.map(path => control('nextCall', { path, lost: true })))
  const app = await openApp('', { before })
  await app.tap('重试')
  expect([app.has('红色旅行'), app.has('没有加载成功')]).toEqual([true, false])
  expect(app.sent('/market/getMarketTask.json')).toHaveLength(1)
})

test('a user without an outlet finds the header, the way to the personal centre, and no error', async () => {
  const app = await openApp('', { phone: '13800000021' })
  // `map` calls `has` without its object and adds an index, so `has` must depend on neither.
  expect(['扫码', '总部政策', '没有加载成功'].map(app.has)).toEqual([true, true, false])
  expect(document.querySelector('img[alt=个人中心]')?.getAttribute('src')).toContain('z-logo')
})

test('without a session only the expiry dialog comes, and who closes it still finds the sign-in', async () => {
  const app = await openApp('', { phone: null })
  expect(app.text()).toContain('登录已过期')
  expect(app.sent('/market/getMarket.json')).toEqual([])
  // Going back closes the dialog. The retry has to bring it up again, or there would be no 确定 to
  // tap.
  await app.back()
  await app.tap('重试')
  await app.tap('确定')
  expect(app.path()).toBe('/pages/login/account')
})

test('a guest who has signed in elsewhere finds the shop on the home tab', async () => {
  const app = await openApp('', { phone: null })
  await app.back()
  await app.open('/pages/find/main')
  const { token, user } = await control<SignIn>('signIn', { phone: '13800000001' })
  // The session is stored directly, without the sign-in page, so the home tab has to notice it by
  // itself on the way back.
  storeSignIn(token, user)
  await app.back()
  expect(app.text()).toContain(blocks.delivery)
  expect(app.text()).not.toContain('请先登录')
})

test.each([
  ['https://a.cn/c?logisticsCode=X1&a=b', '/subShopPages/pages/traceability/index', { logisticsCode: 'X1' }],
  ['https://a.cn/?x=1&y=%25', '/subShopPages/pages/index/readWebView', { url: 'https://a.cn/?x=1&y=%25' }],
])('the scanned address %s opens its page', async (text, path, query) => {
  const app = await openApp()
  await app.tap('扫码')
  await app.scan(text)
  // `%25` has to arrive as it was scanned: decoded once too often, it would be a bare `%`.
  expect([app.path(), app.query()]).toEqual([path, query])
})

test.each(['ABC123', 'javascript:alert(1)//http://a.cn'])('the scanned text %s is shown', async text => {
  const app = await openApp()
  await app.tap('扫码')
  await app.scan(text)
  expect(app.path()).toBe('/pages/index/workbench')
  expect(app.text()).toContain(text)
})

test('an impatient second tap opens no second scanner', async () => {
  const app = await openApp()
  await app.pass(1)
  const button = document.querySelector<HTMLElement>('[aria-label=扫码]')
  button?.click()
  // Both clicks fall before anything has settled. One scan answers one scanner, so a second would
  // still be in the document at the end.
  button?.click()
  await app.settle()
  await app.scan('ABC123')
  expect(document.querySelector('.scanner')).toBeNull()
})
