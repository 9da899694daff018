/*
 * Mounts one widget of the sandbox's gallery at a time and checks the text it shows and the
 * address a tap opens. `show` prepares the session and the page, and hands back the app's helpers
 * together with `opened` and `words`. The tests then work on three things: the sandbox's next
 * reply through `control`, the clock through `pass`, and the page through taps. A reply has to be
 * arranged before the tap or the passing time that asks for it. The slot arithmetic of `slotsFrom`
 * is also tested by itself.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import type { FrameworkItem } from '@/backend/records/common/widgets'
import { openPage, registerPages, topPage } from '@/host'
import { addressOf } from '@/host/stack'
import { store, stored } from '@/platform/storage'
import { commit, getters } from '@/session'
import { alterReplies } from '@/testing/alterReplies'
import { control, openApp } from '@/testing/openApp'
import { answer } from '../../../../sandbox'
import { pages } from '../../registry'
import { slotsFrom } from './slots'
import WidgetFormList from './WidgetFormList.vue'

/**
 * The two calls whose replies are delayed, lost or counted below; a path that no longer matched
 * would leave the reply as usual and the race untested.
 */
const rowsCall = '/framework/pageFrameworkList.json'
const tabCall = '/framework/getCatalogDetail.json'

interface Start {
  phone?: string | null
  marketId?: number
  changed?: Partial<FrameworkItem>
}

/** Shows one widget of the sandbox's gallery, by its title. What it opens stays an empty page. */
async function show(title: string, { phone, marketId = 54, changed }: Start = {}) {
  // At 13:30 the running slot is the one of 12:00 (13 - 13 % 2), and the next begins in 30
  // minutes. The times and waits further down count from here.
  const app = await openApp('/pages/null/main', { phone, today: '2026-05-06T13:30:00' })
  const { body } = await answer({
    path: '/framework/getFramework.json',
    params: { frameworkId: 70, marketId },
    files: [],
  })
  // The reviver returns undefined for null, which makes JSON.parse leave the property out.
  // Defaults in destructuring, such as that of `styleType` in `layoutOf`, apply to undefined but
  // not to null.
  const { data } = JSON.parse(JSON.stringify(body), (_, value) => value ?? undefined)
  // Later entries win: the mall replaces one that the template may carry, and a test's own changes
  // replace both.
  const item = {
    ...data.framework.templateList.find((one: FrameworkItem) => one.title === title),
    marketId,
    ...changed,
  }
  const view = { render: () => h('div', h(WidgetFormList, { item })) }
  registerPages([{ path: '/widget', component: async () => ({ default: view }) }, ...pages])
  // Mall, location and city are set before the page opens, so that the widget finds them when it
  // is first drawn.
  store('hotmId', marketId)
  commit('setTab', { latitude: 23.1351, longitude: 113.3262, city: '广州市' })
  commit('setCityName', '广州市')
  openPage('/widget')
  await app.settle()
  // Replaces the widget's id by `ID`, so the expected addresses don't depend on the gallery's
  // numbering. Just the first occurrence is replaced, and also within a longer number: `curId=ID4`
  // in the category test is the id followed by a 4.
  const opened = () =>
    topPage.value && decodeURIComponent(addressOf(topPage.value)).replace(String(item.id), 'ID')
  // Without white space, one expected string can run across several elements, whatever the markup
  // puts between them.
  return { ...app, opened, words: () => app.text().replace(/\s+/g, '') }
}

const goodsPage = '/packagesC/conversionDetail/main'

