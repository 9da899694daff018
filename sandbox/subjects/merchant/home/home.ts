/** What a restaurant's or a supplier's workbench shows and switches. */
import { favouriteTypes } from '../../../../src/backend/records/common/favourites'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import type { OrderingFlags } from '../../../../src/backend/records/common/shops'
import { codeAddress, webAddress } from '../../../codes'
import { type Call, type Handlers, now, number, part, refuse, yuan } from '../../../core'
import { listedShop } from '../../common/malls/directory'
import { shopDetails } from '../../common/malls/shopLists'
import { mallOf, type Shop, sellerOf, shopOf, shopTypes, worksAt } from '../../common/malls/shops'
import { dishesOf } from '../../common/meals/dishes'
import { restaurantDetails } from '../../common/meals/restaurants'
import { takeAsStaff } from '../../common/orders/access'
import { may } from '../../common/orders/kind'
import { isClosed, type Order } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { favouriteMarks } from '../../common/people/favourites'
import { wares } from '../../mall/goods/goods'
import { supplierDetails } from '../../mall/supplierShop/details'
import { dayFigures } from '../figures/spans'
import { bookingsOf, isDone, soldBy } from '../figures/takings'
import { accountOf } from '../payouts/account'

/** The shop, if the caller works there. */
export const ownShop = (call: Call, shopId: unknown) =>
  worksAt(signedIn(call), number(shopId)) ? shopOf(shopId) : refuse('您没有该店铺的管理权限')

/**
 * Keyed by shop id; a shop has no entry until its staff first switch something.
 */
const switched = part(() => new Map<number, OrderingFlags>())

/**
 * A shop that has switched nothing offers all three ways of ordering. The defaults are not merged
 * with a stored entry, which replaces them whole.
 */
export const orderingFlags = (shopId: number) =>
  switched().get(shopId) ?? { dineInFlag: 1, helpOneselfFlag: 1, takeOutFlag: 1 }

/**
 * The two pages expect the shop under different names: id for a restaurant, shopId for any other
 * type.
 */
const homePage = ({ id, type }: Shop) =>
  type === shopTypes.restaurant
    ? `/packagesB/diningroom-take/main?id=${id}`
    : `/packagesF/supplierShopIndex/main?shopId=${id}`

/**
 * The handler for a single shop spreads this over the directory's details, so a field named in
 * both takes its value from here.
 */
export function shopView(shop: Shop) {
  const { id, name, marketId, logoUrl, mainGoods: keyWord, type } = shop
  return {
    id,
    name,
    marketId,
    logoUrl,
    keyWord,
    marketName: mallOf(marketId).name,
    addr: sellerOf(id).shopAddr,
    extqrUrl: codeAddress('qr', webAddress(homePage(shop))),
    supplier: Number(type === shopTypes.supplier),
  }
}

/**
 * The counts overlap and need not add up to the number of orders: a paid meal without a review can
 * be counted both as paid and as waiting for one.
 */
function orderCounts(sold: Order[]) {
  // The test may return anything, since filter looks only at truthiness; an order without a
  // reviewed field simply does not count.
  const count = (fits: (order: Order) => unknown) => sold.filter(fits).length
  const countAt = (state: number) => count(order => order.status === state)
  return {
    noPayOrder: countAt(orderStatus.unpaid),
    payedOrder: countAt(orderStatus.paid),
    acceptOrder: countAt(orderStatus.accepted),
    postedOrder: countAt(orderStatus.shipped),
    refundOrder: countAt(orderStatus.refunding),
    completeOrder: count(isDone),
    closeOrder: count(isClosed),
    assessOrder: count(order => may(order, 'review')),
    assessedOrder: count(({ reviewed }) => reviewed),
  }
}

/** A restaurant recommends its signature dishes, a supplier what it sells at a discount. */
function goodsCounts({ id, type }: Shop) {
  if (type === shopTypes.restaurant)
    return {
      upNum: dishesOf(id).length,
      indexNum: dishesOf(id).filter(({ category }) => category === '招牌').length,
    }
  // Wares off sale are counted as the remainder: of five wares with two off sale, upNum is 3 and
  // storeNum is 2. The discount count looks only at wares on sale.
  const own = wares().filter(({ shopId }) => shopId === id)
  const onSale = own.filter(({ offSale }) => !offSale)
  return {
    upNum: onSale.length,
    storeNum: own.length - onSale.length,
    indexNum: onSale.filter(({ discount }) => discount).length,
  }
}

export const handlers: Handlers = {
  '/shop/getShop.json'(call) {
    const listed = listedShop(call.params.id)
    // An entry without a type is answered from the directory alone; the views below depend on the
    // type and on the full shop record.
    if (!listed.type) return { shop: shopDetails(listed) }
    const shop = shopOf(listed.id)
    const isRestaurant = shop.type === shopTypes.restaurant
    const details = isRestaurant
      ? { ...restaurantDetails(shop.id), ...favouriteMarks(call, favouriteTypes.restaurant, shop.id) }
      : supplierDetails(call, listed)
    // Later spreads win, so the details particular to the type override the general ones.
    return { shop: { ...shopDetails(listed), ...shopView(shop), ...details } }
  },
  '/shop/getShopOrderStatusList.json'(call) {
    // The caller's post is checked before anything is counted, and the shop's id is then taken
    // from the record, not from the request.
    const shop = ownShop(call, call.params.id)
    return { ...orderCounts(soldBy(shop.id, number(call.params.type))), ...goodsCounts(shop) }
  },
  /** Today's trade; what is owed and booked is told as running totals. */
  '/orderCount/getShopOrderDayCount.json'(call) {
    // Staff of other shops are refused here, before any takings are read.
    const { id } = ownShop(call, call.params.shopId)
    const type = number(call.params.type)
    // Both amounts are in fen. The cash is already less every payout that was not returned,
    // including those still being processed, so the two figures do not overlap.
    const { cash, paidOut } = accountOf(id)
    return {
      orderDay: {
        type,
        ...dayFigures(id, type, now()),
        ...bookingsOf(soldBy(id, type)),
        orderCheckingPrice: yuan(cash),
        orderCheckedPrice: yuan(paidOut),
      },
    }
  },
  '/takeOut/getFlagByShopId.json': ({ params }) => orderingFlags(shopOf(params.id).id),
  '/takeOut/updateFlagByShopId.json'(call) {
    const { id, dineInFlag, helpOneselfFlag, takeOutFlag } = call.params
    // Reading the flags needs no post, but switching them does. The stored entry is replaced as a
    // whole, so a caller has to send all three flags even to change one.
    switched().set(ownShop(call, id).id, {
      dineInFlag: number(dineInFlag),
      helpOneselfFlag: number(helpOneselfFlag),
      takeOutFlag: number(takeOutFlag),
    })
  },
  /** A service code names one line of an order. */
  '/order/hxOrderExt.json'(call) {
    // The line is passed twice: as the key that finds the order, and among the parameters so that
    // the step knows which line is meant. The call is copied, which leaves the original parameters
    // as they were.
    const key = { lineId: call.params.id }
    takeAsStaff({ ...call, params: { ...call.params, ...key } }, key, 'serve')
  },
}
