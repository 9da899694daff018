/*
 * Opens the home in a test app with a chosen phone position and altered replies, then checks which
 * mall becomes current, how the widgets grow and when the advert shows. Expectations read the
 * page's text, the calls sent and what lies in storage or the session. Positions and replies that
 * the first load is to meet have to be set in before. Time moves by pass, so its milliseconds have
 * to fit the delays in useHome and the limit on locating.
 */
import { expect, test, vi } from 'vitest'
import type { SignIn } from '@/backend/records/common/accounts'
import { store, stored } from '@/platform/storage'
import testVendor from '@/platform/testVendor'
import { getters, signedIn, storeSignIn } from '@/session'
import { control, openApp } from '@/testing/openApp'

const home = '/pages/index/main'
const mallsCall = '/framework/getHomePageMarketList.json'
const definitionCall = '/framework/getFramework.json'
const advertCall = '/index/getPlayScreenIndexImgList.json'

const widgetCount = () => document.querySelectorAll('.widget').length

test.each([
  ['without a position, the flagship', '', '广州市-木棉天地', 62],
  ['the nearest of the city', '莲塘万家', '深圳市-莲塘万家', 82],
])('the current mall is, %s', async (_, place, bar, id) => {
  // The empty place of the first row gives no position, so settleMall stands the user at mall 62,
  // which is then its own nearest. The second row finds mall 82 from the phone's position.
  const app = await openApp(`${home}?superId=7&roleId=3`, { before: () => control('placePhone', { place }) })
  await app.pass(3000)
  expect(app.text()).toContain(bar)
  expect(app.sent(definitionCall)).toMatchObject([{ frameworkId: '10', marketId: String(id) }])
  expect(stored('hotmId')).toBe(id)
  expect(getters.getMarketId()).toBe('')
  expect(stored('shareScene')).toEqual({ superId: '7', roleId: '3' })
  expect(stored('haveRead')).toMatchObject({ value: true })

  // settleMall returns early once a location is set, so loading again asks for no second list of
  // malls.
  await app.pullDown()
  expect(app.sent(mallsCall)).toHaveLength(1)
})

test('a position whose city nobody can name has its nearest mall', async () => {
  // Coordinates without a name reach nearestIn as an empty city, which lets the malls of any city
  // through its filter.
  vi.spyOn(testVendor, 'placeAt').mockRejectedValue(new Error('no map'))
  const app = await openApp(home, { before: () => control('placePhone', { place: '莲塘万家' }) })
  vi.restoreAllMocks()
  expect(app.text()).toContain('深圳市-莲塘万家')
})

const shenzhen = { latitude: 22.56, longitude: 114.17 }

test.each([
  ['never tells its position', undefined, '广州市-木棉天地'],
  ['tells its position late, and never the name of the city', 2000, '深圳市-莲塘万家'],
])('a phone that %s holds the home for three seconds', async (_, late, bar) => {
  vi.spyOn(navigator, 'geolocation', 'get').mockReturnValue({
    getCurrentPosition(found) {
      // Without a delay neither a position nor an error is reported, so only the time limit ends
      // the wait.
      if (late) setTimeout(found, late, { coords: shenzhen })
    },
    watchPosition: () => 0,
    clearWatch() {},
  })
  // This lookup never settles, unlike the rejected one above. The coordinates that came after 2000
  // ms must still count when the wait ends.
  vi.spyOn(testVendor, 'placeAt').mockReturnValue(new Promise(() => {}))
  const app = await openApp(home)
  await app.pass(3000)
  vi.restoreAllMocks()
  expect(app.text()).toContain(bar)
})

test('without the list of malls the last mall stays, and the bar leads to the choice of one', async () => {
  const app = await openApp(home, {
    before() {
      // The refused list leaves settleMall without an answer, and it returns with 55 still in
      // storage.
      store('hotmId', 55)
      return control('nextCall', { path: mallsCall, state: 500, msg: '系统繁忙' })
    },
  })
  await app.pass(3000)
  expect(app.text()).toContain('荔湾水岸广场')
  expect(app.sent('/framework/pageFrameworkList.json')[0]).toMatchObject({ marketId: '55' })

  await app.tap('关闭')
  await control('placePhone', { place: '深圳市' })
  await app.tap('点击获取定位信息')
  expect(getters.getTab()).toMatchObject({ city: '深圳市' })
  expect([app.path(), app.query()?.for]).toEqual(['/packagesE/mallList/main', 'index'])
  // The list opens on the city just located, so the flagship in 广州市 is missing from it.
  expect([app.has('莲塘万家'), app.has('木棉天地')]).toEqual([true, false])
})

test('a first visit with a late list of malls shows the fallback until it is pulled down', async () => {
  const before = () => control('nextCall', { path: mallsCall, slow: 5000 })
  const app = await openApp(home, { before })
  await app.pass(5000)
  await app.pullDown()
  // The first load stops waiting for the list before its 5000 ms are over and asks with 54. The
  // second gets the list in time and settles on 62.
  expect(app.sent(definitionCall).map(({ marketId }) => marketId)).toEqual(['54', '62'])
})

