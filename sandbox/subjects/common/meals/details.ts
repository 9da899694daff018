/** A meal as its own page reads it, for buyer and restaurant alike. */
import { foodTypes } from '../../../../src/backend/records/common/orderCodes'
import { type Handlers, moment, refuse } from '../../../core'
import { seenOrder } from '../orders/access'
import { findOrder } from '../orders/ledger'
import { offersWith } from '../orders/shared'
import { orderView, seenBy } from '../orders/view'
import { dishSums, dishViews } from './dishSums'
import { trackOf } from './track'

export const handlers: Handlers = {
  '/table/orderDetails.json'(call) {
    // `side` tells which party is asking, and both `seenBy` and `orderView` depend on it.
    const { order: own, side } = seenOrder(call, { id: call.params.id })
    if (own.kind !== 'meal') refuse('不是餐饮订单')
    // Two forms of the order are in use from here: `orderView` takes the stored one, while the
    // sums, offers, milestones and dishes come from what `seenBy` returns for this side.
    const order = seenBy(own, side)
    const view = orderView(own, side)
    // Later entries win, so the named fields below must stay after the spreads. An order without
    // milestones adds no times, and one without a host order has `hostOrderNum` undefined.
    return {
      ...view,
      ...dishSums(order),
      ...offersWith(order),
      ...Object.fromEntries(Object.entries(order.milestones ?? {}).map(([name, at]) => [name, moment(at)])),
      orderId: order.id,
      orderStatus: order.status,
      shopId: order.shopId,
      shopLogo: view.shopImg,
      number: order.table?.diningNum,
      hostOrderNum: findOrder({ id: order.table?.hostOrderId })?.orderNum,
      phone: order.foodType === foodTypes.table ? undefined : (view.addrPhone ?? view.user?.phone),
      addRphone: view.addrPhone,
      predictDeliveryTime: order.appointmentTime,
      statusRecord: trackOf(order),
      goodsInfo: dishViews(order.lines),
    }
  },
}