// Each row holds a title, words that the widget shows, what is tapped, and the address this opens.
// The flash sale rows follow from 13:30: 12:00 runs, 14:00 is next, and the link to more carries
// `endTime=12:00&status=0`, because `slotQuery` sends the start under that name.
test.each([
  ['轮播8', '', '周末品鉴会', '/packagesF/activeDetail/main?id=801'],
  ['魔方13', '', '山岚茶事', '/packagesF/shopIndex/index?shopId=401'],
  ['商品1', '红颜草莓礼盒九分熟采摘，冷链到家树上熟芒果', '红颜草莓礼盒', `${goodsPage}?id=532`],
  ['商品3', '￥57.80￥68', '更多', '/packagesE/moreCommodityList/main?for=commodity&id=ID&marketId=54'],
  ['会员商品3', '100积分+￥6.90', '更多', '/packagesD/mamberArea/main?for=commodity&id=ID&marketId=54'],
  ['商铺1', '榕树头茶楼', '黑椒牛柳', '/packagesB/diningroom-take/main?id=304'],
  ['商铺2', '好评率:94%人均￥29', '岭南果园', '/packagesB/shopDetails/main?sId=404'],
  ['商铺3', '', '更多', '/packagesE/moreShopList/main?for=shop&id=ID&childType=3&marketId=54'],
  ['商铺4', '岭南果园(榕江汇)', '树上熟芒果', `${goodsPage}?id=533`],
  ['优惠券3', '￥8满59减07月05日前使用', '满59减', '/packagesB/discountDetail/main?id=41'],
  ['优惠券6', '[通用]全部可用', '更多', '/packagesE/moreCoupon/main?id=ID&marketId=54'],
  ['秒杀1', '12:00正在疯抢14:00即将开始', '云南蓝莓四盒', `${goodsPage}?id=607`],
  [
    '秒杀6',
    '必抢好物限时抢购云南蓝莓四盒脆甜大果￥49￥70马上抢',
    '更多',
    '/packagesG/flashSaleList/main?id=ID&endTime=12:00&status=0&title=秒杀6',
  ],
  ['拼团1', '双翘滑板￥1083人团', '双翘滑板', `${goodsPage}?id=629`],
  [
    '拼团3',
    '3人团双翘滑板新手入门￥108￥180去开团',
    '更多',
    '/packagesG/groupBuyList/main?id=ID&title=拼团3',
  ],
  ['活动1', '主办方：麦田烘焙￥68起', '免费', '/packagesF/activeDetail/main?id=804'],
  ['活动4', '0元活动价58人参与活动', '更多', '/packagesF/activeList/main?id=ID&marketId=54&title=活动4'],
  ['抽奖1', '开始时间:2026-04-2610:00每天', '天天抽好礼', '/packagesG/lotteryIndex/main?id=851'],
  ['资讯1', '06/05商场服务台', '更多', '/pages/find/main'],
  ['门店1', '10:00-22:000.0km|广东省广州市木棉东路', '更多', '/packagesE/moreMallList/main?id=ID'],
  ['停车场3', '木棉天地停车场|距我0.0km剩余车位143个', '榕江汇停车场', '/packagesA/parkPay/main?hotmId=54'],
  ['商铺分类', '餐饮美食吃点好的', '榕树头茶楼', '/packagesB/shopDetails/main?sId=303'],
])('%s', async (title, words, tap, opened) => {
  // The words are read before the tap, which puts another page on top.
  const app = await show(title)
  expect(app.words()).toContain(words)
  await app.tap(tap)
  expect(app.opened()).toBe(opened)
})

// `template20` has no row in the table of layouts, so `layoutOf` gives undefined and the header
// stands alone. The other cases vary the kind, the mall, the user or the rows.
test.each<[string, string, Start, string]>([
  ['an unknown kind shows nothing', '商品1', { changed: { templateId: 'video' } }, ''],
  ['a widget without rows shows nothing', '资讯2', { marketId: 83 }, ''],
  ['a guest sees no flash sale', '秒杀2', { phone: null }, ''],
  ['an unknown layout shows its header', '魔方1', { changed: { styleType: 'template20' } }, '魔方1'],
  ['a list without malls is the bar', '门店1', { changed: { array: [] } }, '点击获取定位信息'],
])('%s', async (_, title, start, words) => {
  await show(title, start)
  expect(document.querySelector('.widget')?.textContent?.trim() ?? '').toBe(words)
})

// More is offered when the count leaves something over: 10 of eleven leaves one, 11 leaves none. A
// count of 0 must not be taken for a limit that leaves all eleven over.
test.each([
  [0, false],
  [10, true],
  [11, false],
])('of eleven lotteries, a count of %i offers more: %s', async (count, hasMore) => {
  expect((await show('抽奖1', { changed: { count } })).has('更多')).toBe(hasMore)
})