const located = () => control('placePhone', { place: '榕江汇' })

test('the bar keeps the city of its mall while the user looks at the malls of another', async () => {
  const app = await openApp(home, { before: located })
  // Changing the city chooses no mall, so chosenFromBar stays silent and the page keeps its own.
  await app.tapAll('关闭', '点击选择门店', '广州市', '深圳市')
  expect(app.text()).toContain('莲塘万家')
  await app.back()
  await app.pullDown()
  expect(app.text()).toContain('广州市-榕江汇')
})

test('a short home fills itself by sevens, and says once that it has ended', async () => {
  const app = await openApp(home, { before: located })
  expect(widgetCount()).toBe(7)
  // useHome looks every 300 ms while the page is short, and adds seven: 14 at 300 ms. At 600 ms
  // the count becomes 21, of which slice yields the 19 there are; at 900 ms nothing is left and
  // the end is told.
  await app.pass(300)
  expect(widgetCount()).toBe(14)
  await app.pass(600)
  expect(widgetCount()).toBe(19)
  expect(app.text()).toContain('已经到底了~')
  await app.pass(2000)
  await app.reachBottom()
  expect(app.text()).not.toContain('已经到底了~')
})

test('a refused definition can be asked for again', async () => {
  const before = () => Promise.all([located(), control('nextCall', { path: definitionCall, state: 0 })])
  const app = await openApp(home, { before })
  await app.pass(1000)
  // goOn tells of the end only when a definition has loaded.
  expect(app.text()).not.toContain('已经到底了~')
  await app.tap('重试')
  expect(app.text()).toContain('领券再逛')
})

test('a new user meets the advert at each return, others only after a load', async () => {
  const app = await openApp(home, { before: located })
  await app.tap('关闭')
  await app.tap('购物车')
  await app.back()
  // This one call comes from the first load; the return from 购物车 added none.
  expect(app.sent(advertCall)).toMatchObject([{ type: '1', marketId: '54' }])

  // onEnter reads newUser when the page is entered, so storing it now is enough for the next
  // return.
  store('newUser', '1')
  await app.tap('购物车')
  await app.back()
  await app.tap('广告')
  expect(app.path()).toBe('/packagesG/lotteryIndex/main')
})

test('an advert opens once its picture is there', async () => {
  let come = () => {}
  vi.spyOn(Image.prototype, 'decode').mockReturnValue(new Promise<void>(resolve => (come = resolve)))
  const app = await openApp(home, { before: located })
  // The page is drawn while decode is still pending; the advert alone waits for it.
  expect([app.has('领券再逛'), app.has('广告')]).toEqual([true, false])
  come()
  await app.settle()
  vi.restoreAllMocks()
  expect(app.has('广告')).toBe(true)
})

test('an advert whose picture does not come makes room for the next, and the last one for the page', async () => {
  const app = await openApp(home, { before: located })
  const shown: unknown[] = []
  while (app.has('广告')) {
    const picture = document.querySelector('[aria-label=广告] img')
    shown.push(picture?.getAttribute('src'))
    picture?.dispatchEvent(new Event('error'))
    await app.settle()
  }
  // A repeated picture would not enlarge the set, so two different ones were tried before the loop
  // ran out of adverts.
  expect(new Set(shown).size).toBe(2)
})

test('a guest who signs in from a coupon comes back to the widgets of a member', async () => {
  const app = await openApp(home, { phone: null, before: located })
  await app.tap('关闭')
  expect(app.text()).not.toContain('限时秒杀')
  await app.reachBottom()
  await app.tap('领取', 0)
  await app.tap('确定')
  expect(app.path()).toBe('/pages/login/main')
  expect(app.sent('/voucher/addUserVoucher.json')).toEqual([])

  const { token, user } = await control<SignIn>('signIn', { phone: '13800000021' })
  storeSignIn(token, user)
  // Awaited because the definition loads anew under it. During that load isSigningIn keeps the
  // number of widgets as it was and holds back a second advert.
  await signedIn.emit()
  await app.back()
  expect(app.text()).toMatch(/限时秒杀.*精彩活动/s)
  expect(app.sent(advertCall)).toHaveLength(1)
})

test('what is claimed, marked or given up on other pages shows so on the home below', async () => {
  const app = await openApp(home, { phone: '13800000022', before: located })
  await app.tap('关闭')
  await app.reachBottom()
  await app.reachBottom()
  await app.tapAll('满59可用', '立即领取')
  await app.back()
  expect(app.text()).toMatch(/满59可用\S* 指定店铺可用已领/)

  const article = '跨年夜营业至凌晨一点'
  // match builds this pattern without flags, so the dot stops at a line break. The captured digit
  // is the count right behind the article's time.
  const readers = () => app.text().match(`${article}.*?09:30:00(\\d)`)?.[1]
  await app.tapAll(article, '收藏')
  await app.back()
  expect(readers()).toBe('1')
  await app.open('/packagesA/collectionGoods/main')
  await app.tapAll('热门推荐', '编辑', article, '删除')
  await app.back()
  expect(readers()).toBe('0')
})
