/** The way that a meal has come. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { riderStates, trackSteps } from '../../../../src/backend/records/dining/deliveries'
import { moment } from '../../../core'
import { isClosed, type Order } from '../orders/record'

/**
 * Sets out the possible steps in a fixed order, each with its time if it was reached, and drops
 * the rest. Nothing is sorted by time, so the order of the rows is the order shown.
 */
export function trackOf(order: Order) {
  const { acceptTime, mealPreparationTime, outMealTime, deliveryTime, hxTime } = order.milestones ?? {}
  // Undefined when there has been no refund; both the refund step and isOver rely on that.
  const [refund] = order.refunds
  /** Seeded orders have no milestones, but the time of their last change. */
  const since = (state: number) => (order.status === state ? order.updateTime : undefined)
  // Finds when the rider began a leg; an order without a ride leaves the rider's steps out.
  const rider = (state: number) => order.ride?.find(leg => leg.state === state)?.since
  const steps: [remark: string, time: Date | undefined, status?: number][] = [
    ['订单已提交', order.createTime],
    ['支付成功', order.payTime, trackSteps.paid],
    ['商家已接单', acceptTime ?? since(orderStatus.accepted), trackSteps.accepted],
    ['商家备餐中', mealPreparationTime, trackSteps.preparing],
    ['商家已出菜', outMealTime, trackSteps.prepared],
    ['骑手已接单', rider(riderStates.assigned), trackSteps.riderAssigned],
    ['骑手已到店', rider(riderStates.atShop), trackSteps.riderAtShop],
    ['骑手已取餐', rider(riderStates.onTheWay), trackSteps.onTheWay],
    ['订单已完成', deliveryTime ?? hxTime ?? since(orderStatus.done), trackSteps.done],
    ['用户申请退款', refund?.createTime],
    ['退款完成', since(orderStatus.refunded)],
    [order.closedFor ? `商家关闭订单：${order.closedFor}` : '订单已关闭', since(orderStatus.cancelled)],
  ]
  // Returning an empty array removes a step without a time. An order that is merely submitted
  // keeps one row.
  const reached = steps.flatMap(([remark, time, status]) =>
    time ? { status, remark, createTime: moment(time), flag: 1 } : [],
  )
  // A refund is enough to withhold the pending last row, which has flag 0 and no time.
  const isOver = isClosed(order) || refund || order.status === orderStatus.done
  return isOver ? reached : [...reached, { status: trackSteps.done, remark: '订单完成', flag: 0 }]
}
