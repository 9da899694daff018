/*
 * Plays a user's visits to a supplier's shop: each test opens the home, taps by visible text, and
 * checks what is shown or which calls went out. A `nextCall` has to be set before the step that
 * triggers the call, since it changes the answer to come.
 */
import { expect, test } from 'vitest'
import { phone } from '@/testing/meals'
import { control, openApp } from '@/testing/openApp'

const home = '/packagesF/supplierShopIndex/main'
const goodsCall = '/goods/getPointGoodsList.json'
const box = '请输入商品名称'

const openShop = (shopId = 401, user: string | null = phone) =>
  openApp(`${home}?shopId=${shopId}`, { phone: user })
/**
 * Reads only the page on top, because home and profile each have a star and the one below would
 * answer too. The result is text, or undefined without a star.
 */
const isFavourite = () => document.querySelector('.page.on-top .star')?.getAttribute('aria-pressed')

test("the home pages through the shop's own goods, but not from the category tab", async () => {
  const app = await openShop(406)
  expect(['头戴式降噪耳机', '木质轨道小火车', '明前龙井'].map(app.has)).toEqual([true, false, false])
  await app.tap('商铺分类')
  await app.reachBottom()
  // The single call is the first page from opening the shop; reaching the bottom of the category
  // tab must add none.
  expect(app.sent(goodsCall)).toHaveLength(1)
  await app.tap('商铺首页')
  await app.reachBottom()
  await app.tap('木质轨道小火车')
  expect([app.path(), app.query()]).toEqual(['/packagesC/conversionDetail/main', { id: '595' }])
  await app.back()
  expect(app.has('木质轨道小火车')).toBe(true)
})

test('a search needs words, keeps them whole, and stays in the shop', async () => {
  const app = await openShop()
  await app.tap('搜索')
  expect([app.has('输入内容不能为空'), app.path()]).toEqual([true, home])
  // Space, percent and ampersand would cut or garble the word if it went into a query unescaped.
  await app.fill(box, '50% & 杯')
  await app.tap('搜索')
  expect([app.value(box), app.has('空空如也哦~')]).toEqual(['50% & 杯', true])
  await app.fill(box, '杯')
  await app.tap('搜索')
  await app.tap('清空')
  await app.pullDown()
  // The guest test finds 明前龙井 in this same shop, so its absence shows that emptying the box does
  // not end the search, even after a pull down.
  expect(['白瓷品茗杯', '粗陶马克杯', '明前龙井'].map(app.has)).toEqual([true, false, false])
})

test('a category lists its goods, and a search stays within it', async () => {
  const app = await openShop()
  // Visiting the home tab folds the opened category again, which is why 家居生活 has to be tapped once
  // more below.
  await app.tapAll('商铺分类', '家居生活', '商铺首页', '商铺分类')
  expect(['茶叶饮品', '杯壶茶器', '数码玩具'].map(app.has)).toEqual([true, false, false])
  await app.tapAll('家居生活', '杯壶茶器')
  expect(['青瓷西施壶', '粗陶马克杯', '明前龙井'].map(app.has)).toEqual([true, false, false])
  await app.fill('杯壶茶器', '龙井')
  await app.tap('搜索')
  // Inside a category its id alone narrows the search, and `shopId` goes out empty.
  expect(app.sent(goodsCall).at(-1)).toMatchObject({ shopCatalogId: '40121', shopId: '' })
  expect(app.has('空空如也哦~')).toBe(true)
  await app.back()
  expect(app.has('综合好评')).toBe(true)
})

test('categories that did not come can be asked for again; the contact layer leaves the tab', async () => {
  const app = await openShop()
  await app.control('nextCall', { path: '/shop/getShopCatalogList.json', lost: true })
  await app.tap('商铺分类')
  expect([app.has('没有加载成功'), app.has('空空如也')]).toEqual([true, false])
  await app.tapAll('商铺分类', '客服')
  expect(app.text()).toMatch(/联系客服请拨打以下电话\s*4008800401/)
  await app.tap('取消')
  expect(app.has('茶叶饮品')).toBe(true)
})

test('a coupon is received once, also without an answer', async () => {
  const app = await openShop(401, '13800000022')
  expect(app.text()).toMatch(/￥10\s*满100可用\s*领取.*9折\s*满200可用\s*领取.*抢空/s)
  // The server books the coupon but its answer never arrives, so the page has to find out by
  // itself that it was received.
  await app.control('nextCall', { path: '/voucher/addUserVoucher.json', unanswered: true })
  await app.tap('领取', 0)
  expect(app.text()).toMatch(/满100可用\s*已领.*满200可用\s*领取.*领取成功/s)
})

test('the favourite mark holds on home and profile alike, and a refusal leaves it', async () => {
  const app = await openShop()
  await app.control('nextCall', { path: '/store/addStore.json', state: 500, msg: '系统繁忙' })
  await app.tap('收藏')
  expect([isFavourite(), app.has('系统繁忙')]).toEqual(['false', true])
  await app.control('nextCall', { path: '/store/addStore.json', unanswered: true })
  await app.tapAll('收藏', '综合好评')
  expect([isFavourite(), app.has('开店时间')]).toEqual(['true', true])
  await app.tap('收藏')
  await app.back()
  expect(isFavourite()).toBe('false')
})

test('a guest is asked to sign in, and may look around all the same', async () => {
  const app = await openShop(401, null)
  await app.tap('再想想')
  expect(app.has('明前龙井')).toBe(true)
  await app.tap('收藏')
  expect(app.sent('/store/addStore.json')).toEqual([])
})

test('a shop that is refused has a title and a retry', async () => {
  const app = await openApp(`${home}?shopId=401`, {
    // The shop is read as the page opens, so the refusal must be in place before that.
    before: () => control('nextCall', { path: '/shop/getShop.json', state: 500, msg: '系统繁忙' }),
  })
  expect([app.has('供应商店铺'), app.has('没有加载成功')]).toEqual([true, true])
  await app.pullDown()
  expect([app.has('供应商店铺'), app.has('明前龙井')]).toEqual([false, true])
})
