/** Areas meet by address alone, so each link is followed with what its opener really passes. */

import { expect, test } from 'vitest'
import { getGroupBooking, getStoreMessage, getUserGoodsQr } from '@/backend/mall'
import { topPage } from '@/host'
import { store, stored } from '@/platform/storage'
import { asUser } from '@/session'
import { openApp } from '@/testing/openApp'
import * as operator from '../../sandbox/subjects/mall/pageBuilder/links'
import { advNavigate } from './common/links/linkOpener'

const customer = '13800000021'
const friend = '13800000022'
const staff = '13800000001'
/**
 * Texts that betray a bad link: a failed load, a missing record or page, or a value that was never
 * passed and got printed as undefined or NaN.
 */
const broken = /没有加载成功|不存在|没有找到这个页面|undefined|NaN/

const me = '/pages/me/main'
const goods = '/packagesC/conversionDetail/main'
const dish = '/packagesB/foodDetails/main'
const restaurant = '/packagesB/diningroom-take/main'
const offer = '/packagesB/discountDetail/main'
const mallHome = '/pages/index/main'

/**
 * The texts are tapped in order, beginning on the first page. The last entry is a text that the
 * target shows once it has loaded the right record.
 */
type Link = [from: string, taps: string[], to: string, shows: string]

/**
 * A target may appear in several rows, since each opener builds the address by itself and can get
 * it wrong on its own.
 */
const ofCustomers: Link[] = [
  ['/packagesB/shopDetails/main?sId=301', ['找美食'], restaurant, '听雨楼·江南菜'],
  ['/packagesB/liveList/main?id=54', ['停车缴费'], '/packagesA/parkPay/main', '榕江汇停车场'],
  ['/packagesE/searchPark/main?mainId=904', ['木棉天地停车场'], '/packagesA/parkPay/main', '木棉天地停车场'],
  ['/packagesE/searchShop/main?mainId=905', ['听雨楼·江南菜'], restaurant, '营业许可资质'],
  ['/pages/InformationDemo/main?id=21', ['听雨楼·江南菜'], restaurant, '营业许可资质'],
  ['/packagesG/mealItem/main?id=651', ['东坡肉'], dish, '加入购物车'],
  ['/packagesG/mealItem/main?id=651', ['购买套餐'], '/packagesB/takeSureOrder/main', '东坡肉'],
  [`${dish}?itemId=701`, ['优惠套餐'], '/packagesG/mealItem/main', '固定套餐'],
  ['/packagesH/tekeOrderInfor/main?id=3002', ['出示核销码'], '/packagesB/showEwm/main', 'CY'],
  ['/packagesH/tekeOrderInfor/main?id=3001', ['更多'], '/packagesC/moreCoupon/main', '满80'],
  ['/packagesH/videoDetails/main?movieId=1&cinemaId=1', ['满60减10'], offer, '满60'],
  ['/packagesD/searchGroom/main?id=54', ['榕树头茶楼'], '/packagesB/shopDetails/main', '榕树头茶楼'],
  ['/packagesD/memberInfoMore/main?for=vip', ['周末手作市集'], '/pages/InformationDemo/main', '周末手作市集'],
  [`${goods}?id=504`, ['查看全部'], '/packagesF/supplierGoodsEvaluateList/main', '95%'],
  ['/packagesF/supplierShopIndex/main?shopId=401', ['明前龙井'], goods, '头采嫩芽'],
  ['/packagesG/lotteryExchange/main', ['兑奖'], dish, '兑换'],
  ['/packagesG/mealList/main?id=501', ['固定套餐'], '/packagesG/mealItem/main', '购买套餐'],
  ['/packagesA/parkPay/main?hotmId=54', ['常见问题'], '/packagesD/helpCenter/main', '停车'],
  [me, ['积分'], '/pages/integral/main', '3000积分'],
  [me, ['活动订单'], '/packagesF/activeOrderList/main', '纸鸢读书会'],
]

/**
 * Kept apart from the customers' links because these pages are opened with the staff's phone.
 */
const ofStaff: Link[] = [
  ['/packagesA/businessStatistics/main?shopId=201&navs=1', ['商铺首页'], restaurant, '棠溪小馆'],
  ['/packagesA/myWorker/main?shopId=201&navs=5', ['切换', '切换到用户端'], me, '经销商首页'],
  [
    '/packagesB/myWorkbench/main?shopId=201&nav=1',
    ['退款详情'],
    '/packagesB/refondingDetail/main',
    '退款金额',
  ],
  [
    '/packagesB/supplyMyWorkbench/main?shopId=401&status=9',
    ['退款详情'],
    '/packagesC/supplyRefondingDetail/main',
    '退款金额',
  ],
  ['/packagesC/supplyStoreHandling/main?id=2003', ['青瓷西施壶'], goods, '青瓷西施壶'],
  [me, ['工作台'], '/subShopPages/pages/login/login', '供应商端'],
  [me, ['经销商首页'], '/pages/index/workbench', '销售订单'],
]