// At 09:30 the start is 9 - 1 = 8, and (24 - 8) / 2 - 1 = 7 slots follow, eight in all. At 23:10
// the start is 22 and none follows.
test.each([
  ['09:30', '08:00', 8],
  ['23:10', '22:00', 1],
])('at %s the running slot is %s', (time, startTime, count) => {
  // A date and time without an offset is read as local time, which is also what `getHours`
  // returns, so the result is the same in every time zone.
  const slots = slotsFrom(new Date(`2026-05-06T${time}`))
  expect(slots).toHaveLength(count)
  // Matching against an array of one also demands that exactly one slot is running.
  expect(slots.filter(({ status }) => status === 0)).toMatchObject([{ startTime }])
})

test('a flash sale shows the slot that was tapped last, at the price of the goods page', async () => {
  const app = await show('秒杀3')
  // Asks the sandbox for the same goods directly, so that the 49 in the widget is tied to the
  // price of the goods page.
  const { body } = await answer({ path: '/goods/getGoods.json', params: { id: 607 }, files: [] })
  expect(body).toMatchObject({ data: { goods: { discountPrice: 49 } } })
  expect(app.words()).toContain('￥49￥70去抢购')

  // The reply for 16:00 comes 500 ms late, after that for 14:00. It must not replace the goods of
  // the tab tapped last, nor may the button of the running slot remain, as 14:00 hasn't begun.
  await control('nextCall', { path: rowsCall, late: 500 })
  await app.tap('16:00')
  await app.tap('14:00')
  await app.pass(500)
  expect(app.text()).toContain('迷你机械键盘')
  expect(app.text()).not.toMatch(/无线游戏手柄|去抢购/)
  await app.tap('查看更多')
  expect(app.opened()).toContain('endTime=14:00&status=1')
})

// Each row holds a title, the minutes away, the tab tapped before, the tab marked afterwards, and
// new words. After 45 minutes it is 14:15: the 12:00 slot is gone and 14:00 takes its place, while
// a chosen 16:00 stays. After a whole day 16:00 exists again, but on another `day`, so the choice
// falls back to the running 12:00.
test.each([
  ['秒杀1', 45, '12:00', '14:00正在疯抢', '14:00正在疯抢16:00即将开始'],
  ['秒杀3', 45, '16:00', '16:00未开始', '14:00已开始16:00未开始'],
  ['秒杀6', 45, '穿搭家居', '穿搭家居', '羊绒触屏手套'],
  ['秒杀2', 24 * 60, '16:00', '12:00正在疯抢', '疯抢中云南蓝莓四盒'],
])('%s follows the clock while the app is away for %i minutes', async (title, away, tab, marked, words) => {
  const app = await show(title)
  await app.tap(tab)
  // Were the words there already, finding them after the return would prove nothing.
  expect(app.words()).not.toContain(words)
  await app.leave()
  await app.pass(away * 60_000)
  await app.comeBack()
  await app.pass(1000)
  expect(document.querySelector('[aria-selected=true]')?.textContent).toBe(marked)
  expect(app.words()).toContain(words)
})

test('a slot that begins without a network shows no goods of the one before', async () => {
  const app = await show('秒杀2')
  // 31 minutes after 13:30 the 14:00 slot has begun, and its first reading is lost. The setting is
  // used up by that one call, so the retry succeeds.
  await control('nextCall', { path: rowsCall, lost: true })
  await app.pass(31 * 60_000)
  expect([app.has('云南蓝莓四盒'), app.has('没有加载成功')]).toEqual([false, true])
  await app.tap('重试')
  expect(app.has('迷你机械键盘')).toBe(true)
})

