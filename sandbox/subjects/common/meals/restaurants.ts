/** What a restaurant has beyond other shops: hours, fees and minimums. */
import type { RestaurantDetails } from '../../../../src/backend/records/common/restaurants'
import { type Controls, dice, fen, type Handlers, number, part, refuse, text, yuan } from '../../../core'
import { picture } from '../../../picture'
import { lookOf, mallOf, shopOf, shopsOfMall, shopTypes } from '../malls/shops'
import { signedIn } from '../people/accounts'
import { scoresOf } from './reviews'

/** Amounts are fen. */
const usual = {
  sellTime: '10:30-21:30',
  feature: '',
  notice: '欢迎光临，高峰时段出餐稍慢，敬请谅解。',
  /** The least that dishes must cost to be delivered, and how far. */
  minimum: fen(30),
  deliveryKm: 8,
  distributionFee: fen(5),
  balingCharges: fen(2),
  servicePrice: 0,
  spendAndSave: undefined as { from: number; off: number } | undefined,
  payFlag: 1,
  foodFlag: 1,
}

/**
 * Laid over `usual` by shop id. An entry names just what differs: 303 changes nothing but its
 * discount and keeps the usual hours, minimum and fees.
 */
const own: Record<number, Partial<typeof usual & { perAvg: number }>> = {
  201: {
    sellTime: '11:00-23:00',
    perAvg: fen(86),
    feature: '家常杭帮菜，店内的酒可以带到桌上喝',
    notice: '自带本店购买的酒水免开瓶费；龙井虾仁每日限量。',
    minimum: fen(40),
    servicePrice: fen(2),
  },
  301: {
    perAvg: fen(128),
    feature: '临窗听雨，四时江南',
    notice: '时令新菜已上市。包间请提前一天电话预订，晚市 17:00 起供应叫花鸡。',
    minimum: fen(60),
    servicePrice: fen(5),
    spendAndSave: { from: fen(200), off: fen(20) },
  },
  302: { sellTime: '07:00-20:00', perAvg: fen(32), feature: '一碗一烧，浇头现炒', minimum: fen(20) },
  303: { spendAndSave: { from: fen(100), off: fen(10) } },
  305: { spendAndSave: { from: fen(150), off: fen(25) } },
  309: { sellTime: '今日休息' },
}

/**
 * Holds what the control has set, by shop id, and takes precedence over `own` and `usual`.
 */
const changed = part(() => new Map<number, Partial<typeof usual>>())

/**
 * Puts a restaurant together in layers, where a later one wins: the shop, its mall's position, a
 * rolled average price, `usual`, `own`, and last the control's changes. It is built anew at each
 * call, so a change shows at the next reading. Other kinds of shop are refused.
 */
export function restaurantOf(id: unknown) {
  const shop = shopOf(id)
  if (shop.type !== shopTypes.restaurant) refuse('餐厅不存在')
  const { lat, lon } = mallOf(shop.marketId)
  // A fallback that must come before `own` in the spread: `usual` has no average, so this one
  // stands unless `own` names another, as it does for 301 with fen(128).
  const perAvg = fen(28 + dice(shop.name)(120))
  return { ...shop, lat, lon, perAvg, ...usual, ...own[shop.id], ...changed().get(shop.id) }
}

export type Restaurant = ReturnType<typeof restaurantOf>

/**
 * Goes by the wording of sellTime and not by the clock: "今日休息" is refused, while "10:30-21:30"
 * passes at any hour.
 */
export function checkOpen({ sellTime }: Restaurant) {
  if (sellTime.includes('休息')) refuse('该店铺正在休息中')
}

/**
 * Gives a list of one label or none. For 301, 200 and 20 yuan make "满200减20".
 */
export const promotionLabels = ({ spendAndSave: rule }: Restaurant) =>
  rule ? [`满${yuan(rule.from)}减${yuan(rule.off)}`] : []

/**
 * Turns the internal record into what the page expects: amounts become yuan, the notice goes out
 * as shopDes and the phone as servicePhone.
 */
export function restaurantDetails(id: number): RestaurantDetails {
  const restaurant = restaurantOf(id)
  const { name, mainGoods, sellTime, feature, lat, lon, payFlag, foodFlag } = restaurant
  return {
    ...scoresOf(id),
    mainGoods,
    sellTime,
    feature,
    lat,
    lon,
    payFlag,
    foodFlag,
    bgImg: picture.banner(`${lookOf(id)} chopsticks`, '', '', id),
    perAvg: yuan(restaurant.perAvg),
    fullMinusFlag: promotionLabels(restaurant),
    shopDes: restaurant.notice,
    servicePhone: restaurant.phone,
    servicePrice: yuan(restaurant.servicePrice),
    shopNum: shopsOfMall(restaurant.marketId, shopTypes.restaurant).length,
    content: `<section><p>${name}主营${mainGoods}。食材每天清晨送到，菜单随时令更换，可堂食，也可自取或外送。</p></section>`,
    zzList: ['营业执照', '食品经营许可证'].map(title => ({
      imgUrl: picture.poster('scroll', title, name, 2),
    })),
  }
}

export const handlers: Handlers = {
  '/takeOut/getDistributionFee.json'(call) {
    // The user is not needed further, because the fee is the same whoever asks.
    signedIn(call)
    const { distributionFee, minimum } = restaurantOf(call.params.shopId)
    // The 3 is added after the conversion and so counts yuan: a usual fee of 5 gives a linePrice
    // of 8.
    return {
      linePrice: yuan(distributionFee) + 3,
      distributionFee: yuan(distributionFee),
      minimumDeliveryAmount: yuan(minimum),
    }
  },
}

export const panelTitle = '餐厅与菜单'

export const controls: Controls = {
  setRestaurant: {
    label: '改餐厅的营业状态',
    about:
      '营业时间 sellTime 含“休息”时餐厅不接单，以“明日”开头时只接明天的单；payFlag、foodFlag 为 0 时不能买单、点菜',
    example: { shopId: 301, sellTime: '休息', payFlag: 1, foodFlag: 1 },
    run({ params }) {
      // Reading the current values first lets a call leave some out: one with payFlag alone keeps
      // the hours and foodFlag. It also refuses an id that is no restaurant before anything is
      // stored.
      const { id, sellTime, payFlag, foodFlag } = restaurantOf(params.shopId)
      // `set` replaces the earlier entry, so the three values are written together; a partial
      // entry would undo previous changes to the others.
      changed().set(id, {
        sellTime: text(params.sellTime ?? sellTime),
        payFlag: number(params.payFlag ?? payFlag),
        foodFlag: number(params.foodFlag ?? foodFlag),
      })
    },
  },
}