// Appends the phone to each row, so both lists run through one test. The const assertion keeps
// each row a tuple, which gives the five parameters their own types.
test.each([
  ...ofCustomers.map(link => [...link, customer] as const),
  ...ofStaff.map(link => [...link, staff] as const),
])('from %s, %j leads to %s', async (from, taps, to, shows, phone) => {
  const app = await openApp(from, { phone })
  // One tap after the other, as a text may appear only through the tap before it.
  for (const text of taps) await app.tap(text)
  expect(app.path()).toBe(to)
  // The path alone would also match if the id had been dropped on the way, so the content is
  // checked as well.
  expect(app.text()).toContain(shows)
  expect(app.text()).not.toMatch(broken)
})

// The last entry tells whether the shared address also carries who shared it. The coupon's page is
// the one whose card leads elsewhere, to the mall's home.
test.each([
  [`${goods}?id=501`, goods, '明前龙井', true],
  [`${restaurant}?id=301`, restaurant, '听雨楼·江南菜', true],
  ['/packagesB/diningroom/main?id=301', '/packagesB/diningroom/main', '听雨楼·江南菜', true],
  ['/packagesF/activeDetail/main?id=801', '/packagesF/activeDetail/main', '品鉴', true],
  ['/packagesA/parkPay/main?hotmId=54', '/packagesA/parkPay/main', '停车', true],
  ['/packagesB/getDiscount/main?id=12131', mallHome, '领券再逛', true],
  [`${offer}?id=41`, offer, '满59', false],
  ['/packagesH/cinemaIndex/main?id=2', '/packagesH/cinemaIndex/main', '购票', false],
  ['/packagesE/market/main?frameworkId=11&marketId=62', '/packagesE/market/main', '木棉天地', false],
  ['/pages/InformationDemo/main?id=31', '/pages/InformationDemo/main', '跨年夜', false],
])('what is shared from %s opens for a friend', async (from, to, shows, refers) => {
  // Opened for its side effect: it makes the customer's page the top page. The next line reads
  // that page's card before the friend's app starts, because arguments are evaluated before the
  // call.
  await openApp(from, { phone: customer })
  const app = await openApp(topPage.value?.card?.().path, { phone: friend })
  expect(app.path()).toBe(to)
  expect(app.text()).toContain(shows)
  expect(app.text()).not.toMatch(broken)
  // Turns an empty stored value into undefined, so that a card without a sharer compares equal
  // whichever way the absence is stored.
  expect(stored('shareScene') || undefined).toEqual(refers ? { superId: '121', roleId: '3' } : undefined)
})

/**
 * Yields undefined when the booking has no group; the test then goes on with an empty code.
 */
const groupCode = async () =>
  (await asUser(getGroupBooking, { groupFlag: 'PT20260002' })).groupList?.[0]?.groupCode
const shopCode = async (id: number) => (await asUser(getStoreMessage, { id })).shop?.extqrUrl

// The rows hold functions instead of codes, because the pictures are read as a signed-in user and
// the test signs in first.
test.each([
  ['a poster of goods', async () => (await asUser(getUserGoodsQr, { id: 501 })).qrCode, goods, '明前龙井'],
  ['a group’s poster', groupCode, goods, '参团'],
  ['a restaurant’s card', () => shopCode(201), restaurant, '棠溪小馆'],
  ['a supplier’s card', () => shopCode(401), '/packagesF/supplierShopIndex/main', '山岚茶事'],
])('the code on %s is scanned on the "me" page', async (_, readPicture, to, shows) => {
  const app = await openApp(me, { phone: staff })
  // The picture's file name holds the encoded content of the code: qr/a%3Fid%3D1.svg stands for
  // a?id=1. A missing picture or another form of name gives an empty code and no exception here.
  const [, code = ''] = /qr\/(.+)\.svg$/.exec((await readPicture()) ?? '') ?? []
  await app.tap('扫一扫')
  await app.scan(decodeURIComponent(code))
  expect(app.path()).toBe(to)
  expect(app.text()).toContain(shows)
  expect(app.text()).not.toMatch(broken)
})

/**
 * Entries come from the operator's own definitions, so a new entry in one of these menus is tested
 * without a change here.
 */
const menus = [
  operator.mainEntries(1),
  operator.orderEntries,
  operator.memberEntries,
  operator.serviceEntries(1),
  operator.searchEntries,
  operator.parkingEntries,
  operator.diningEntries,
  operator.otherEntries,
]
const signs = [...operator.campaigns, ...operator.perks, operator.welcome]

// Menu entries have their target in third place and the signs in fourth, so both are brought to
// the same shape first.
test.each([
  ...menus.flat().map(([, title, to]) => ({ title, to })),
  ...signs.map(([, title, , to]) => ({ title, to })),
])('the operator’s picture $title leads to a page that loads', async ({ to }) => {
  // The query marks the starting page. It tells a navigation from none even where the target has
  // the same path, which comparing paths would miss.
  const start = '/packagesD/aboutBrantor/main?from=start'
  const app = await openApp(start, { phone: customer, before: () => store('hotmId', 1) })
  // A target is either a plain address, which is wrapped as wechatUrl, or a link object that is
  // passed on as it is.
  await advNavigate(typeof to === 'string' ? { wechatUrl: to } : to)
  // Waits for the target to finish loading, since an error text that appears later would otherwise
  // be missed.
  await app.settle()
  expect(app.query()).not.toEqual({ from: 'start' })
  expect(app.text()).not.toMatch(broken)
})
