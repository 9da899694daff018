/*
 * Drives the mall guide, the floor guide and the shop details through a simulated app, checking
 * both what is on the screen and which page is on top. Several tests delay an answer and then let
 * time pass with `app.pass`, so that it arrives after the user has moved on; the order of
 * delaying, acting and passing time is what they are about.
 */
import { expect, test, vi } from 'vitest'
import { stored } from '@/platform/storage'
import { commit, getters } from '@/session'
import { control, openApp } from '@/testing/openApp'

const shopList = '/shop/getShopList.json'

async function openGuide(query: string) {
  // The session's mall is 62 while the links name another one, so a page that ignored its query
  // would show the wrong mall.
  const app = await openApp(`/packagesB/liveList/main?${query}`, { before: () => commit('setMarketId', 62) })
  await app.tap('关闭')
  return app
}

test('a link shows its own mall, and further pages belong to their tab', async () => {
  const app = await openGuide('id=54')
  expect(app.text()).toContain('榕江汇')
  // The next page of the "all shops" tab is held back for 500 ms, so it arrives when another tab
  // is already chosen. Its rows must not be added there.
  await app.control('nextCall', { path: shopList, late: 500 })
  await app.reachBottom()
  await app.tap('亲子娱乐')
  await app.pass(500)
  expect([app.has('小象乐园'), app.has('毛球宠物')]).toEqual([true, false])

  await app.tap('活动')
  expect(app.has('周末手作市集')).toBe(true)
  await app.pullDown()
  // Pulling down on the activities tab returns to the shop tab chosen last, here 亲子娱乐, and not to
  // 全部.
  expect([app.has('周末手作市集'), app.has('跃动游戏厅')]).toEqual([false, true])
})

test('an answer without shop tags leads home, but not from a page that was opened since', async () => {
  const app = await openGuide('id=54')
  // The fetch in place is kept, so that all requests except the one for shop tags are still
  // answered as usual.
  const ask = fetch
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    if (!String(request[0]).includes('getShopFlagList')) return ask(...request)
    await new Promise(resolve => setTimeout(resolve, 500))
    // The reply succeeds but has no `shopFlagList`, which is the case that sends the user home.
    return new Response('{"state":200,"data":{}}')
  })
  await app.pullDown()
  await app.tap('楼层指引')
  await app.pass(500)
  // The answer came while the floor guide was on top, so there is no relaunch. Below, the guide
  // itself is on top when the answer comes, and the relaunch happens.
  expect(app.path()).toBe('/packagesB/floorGuidelines/main')
  await app.back()
  await app.pullDown()
  await app.pass(500)
  expect([app.path(), app.has('数据异常,请重试')]).toEqual(['/pages/index/main', true])
})

test('parking opens where the mall has a car park, and a mall without activities has no such tab', async () => {
  const app = await openGuide('id=54&carParkID=7')
  await app.tap('停车缴费')
  // The guide's `id` is handed on under the name `hotmId`.
  expect([app.path(), app.query()]).toEqual(['/packagesA/parkPay/main', { hotmId: '54', carParkID: '7' }])

  const newMall = await openGuide('id=83')
  await newMall.tap('停车缴费')
  expect([newMall.has('该商场没有对应的停车场'), newMall.has('活动')]).toEqual([true, false])
})

test("the floor guide's header and floors follow a newly chosen mall, but not a visit to the list", async () => {
  const app = await openApp('/packagesB/floorGuidelines/main?nowId=54')
  await app.tap('更多')
  await app.back()
  // Going to the list and back without choosing leaves the header as it was.
  expect(app.has('榕江汇')).toBe(true)

  await app.tapAll('更多', '广州市', '深圳市', '深圳市')
  await app.back()
  await app.tap('梧桐谷')
  // The choice also reaches storage and the session's city, not only this page.
  expect([stored('hotmId'), stored('prevPage'), getters.getCityName()]).toEqual([83, '', '深圳市'])
  expect([app.has('梧桐谷'), app.has('榕江汇'), app.has('F4')]).toEqual([true, false, false])
  await app.tap('F1')
  await app.tap('半盏咖啡')
  expect(app.query()).toEqual({ sId: '18302' })
})

test('a shop hands out its coupon, a restaurant makes way for its menu, and an unknown shop turns back', async () => {
  const details = '/packagesB/shopDetails/main'
  const app = await openApp(`${details}?sId=15401`)
  expect([app.has('满50减5'), app.has('找美食')]).toEqual([true, false])
  await app.tap('领取')
  expect(app.has('已领')).toBe(true)

  await app.open(details, { sId: 301 })
  await app.tap('找美食')
  // The shop's `sId` becomes the menu's `id`, with the mall added.
  expect(app.query()).toEqual({ id: '301', marketId: '1' })
  await app.back()
  await app.open(details, { sId: 9 })
  expect(app.has('店铺不存在')).toBe(true)
  await app.pass(2000)
  // The menu took the place of restaurant 301's page, so going back from it led to shop 15401. The
  // page of unknown shop 9 closes itself within two seconds and lands there too.
  expect(app.query()).toEqual({ sId: '15401' })
})

test('a mall that does not come is asked for once, with all that its page shows', async () => {
  const before = () => control('nextCall', { path: '/market/getMarket.json', state: 500, msg: '系统繁忙' })
  const app = await openApp('/packagesB/liveList/main?id=54', { before })
  // Several parts of the page depend on the mall, yet only one retry may be offered.
  expect(app.text().match(/重试/g)).toHaveLength(1)
  await app.tap('重试')
  // One tap brings both the mall's name and its shops. The `s` flag lets the dot match across line
  // breaks.
  expect(app.text()).toMatch(/榕江汇.*榕树头茶楼/s)
})