test('a category shows the tab that was tapped last, and tells an empty tab from a failed one', async () => {
  const app = await show('商品分类')
  // The slow tab is overtaken by an empty one; its late rows must not appear under the tab tapped
  // last.
  await control('nextCall', { path: tabCall, late: 500 })
  await app.tap('家居生活')
  await app.tap('图书文具')
  await app.pass(500)
  expect(app.text()).toContain('空空如也哦~')
  expect(app.has('更多')).toBe(false)

  // A lost reply must not read as an empty tab: it offers a retry, and the link to more works
  // after that.
  await control('nextCall', { path: tabCall, lost: true })
  await app.tap('数码玩具')
  expect(app.text()).not.toContain('空空如也哦~')
  await app.tap('重试')
  await app.tap('查看更多')
  expect(app.opened()).toBe(
    '/packagesE/moreCommodityList/main?for=category&curId=ID4&mainId=40&childType=commodity&marketId=54',
  )
})

test("a dish under a category's tab opens its own page", async () => {
  const app = await show('商品分类')
  // Turns the goods of later replies into dishes. It has to be in place before the tab is tapped,
  // since that tap fetches the rows.
  alterReplies('"goodsType2":1', '"goodsType2":2')
  await app.tapAll('数码玩具', '头戴式降噪耳机')
  expect(app.opened()).toMatch('/packagesB/foodDetails/main?itemId=')
})

test('a group buy of a dish opens the dish', async () => {
  const app = await show('拼团4', { changed: { count: 0 } })
  await app.tap('鲜果美食')
  expect(app.has('双翘滑板')).toBe(false)
  await app.tap('立刻开团')
  expect(app.opened()).toMatch('/packagesB/foodDetails/main?itemId=')
})

test('a coupon is claimed once, also where the answer is lost', async () => {
  const app = await show('优惠券1')
  // The server books the claim but its answer never arrives. The coupon must still turn to
  // claimed, and without a second request.
  await control('nextCall', { path: '/voucher/addUserVoucher.json', unanswered: true })
  await app.tap('领取', 0)
  expect(app.words()).toContain('满59可用[商城]指定店铺可用已领')
  expect(app.sent('/voucher/addUserVoucher.json')).toHaveLength(1)
})

// Besides the prompt, the address is checked: a guest's tap must not open the page behind it.
test.each([
  ['会员商品1', '四会砂糖橘 2.5kg'],
  ['优惠券2', '满59减'],
  ['资讯2', '376'],
  ['门店3', '查看详情'],
])('%s asks a guest to sign in', async (title, tap) => {
  const app = await show(title, { phone: null })
  await app.tap(tap)
  expect(app.text()).toContain('该功能需要授权登录')
  expect(app.opened()).toBe('/widget')
})

test('news that is marked stays so when the widget has been read again', async () => {
  const app = await show('资讯4')
  await app.tap('376')
  // The second reading must have taken place, or the marks compared below would just be those set
  // by the tap.
  expect(app.sent(rowsCall)).toHaveLength(2)
  const marks = [...document.querySelectorAll('[aria-pressed]')].map(mark =>
    mark.getAttribute('aria-pressed'),
  )
  expect(marks).toEqual(['true', 'false'])
})

// `show` starts with mall 54. Tapping a mall of the newly chosen city must bring storage, session
// and location to 81 alike, since each of them is read on its own.
test('the mall widget follows the chosen city, and opens the mall that becomes the current one', async () => {
  const app = await show('门店5')
  await app.tap('广州市', 0)
  expect(stored('mallCategory')).toEqual(['广州市', '杭州市', '深圳市'])
  commit('setCityName', '深圳市')
  await app.back()
  await app.tap('海岬中心')
  expect(app.opened()).toBe('/packagesB/liveList/main?id=81')
  expect([stored('hotmId'), getters.getMarketId(), getters.getLocation()?.mallName]).toEqual([
    81,
    81,
    '海岬中心',
  ])
})

// Mall 99 is made up here, so there is no page to lead to: the address stays, and the message is
// the sign that the choice took effect.
test('a mall that has no page of its own is chosen all the same, and the user is told', async () => {
  const app = await show('门店5', { changed: { array: [{ id: 99, name: '新开门店', city: '广州市' }] } })
  await app.tap('新开门店')
  expect([app.opened(), stored('hotmId'), app.has('已切换到新开门店')]).toEqual(['/widget', 99, true])
})
