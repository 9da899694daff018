/*
 * Takes the search pages from their address to the rows: opened plainly they wait for a first
 * search, opened with a mainId they list the linked records at once. The calls show which page and
 * words were asked for, the text shows what was found. What a guest may do is tried on shops and
 * news, with phone set to null.
 */
import { expect, test } from 'vitest'
import { store, stored } from '@/platform/storage'
import { commit, getters } from '@/session'
import { alterReplies } from '@/testing/alterReplies'
import { openApp } from '@/testing/openApp'

const field = '请输入搜索内容。。。'
const inMall = { before: () => store('hotmId', 54) }

test.each([
  ['Commotdity', '商品', ' 草莓 ', '红颜草莓礼盒', '明前龙井'],
  ['Coupon', '优惠券', '棉时', '空空如也', '全场通用'],
  ['Infor', '资讯', '可颂', '麦田烘焙 | 第一炉可颂', '跨年夜'],
  ['Market', '门店', '木棉', '营业时间：10:00', '榕江汇'],
  ['Park', '停车场', '木棉', '个空闲车位', '榕江汇'],
  ['Shop', '商铺', '咖啡', '满50元打9折', '麦田烘焙'],
])('search%s waits for the first search, and finds by its words', async (page, name, words, found, other) => {
  const app = await openApp(`/packagesE/search${page}/main`, inMall)
  // Only the title and the button are there, for goods 商品搜索 and 搜索; taking out the white space
  // joins them.
  expect(app.text().replace(/\s/g, '')).toBe(`${name}搜索搜索`)
  await app.fill(field, words)
  await app.tap('搜索')
  expect(app.text()).toContain(found)
  expect(app.text()).not.toContain(other)
})

test("a link's list pages on with the last search, and a refused page keeps the rows", async () => {
  const path = '/goods/getPointGoodsList.json'
  const app = await openApp('/packagesE/searchCommotdity/main?mainId=901')
  // Typed but never searched, so goodsKeyword must stay empty when the list pages on.
  await app.fill(field, '还没有搜索')
  await app.control('nextCall', { path, state: 500, msg: '系统繁忙' })
  await app.reachBottom()
  expect(app.text()).toMatch(/商品列表.*明前龙井/s)
  // The refused page 2 is asked for again, not skipped.
  await app.reachBottom()
  expect(app.sent(path).at(-1)).toMatchObject({ curPage: '2', goodsKeyword: '', mainId: '901' })
  expect(app.has('椰青四只装')).toBe(true)
})

test('a coupon that only widgets hand out is not offered to claim', async () => {
  const app = await openApp('/packagesE/searchCoupon/main', inMall)
  await app.tap('搜索')
  expect(app.text()).toMatch(/可用\s*领取/)
  // Replies from here on carry the flag that the coupon search clears, so the coupon stays and
  // only its button goes.
  alterReplies('"getFlag":"Y"', '"getFlag":"-1"')
  await app.tap('搜索')
  expect(app.text()).toContain('全场通用')
  expect(app.text()).not.toMatch(/可用\s*领取/)
})

test('malls come nearest first on one page, and a tap chooses one', async () => {
  const app = await openApp('/packagesE/searchMarket/main')
  // Set before the search, because distances are worked out when the rows are drawn.
  commit('setTab', { latitude: 23.136, longitude: 113.33, city: '广州市' })
  await app.tap('搜索')
  // Malls are marked onePage, so the bottom brings neither a second call nor a line about the end.
  await app.reachBottom()
  expect([app.sent('/market/getMarketList.json').length, app.has('实在没有了')]).toEqual([1, false])
  expect(app.text()).toMatch(/木棉天地.*0\.4 km \| 广东省广州市.*榕江汇/s)
  await app.tap('澄江里')
  expect([app.path(), stored('hotmId'), getters.getCityName()]).toEqual([
    '/packagesB/liveList/main',
    71,
    '杭州市',
  ])
})

test("a guest sees a link's shops but is asked before searching, and can't mark news", async () => {
  const app = await openApp('/packagesE/searchShop/main?mainId=905', { phone: null })
  await app.tap('搜索')
  await app.tap('再想想')
  // The single call is the link's own list; declining the question sends no other.
  expect(app.sent('/shop/getShopList.json')).toHaveLength(1)
  await app.tap('云麓面馆')
  expect([app.path(), app.query()?.id]).toEqual(['/packagesB/diningroom-take/main', '302'])

  await app.open('/packagesE/searchInfor/main', { mainId: 902 })
  await app.tap('0', 0)
  expect([app.has('需要登录后才能收藏'), app.sent('/store/addStore.json')]).toEqual([true, []])
})
