/** The buyer's side of a refund: of one line for goods, of the whole order for a meal. */
import { orderTypes } from '../../../../src/backend/records/common/orderCodes'
import { type Call, type Handlers, number, refuse, text, yuan } from '../../../core'
import { boughtOrder, seenOrder } from './access'
import { askRefund, checkRefundable, dropRefund, refundable, refundOf } from './refunds'
import { refundView } from './view'

/** What a call about a refund means by its `orderId`. */
export function refunded({ orderId, orderType = orderTypes.goods }: Call['params']) {
  // For goods, or when no `orderType` is sent, `orderId` is the id of an order line, and the order
  // is looked up through that line. For any other type it is the order's own id, and `lineId`
  // stays undefined, which the refund functions read as the whole order.
  const lineId = number(orderType) === orderTypes.goods ? number(orderId) : undefined
  return { key: lineId === undefined ? { id: orderId } : { lineId }, lineId }
}

function addressesIn(json: unknown): string[] {
  // Empty text becomes an empty list, because `JSON.parse` would throw on it.
  const list: unknown = JSON.parse(text(json) || '[]')
  return Array.isArray(list) ? list.map(text) : refuse('凭证图片不正确')
}

export const handlers: Handlers = {
  '/order/getOrderReturnPrice.json'(call) {
    const { key, lineId } = refunded(call.params)
    const order = boughtOrder(call, key)
    // The same check that `askRefund` runs, so an amount is quoted just where a request would be
    // accepted.
    checkRefundable(order, lineId)
    const { cash, balance, points } = refundable(order, lineId)
    return { price: yuan(cash), balance: yuan(balance), jifen: points }
  },
  /** The amounts are the ledger's, whatever the caller names. */
  '/order/saveOrderReturn.json'(call) {
    const { key, lineId } = refunded(call.params)
    const { reason, goodsStatus, summary, returnImgs } = call.params
    askRefund(boughtOrder(call, key), lineId, {
      reason: text(reason) || undefined,
      goodsStatus: text(goodsStatus) || undefined,
      summary: text(summary) || undefined,
      pictures: addressesIn(returnImgs),
    })
  },
  '/order/getOrderReturn.json'(call) {
    const { key, lineId } = refunded(call.params)
    const { order } = seenOrder(call, key)
    // A dropped request is removed from `order.refunds`, so it is refused here just like one that
    // was never made.
    return { orderReturn: refundView(order, refundOf(order, lineId) ?? refuse('退款申请已撤销或不存在')) }
  },
  '/order/delOrderReturn.json'(call) {
    // Spread last, the caller's own `orderType` wins. Without one this path assumes a meal and
    // takes `orderId` for the whole order, where the other paths assume goods.
    const { key, lineId } = refunded({ orderType: orderTypes.meals, ...call.params })
    dropRefund(boughtOrder(call, key), lineId)
  },
}
