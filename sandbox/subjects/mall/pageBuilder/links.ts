/** Where the operator's pictures lead. */
import type { Entry, Sign } from './template'

/**
 * These ids are the keys of the page definitions and the leading part of every widget id: page 10
 * with no notices numbers its widgets from 100000. They must differ from one another and stay
 * below 100,000, where the shops' pages begin.
 */
export const frameworkIds = { home: 10, mall: 11, points: 64, parking: 65, gallery: 70, services: 71 }

/**
 * Leads to a page that is known only by its framework id, such as the gallery or the list of
 * services.
 */
const custom = (frameworkId: number) => `/packagesE/custom/main?frameworkId=${frameworkId}`

/**
 * A target is either an address or an object like this one, which has a `linkType` and no path.
 * This one is exported because the parking page's slide uses it as well as the lists here.
 */
export const payForParking = { linkType: 13 }
const floorGuide = { linkType: 14 }
const memberArea = { linkType: 15 }

/**
 * An entry holds a picture's name, a caption and a target. The list is built per mall because the
 * coupon link carries the mall's id: mall 54 gives hotId=54.
 */
export const mainEntries = (marketId: number): Entry[] => [
  ['smiling-face-with-smiling-eyes', '我的', '/pages/me/main'],
  ['steaming-bowl', '美食', '/pages/diningList/main'],
  ['popcorn', '电影', '/packagesH/cinemaIndex/main'],
  ['automobile', '停车', '/packagesE/parking/main'],
  ['world-map', '楼层导览', floorGuide],
  ['admission-tickets', '领券中心', `/packagesD/coupon/main?hotId=${marketId}`],
  ['coin', '积分商城', '/packagesE/integralShop/main'],
  ['shopping-cart', '购物车', '/pages/cart/main'],
]

/**
 * Nothing here depends on the mall, so one constant list serves every home page.
 */
export const orderEntries: Entry[] = [
  ['package', '商城订单', '/packagesC/exchangeOrder/main'],
  ['bento-box', '餐饮订单', '/packagesB/myCateringOrder/main'],
  ['admission-tickets', '影院订单', '/packagesH/cinemaOrder/main'],
  ['triangular-flag', '活动订单', '/packagesF/activeOrderList/main'],
  ['automobile', '停车记录', '/packagesA/parkRecord/main'],
  ['cup-with-straw', '售货机订单', '/packagesC/codeDinOrder/main'],
  ['trophy', '我的奖品', '/packagesG/lotteryExchange/main'],
  ['page-facing-up', '开具发票', '/packagesH/invoice/main'],
]

/**
 * Two addresses in this file open the memberInfoMore page and differ only in `for`: this list uses
 * vip, and otherEntries uses information.
 */
export const memberEntries: Entry[] = [
  ['spiral-calendar', '每日签到', '/packagesD/signIn/main'],
  ['red-envelope', '分享有礼', '/packagesD/share/main'],
  ['crown', '会员尊享', '/packagesD/enjoyVIP/main'],
  ['wrapped-gift', '会员礼品', '/packagesD/mamberExchange/main'],
  ['gem-stone', '会员精选', '/packagesD/memberInfoMore/main?for=vip'],
  ['party-popper', '我的活动', '/packagesF/myActive/main'],
  ['receipt', '自助积分', '/packagesG/selfHelpPoints/main'],
  ['money-bag', '我的分销', '/packagesG/myRetail/main'],
]

/**
 * Needs the mall's id for its coupon link. The last entry opens the services page, which holds the
 * menus that the home page leaves out.
 */
export const serviceEntries = (marketId: number): Entry[] => [
  ['handshake', '合伙人申请', '/packagesG/applicationPartner/main'],
  ['label', '兴趣标签', '/pages/label/main'],
  ['mobile-phone', '更换手机号', '/packagesD/changeMobile/main'],
  ['bell', '订阅设置', '/packagesG/subscribeSet/main'],
  ['ticket', '商场好券', `/pages/getCoupon/main?hotId=${marketId}`],
  ['newspaper', '发现', '/pages/find/main'],
  ['information', '关于我们', '/packagesD/aboutBrantor/main'],
  ['toolbox', '全部服务', custom(frameworkIds.services)],
]

/**
 * Shops and restaurants share one search page and are told apart by `shopType`, 1 or 2.
 */
export const searchEntries: Entry[] = [
  ['shopping-bags', '找商品', '/packagesE/searchCommotdity/main'],
  ['convenience-store', '找商铺', '/packagesE/searchShop/main?shopType=1'],
  ['fork-and-knife-with-plate', '找餐厅', '/packagesE/searchShop/main?shopType=2'],
  ['ticket', '找优惠券', '/packagesE/searchCoupon/main'],
  ['newspaper', '找资讯', '/packagesE/searchInfor/main'],
  ['department-store', '找门店', '/packagesE/searchMarket/main'],
  ['p-button', '找停车场', '/packagesE/searchPark/main'],
  ['compass', '门店列表', '/packagesB/shoppingList/main'],
]

