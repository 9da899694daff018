import { foodTypes, orderStatus } from '../../../../src/backend/records/common/orderCodes'
/** A meal as its own page reads it, for buyer and restaurant alike. */
import { type Handlers, moment, refuse } from '../../../core'
import { seenOrder } from '../orders/access'
import { findOrder } from '../orders/ledger'
import { isClosed, type Order } from '../orders/record'
import { orderView } from '../orders/view'
import { dishSums, dishViews } from './dishSums'
import { wholeTable } from './meals'

function trackOf(order: Order) {
  const { acceptTime, mealPreparationTime, outMealTime, deliveryTime, hxTime } = order.milestones ?? {}
  const [refund] = order.refunds
  /** Seeded orders have no milestones, but the time of their last change. */
  const since = (state: number) => (order.status === state ? order.updateTime : undefined)
  const steps: [string, Date | undefined][] = [
    ['订单已提交', order.createTime],
    ['支付成功', order.payTime],
    ['商家已接单', acceptTime ?? since(orderStatus.accepted)],
    ['商家备餐中', mealPreparationTime],
    ['商家已出菜', outMealTime],
    ['订单已完成', deliveryTime ?? hxTime ?? since(orderStatus.done)],
    ['用户申请退款', refund?.createTime],
    ['退款完成', since(orderStatus.refunded)],
    [order.closedFor ? `商家关闭订单：${order.closedFor}` : '订单已关闭', since(orderStatus.cancelled)],
  ]
  const reached = steps.flatMap(([remark, time]) =>
    time ? { remark, createTime: moment(time), flag: 1 } : [],
  )
  const isOver = isClosed(order) || refund || order.status === orderStatus.done
  return isOver ? reached : [...reached, { remark: '订单完成', flag: 0 }]
}

export const handlers: Handlers = {
  '/table/orderDetails.json'(call) {
    const { order: own, side } = seenOrder(call, { id: call.params.id })
    if (own.kind !== 'meal') refuse('不是餐饮订单')
    const order = side === 'buyer' ? wholeTable(own) : own
    const view = orderView(order, side)
    return {
      ...view,
      ...dishSums(order),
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
