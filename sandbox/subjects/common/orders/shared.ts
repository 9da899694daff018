/** The paths that orders of every kind go by. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { codeAddress } from '../../../codes'
import { type Handlers, number, page, refuse, text } from '../../../core'
import { offersOf, offerView } from '../coupons/vouchers'
import { shopsOfMall, worksAt } from '../malls/shops'
import { signedIn } from '../people/accounts'
import { boughtOrder, seenOrder, sideOf, soldOrder, takeAsStaff } from './access'
import { kindOf, may, type Params, type Side, take } from './kind'
import { findOrder, orderOf, orders, ordersOf } from './ledger'
import { checkUnpaid, payFor } from './paying'
import { isClosed, isUnpaid, type Order } from './record'
import { orderView } from './view'

function isInTab(order: Order, tab: string) {
  // No tab lets every order through, and "exc" gathers the cancelled and the refunded. Any other
  // tab means the statuses that the order's kind lists under that name, or, where it lists none,
  // the one status with that number: tab "3" then matches status 3 alone.
  if (!tab) return true
  if (tab === 'exc') return isClosed(order)
  return (kindOf(order).tabs?.[tab] ?? [number(tab)]).includes(order.status)
}

/**
 * Three cases: empty text filters nothing, "0" keeps the orders that may still be reviewed, and
 * another number keeps those already reviewed.
 */
const isAssessed = (order: Order, assess: string) =>
  !assess || (number(assess) ? order.reviewed : may(order, 'review'))

/** One page of those that fit the filters which all lists send. */
export function orderList(all: Order[], params: Params, side: Side) {
  // `orderNum` matches any part of the number, and empty text matches all. Filtering comes before
  // paging, so pages are cut from the matches and just one page of orders is turned into views.
  const found = all.filter(
    order =>
      kindOf(order).orderType === number(params.orderType) &&
      order.orderNum.includes(text(params.orderNum).trim()) &&
      isInTab(order, text(params.status)) &&
      isAssessed(order, text(params.assess)),
  )
  return { orderList: page(found, params).dataList.map(order => orderView(order, side)) }
}

const advert = {
  imgUrl: '/oss/static/banners/1.png',
  linkType: 1,
  wechatUrl: '/conversionList?mainId=1',
  mainExt: ',516,',
}

/** The coupons and adverts that the page of a paid order shows. */
export function offersWith(order: Order) {
  // `isUnpaid` holds for cancelled orders too, so these get no offers either. The empty object
  // adds no fields where the result is spread into an answer.
  if (isUnpaid(order)) return {}
  const voucherList = offersOf(order.shopId).map(offer => offerView(offer, order.userId))
  return { voucherList, indexList: [advert] }
}

export const handlers: Handlers = {
  '/order/getOrderList.json'(call) {
    // Deleting merely marks an order. It is hidden here, while the seller's list below does not
    // look at the mark.
    const own = ordersOf(signedIn(call).id).filter(({ deleted }) => !deleted)
    return orderList(own, call.params, 'buyer')
  },
  /** What a shop has sold, or all shops of a mall. A search, which names no channel, looks through both. */
  '/order/getFoodOrderList.json'(call) {
    const user = signedIn(call)
    const { shopId, marketId, orderType, channel, orderNum } = call.params
    // With `marketId` the list spans several shops, and the user must work at every one of them: a
    // single shop outside their reach refuses the whole call.
    const shopIds = marketId ? shopsOfMall(marketId, number(orderType)).map(({ id }) => id) : [number(shopId)]
    if (!shopIds.every(id => worksAt(user, id))) refuse('您没有该店铺的管理权限')
    // Channel "ps" keeps deliveries alone, and any other value, or none, keeps everything but
    // deliveries. Text in `orderNum` switches this test off.
    const isInChannel = ({ kind }: Order) => text(orderNum) || (kind === 'delivery') === (channel === 'ps')
    const sold = orders().filter(order => shopIds.includes(order.shopId) && isInChannel(order))
    return orderList(sold, call.params, 'seller')
  },
  '/order/getOrder.json'(call) {
    const { order, side } = seenOrder(call, { id: call.params.id })
    const { shopAddr, servicePhone } = kindOf(order).seller(order)
    return { order: orderView(order, side), shopAddr, servicePhone, ...offersWith(order) }
  },
  '/order/getShopOrder.json': call => ({
    order: orderView(soldOrder(call, { id: call.params.id }), 'seller'),
  }),
  /** Staff who type in another shop's number learn only whose it is. */
  '/order/getOrderByOrderNum.json'(call) {
    const user = signedIn(call)
    const order = orderOf({ orderNum: call.params.orderNum })
    const side = sideOf(call, order)
    // Whoever has a side in the order gets the full view. Otherwise an account with a shop in
    // either field gets three fields, and one with neither is told that the order does not exist.
    if (side) return { order: orderView(order, side) }
    const { id, orderNum, shopId } = user.shopId || user.shopId1 ? order : refuse('订单不存在')
    return { order: { id, orderNum, shopId } }
  },
  /** What was posted (type 1), or else the codes to be exchanged. */
  '/order/getOrderPost.json'({ params }) {
    // An unknown number falls back to an empty object, so the answer is a null `orderPost` and not
    // a refusal.
    const { ems, codes, codeImg } = findOrder({ orderNum: params.orderNum }) ?? {}
    if (number(params.type) === 1) return { orderPost: ems ?? null }
    if (!codes) return { orderPost: null }
    return { orderPost: { remarks: codes.join(), codeImg: codeImg ?? codeAddress('bar', text(codes[0])) } }
  },
  '/order/payPointOrder.json'(call) {
    const order = boughtOrder(call, { id: call.params.id })
    checkUnpaid(order)
    // Must run before `payFor`, which fixes the sum as it starts: what a kind changes here is then
    // part of the amount, while a later change would have the payment refused.
    kindOf(order).beforePaying?.(order, call.params)
    return payFor(order)
  },
  /** Either side cancels with it, and the shop verifies, or confirms a verified order's service. */
  '/order/updateOrderStatus.json'(call) {
    const key = { id: call.params.id }
    const wanted = number(call.params.status)
    // One status serves two steps: the order is completed if its state allows that, and verified
    // otherwise.
    if (wanted === orderStatus.done)
      return takeAsStaff(call, key, may(soldOrder(call, key), 'complete') ? 'complete' : 'verify')
    if (wanted !== orderStatus.cancelled) refuse('不支持的操作')
    const { order } = seenOrder(call, key)
    // Cancelling twice is no error; the second call changes nothing.
    if (order.status !== orderStatus.cancelled) take(order, 'cancel')
  },
  '/order/comfirmOrderPost.json': call =>
    take(boughtOrder(call, { orderNum: call.params.orderNum }), 'receive'),
  '/order/delOrder.json': call => take(boughtOrder(call, { id: call.params.id }), 'delete'),
}
