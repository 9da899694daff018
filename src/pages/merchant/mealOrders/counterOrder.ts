/*
 * Reads an order for the counter and derives its buttons, facts and amounts. The buttons are
 * variants of the shared actions with other texts and checks, and `offers` ties them to statuses.
 * `offered` filters that table by status and by an action's `when`; `buttonsOf` then checks
 * whether a service is still owed. No state is kept here, so the results must be derived anew once
 * the order has been read again.
 */
import { getOrderDetail } from '@/backend/cateringOrders'
import { orderStatus } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import { needed } from '@/backend/reply'
import type { Fact } from '@/components/Facts.vue'
import { hasDishes, isAddOn, isAt, kindOf, type Meal } from '@/pages/common/meals/mealOrder'
import { moneyFact, pointsFact } from '@/pages/common/orders/facts'
import { openMealRefund } from '@/pages/common/refunds/openRefund'
import { asUser } from '@/session'
import { foundDone } from '../shared/questions'
import {
  agree,
  type Change,
  type Link,
  type Offers,
  offered,
  printTicket,
  refundProgress,
  verify,
} from './actions'

export const readAtCounter = async ({ id }: { id?: number | string }) =>
  needed((await asUser(getOrderDetail, { id })).order)

const confirmVerification: Change = {
  ...verify,
  text: '确认核销',
  doneText: '核销成功',
  // A scanned code may be that of goods, which have a status of their own for it.
  showsIn: order => isAt(order, orderStatus.done, orderStatus.verified),
}

/** Once it is accepted, a pick-up or a table waits for its code, and staff may have scanned that to come here. */
const confirmAccepted: Change = {
  ...confirmVerification,
  // A delivery or a bill gets no button here, nor does an add-on at a table.
  when: order => kindOf(order) === 'pickUp' || (kindOf(order) === 'table' && !isAddOn(order)),
}

/**
 * Sends the same status as `verify`, so a verified order moves on to done; `showsIn` is inherited
 * too.
 */
const confirmService: Change = {
  ...verify,
  text: '确认服务',
  question: { ...verify.question, text: '不可恢复！确定要服务此订单？' },
  doneText: '服务成功',
  ifFound: foundDone('该订单的服务现已确认'),
}

const progress: Link = {
  ...refundProgress,
  open: ({ id, status }: Meal) => openMealRefund(id, { status }),
}

/**
 * Rows give the order of the buttons: an unanswered refund shows `agree` before `progress`, an
 * answered one `progress` alone.
 */
const offers: Offers = [
  [confirmVerification, orderStatus.paid, orderStatus.shipped],
  [confirmAccepted, orderStatus.accepted],
  [confirmService, orderStatus.verified],
  [agree, orderStatus.refunding],
  [progress, orderStatus.refunding, orderStatus.refunded],
  [printTicket, orderStatus.paid, orderStatus.done],
]

/**
 * Compares by identity, so `offers` must hold this very object. Without a first entry whose
 * `downSet` is 1, the button goes.
 */
export const buttonsOf = (order: OrderInfo) =>
  offered(offers, order).filter(action => action !== confirmService || order.orderExtList?.[0]?.downSet === 1)

/**
 * `|| false` turns an amount of 0 into the same `false` that an order without dishes gives for its
 * service fee.
 */
export const factsOf = (order: OrderInfo): Fact[] => [
  { name: '订单编号：', value: order.orderNum, copy: true },
  { name: '下单时间：', value: order.createTime },
  pointsFact('积分抵扣：', order.totalPoint),
  moneyFact('余额抵扣：', order.balance),
  moneyFact('卡券抵扣：', order.vPrice),
  moneyFact('折扣优惠：', order.cuponPrice || false),
  moneyFact('满减优惠：', order.fullCupon || false),
  moneyFact('服务费：', hasDishes(order) && order.servicePrice),
  moneyFact('订单金额：', order.totalPrice),
]

export const amountsOf = (order: OrderInfo): Fact[] => [
  moneyFact('订单金额', order.totalPrice),
  moneyFact('服务费', hasDishes(order) && order.servicePrice, '+ '),
  pointsFact('积分抵扣', order.totalPoint, '-'),
  moneyFact('卡券抵扣', order.vPrice, '- '),
  moneyFact('余额抵扣', order.balance, '- '),
  moneyFact('计佣金额', order.totalRetailPrice),
  moneyFact('用户佣金', order.userRetailPrice, '-'),
  moneyFact('补贴佣金', order.retailPrice),
]
