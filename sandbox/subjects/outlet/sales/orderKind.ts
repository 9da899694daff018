/** Wine that an outlet sells to consumers ("sale") or delivers to shops downstream ("delivery"). */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { dice, now, number } from '../../../core'
import { goodsOrders } from '../../common/orders/goodsOrders'
import { type Draft, defineKind, type Kind } from '../../common/orders/kind'
import { hoursAfter, newOrder, wishesIn } from '../../common/orders/making'
import { costOf, type Item, type Order } from '../../common/orders/record'
import { homeOf, passerBy } from '../../common/people/passersBy'
import { outletOfShop, placeOf, tradingShops } from '../account/outlets'
import { goodsCodeOf } from '../ownGoods/records'
import { postage } from '../restock/pricing'
import { someWines, usualWine, wishedWine } from '../restock/wineLines'
import { classes } from '../restock/wines'

/** For so many days the shops have sold to others. */
export const salesDays = 45

const channels = ['xcx', 'app', 'sy'] as const

const downstream = ['枫岚里烟酒行', '白榆园区便利店', '知夏酒店餐饮部', '南塘副食商行', '银杏湾名酒坊']

/**
 * The name follows from the user's id, so all deliveries to one user show the same shop: id 7
 * gives 7 % 5 = 2, the third name.
 */
export const downstreamOf = ({ userId }: Order) => downstream[userId % downstream.length]

/**
 * Postage follows the restocking rule: 20 yuan below 500, else nothing. No pots are named, since
 * those belong to purchases.
 */
const saleDraft = (shopId: number, userId: number, lines: Item[]): Draft => ({
  shopId,
  lines,
  selfTaking: 1,
  receiver: homeOf(userId),
  fees: { postPrice: postage(costOf(lines)) },
})

function seeded(kind: string, shopId: number, daysBack: number, nth: number) {
  // Shop 201, 3 days back, second sale: 10,000 + 1000 + 30 + 2 = 11032. Sales use `nth` 1 to 3 and
  // deliveries 0, so the two kinds never share an id, and 45 days stay well inside a shop's block
  // of 1000.
  const id = 10_000 + (shopId - 200) * 1000 + daysBack * 10 + nth
  const roll = dice(id)
  const userId = passerBy(roll(80))
  // Today's orders are paid, those of the two days before are shipped, and older ones are done.
  const progress = daysBack < 1 ? orderStatus.paid : daysBack < 3 ? orderStatus.shipped : orderStatus.done
  // About one order in twelve rolls a 0 and becomes refunded, but none from today. Deliveries have
  // 'app' as their channel.
  return newOrder(kind, userId, {
    ...saleDraft(shopId, userId, someWines(roll, classes.main)),
    id,
    createTime: hoursAfter(now(), -24 * daysBack - roll(10)),
    status: roll(12) || !daysBack ? progress : orderStatus.refunded,
    channel: (kind === 'sale' && channels[roll(3)]) || 'app',
  })
}

/**
 * Runs from today (0) back to day 44 for each trading shop.
 */
const everyDay = <T>(of: (shopId: number, daysBack: number) => T[]) =>
  tradingShops.flatMap(shopId =>
    Array.from({ length: salesDays }, (_, daysBack) => of(shopId, daysBack)).flat(),
  )

/**
 * `letters` and `seed` are left out of the type, so each kind below has to bring its own.
 */
const byOutlet: Omit<Kind, 'letters' | 'seed'> = {
  ...goodsOrders,
  spentAs: '购物消费',
  minutesToPay: 30,
  seller({ shopId }) {
    const outlet = outletOfShop(shopId)
    const { shopName, shopLog: shopImg, servicePhone } = outlet
    return { shopName, shopImg, servicePhone, shopAddr: placeOf(outlet).address }
  },
  // A missing or zero shop id falls back to shop 201.
  draft: (params, userId) =>
    saleDraft(number(params.shopId) || 201, userId, wishesIn(params, usualWine()).map(wishedWine)),
}

defineKind('sale', {
  ...byOutlet,
  letters: 'XS',
  seed: () =>
    everyDay((shopId, daysBack) =>
      Array.from({ length: 1 + dice(shopId * 100 + daysBack)(3) }, (_, nth) =>
        seeded('sale', shopId, daysBack, nth + 1),
      ),
    ),
})

defineKind('delivery', {
  ...byOutlet,
  letters: 'PS',
  // Builds on the common view, then adds the outlet's own goods codes and the name of the shop
  // supplied.
  view(order, side) {
    const view = goodsOrders.view(order, side)
    const orderExtList = view.orderExtList.map(line => ({ ...line, goodsCode: goodsCodeOf(line.goodsId) }))
    return { ...view, orderExtList, marketName: downstreamOf(order) }
  },
  // One delivery every second day, starting today: 23 for each shop over the 45 days.
  seed: () => everyDay((shopId, daysBack) => (daysBack % 2 ? [] : [seeded('delivery', shopId, daysBack, 0)])),
})
