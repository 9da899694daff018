/*
 * Opens the pages that list a widget's full content in the test app, and checks their text, the
 * requests they send and where a tap leads. Addresses are built from the widget's id in framework
 * 11, so a list belongs to one definition of that page.
 */
import { expect, test } from 'vitest'
import { commit, getters } from '@/session'
import { openApp } from '@/testing/openApp'
import { widgetId } from '../../../../sandbox/subjects/mall/pageBuilder/definitions'

const mallPage = '/packagesE/market/main?frameworkId=11&marketId=54'
const listOf = (page: string, kind: string) => `/packagesE/${page}/main?id=${widgetId(11, kind)}&marketId=54`

test("coupons page on under the widget's title, and a claimed one changes in place", async () => {
  const app = await openApp(() => listOf('moreCoupon', 'voucher'), { phone: '13800000022' })
  await app.reachBottom()
  await app.reachBottom()
  // The bottom is reached twice, yet two pages are all that is asked for: the first came with the
  // opening, and after the second there is no more to read.
  expect(app.sent('/framework/pageFrameworkList.json').map(({ curPage }) => curPage)).toEqual(['1', '2'])
  expect(app.has('没有更多数据')).toBe(true)

  await app.tap('领取', 2)
  expect(app.text()).toMatch(/全场通用满150减15.*?已领取\s*已领71\.71%/s)
  await app.tap('查看', 0)
  expect(app.text()).toContain('不兑现，不找零')
})

test.each([
  ['moreCoupon', 'voucher'],
  ['moreMallList', 'mall'],
  ['moreParkList', 'park'],
  ['mallList', 'mall'],
])('%s of a changed widget says so, goes back, and has the page below rebuilt', async (page, kind) => {
  const app = await openApp(mallPage)
  // Built before the definition changes, so that it names the widget as it was and the page has to
  // notice the difference.
  const address = listOf(page, kind)
  await app.control('changeDefinition', { frameworkId: 11, notice: '今日提前闭店' })
  await app.open(address)
  expect(app.has('页面已更新，请返回上一页刷新')).toBe(true)
  // Nothing is tapped: the page goes back by itself within this time, and the query is then that
  // of the mall's page below.
  await app.pass(2000)
  expect([app.query(), app.has('今日提前闭店')]).toEqual([{ frameworkId: '11', marketId: '54' }, true])
})

test("a widget's shops open by its kind, and those of a tab open their details", async () => {
  const app = await openApp(() => `${listOf('moreShopList', 'shop')}&for=shop&childType=3`)
  expect(app.text()).toContain('线上好店')
  await app.tap('岭南果园')
  expect([app.path(), app.query()]).toEqual(['/packagesF/supplierShopIndex/main', { shopId: '404' }])

  // The same list page, told by for and childType that it serves a tab; its shops then open
  // shopDetails with sId rather than the supplier's index with shopId.
  const tab = {
    for: 'category',
    curId: widgetId(11, 'category') * 10,
    mainId: 2,
    childType: 'mall',
    marketId: 54,
  }
  await app.open('/packagesE/moreShopList/main', tab)
  await app.tap('棉时')
  expect([app.path(), app.query()]).toEqual(['/packagesB/shopDetails/main', { sId: '15403' }])
})

test('the malls of the bar follow the city that is picked among theirs', async () => {
  const app = await openApp(() => listOf('mallList', 'mall'), {
    before: () => commit('setCityName', '广州市'),
  })
  // Both malls are in the widget, so the absence of the second shows that the city filters them.
  expect([app.has('木棉天地'), app.has('海岬中心')]).toEqual([true, false])
  await app.tap('广州市', 0)
  await app.fill('搜索', '深')
  expect(app.has('杭州市')).toBe(false)
  await app.tap('深圳市')
  expect([getters.getCityName(), app.has('木棉天地'), app.has('海岬中心')]).toEqual(['深圳市', false, true])
})

test('a bar without malls offers none to choose', async () => {
  // The id belongs to a voucher widget, which has no malls to list.
  const app = await openApp(() => listOf('mallList', 'voucher'))
  expect(app.has('空空如也哦~')).toBe(true)
})