/**
 * Shown on both the parking page and the services page, so a change here alters both.
 */
export const parkingEntries: Entry[] = [
  ['credit-card', '停车缴费', payForParking],
  ['automobile', '绑定车牌', '/packagesA/addCar/main'],
  ['clipboard', '停车记录', '/packagesA/parkRecord/main'],
  ['ticket', '停车券', '/packagesA/parkCoupon/main'],
  ['p-button', '附近车场', '/packagesA/parkList/main'],
  ['cityscape', '开通城市', '/packagesA/parkCityList/main'],
  ['receipt', '账单示例', '/packagesA/parkDetails/main'],
  ['red-question-mark', '常见问题', '/packagesA/parkQuestion/main'],
]

/**
 * The first address names a restaurant and its mall outright, so it stays the same whichever
 * mall's page shows it.
 */
export const diningEntries: Entry[] = [
  ['pot-of-food', '店内点餐', '/packagesB/diningroom/main?id=301&marketId=1'],
  ['magnifying-glass-tilted-left', '店内搜索', '/pages/diningroomSearch/main'],
  ['bellhop-bell', '排队取号', '/packagesB/sureNumber/main'],
  ['hourglass-not-done', '我的取号', '/packagesB/getNumber/main'],
  ['clapper-board', '影院余额', '/packagesA/theaterBalance/main'],
  ['film-frames', '观影订单', '/packagesH/confirmOrder/main'],
  ['admission-tickets', '电影票', '/packagesH/detailDetails/main'],
  ['seat', '影厅座位', '/packagesH/NewSeatSelection/main'],
]

/**
 * The gallery is linked from here, which makes it reachable from home by way of the services page.
 */
export const otherEntries: Entry[] = [
  ['round-pushpin', '地图定位', '/packagesB/staticMap/main'],
  ['slot-machine', '幸运摇球', '/packagesF/lottery/main'],
  ['credit-card', '余额充值', '/packagesA/recharge/main'],
  ['crown', '会员专区', memberArea],
  ['newspaper', '会员资讯', '/packagesD/memberInfoMore/main?for=information'],
  ['teapot', '山岚茶事', '/packagesF/shopIndex/index?shopId=401'],
  ['artist-palette', '装修样板间', custom(frameworkIds.gallery)],
  ['construction', '敬请期待', '/pages/null/main'],
]

/**
 * A sign holds the names of its pictures, separated by spaces, then a title, a line below it and a
 * target. Targets such as conversionList?mainId=901 have no leading path, so the test of addresses
 * does not match them. The order matters to the gallery, whose slides take the first three, while
 * its cubes receive the whole list.
 */
export const campaigns: Sign[] = [
  ['strawberry tangerine grapes', '当季鲜果', '产地直送，满 99 减 10', 'conversionList?mainId=901'],
  ['wine-glass grapes', '周末品鉴会', '六款好酒，一次尝遍', '/packagesF/activeDetail/main?id=801'],
  ['dumpling steaming-bowl', '江南风味', '人气餐厅，到店即享', 'diningList?mainId=905'],
  ['ticket wrapped-gift', '领券再逛', '好店好券，天天可领', 'getCoupon?mainId=906'],
  ['teapot teacup-without-handle', '山岚茶事', '一盏好茶慢慢喝', '/packagesF/shopIndex/index?shopId=401'],
]

/**
 * Made for the cube in layout 34, which shows these three on both the home page and the points
 * page. One target is a `linkType` object, so code that reads them cannot expect plain text.
 */
export const perks: Sign[] = [
  ['spiral-calendar', '每日签到', '天天领积分', '/packagesD/signIn/main'],
  ['wrapped-gift', '幸运抽奖', '每天三次机会', '/packagesG/lotteryIndex/main?id=851'],
  ['automobile', '停车缴费', '离场不排队', payForParking],
]

/**
 * Sent by the play screen call and not part of any page definition. That call passes each target
 * through text, so the targets here are addresses and not `linkType` objects.
 */
export const adverts: Sign[] = [
  ['ticket wrapped-gift sparkles', '好券已备好', '全场通用，领了再逛', 'getCoupon?mainId=906'],
  ['strawberry tangerine grapes', '当季鲜果', '产地直送，满 99 减 10', 'conversionList?mainId=901'],
]

/**
 * Takes the place of the adverts when the call says that the user is new, so it is then the only
 * sign shown.
 */
export const welcome: Sign = [
  'party-popper four-leaf-clover',
  '新人见面礼',
  '新会员首抽必中',
  '/packagesG/lotteryIndex/main?id=856',
]
