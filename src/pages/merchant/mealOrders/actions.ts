import { changeOrderStatus } from '@/backend/cateringOrders'
import { rejectRefunding } from '@/backend/merchantBench'
import { type OrderStatus, orderStatus, orderTypes } from '@/backend/records/common/orderCodes'
import {
  closeOrder,
  mealPreparation,
  ordeReceiving,
  print,
  updateChaWeiByOrderId,
} from '@/backend/tableService'
import { openPage, type Question, toast } from '@/host'
import { isAt, type Meal, type MealState } from '@/pages/common/meals/mealOrder'
import { thinkTwice } from '@/pages/common/orders/thinkTwice'
import { openMealRefund } from '@/pages/common/refunds/openRefund'
import { asUser } from '@/session'
import { agreeToRefund } from '../shared/agreeToRefund'
import { agreeQuestion, foundVerified, refuseQuestion, verifyQuestion } from '../shared/questions'

/** What a dialog has collected. */
export interface Entered {
  reason?: string
  number?: number
}

interface Button {
  text: string
  /** It takes the order to its next step. */
  main?: boolean
  /** What it needs of an order besides the status. */
  when?(order: Meal): boolean
}

export interface Change extends Button {
  /** The dialog that comes first. */
  asks?: keyof Entered
  question?: Question
  loadingText?: string
  send(order: Meal, entered: Entered): Promise<unknown>
  doneText?: string
  ifFound?: Question
  /** What is then known of the order, until it is read again. Without it, the order stays as it is. */
  makes?(entered: Entered): Partial<MealState>
  /** Whether the order as it is read shows the change; by default all that it `makes` must be there. */
  showsIn?(order: Meal): boolean
}

export interface Link extends Button {
  open(order: Meal): unknown
}

export type Action = Change | Link

export const accept: Change = {
  text: '接单',
  main: true,
  question: thinkTwice('确定接单？'),
  send: ({ id }) => asUser(ordeReceiving, { id }),
  makes: () => ({ status: orderStatus.accepted }),
}

const kitchenStep = (text: string, mealPreparationFlag: number): Change => ({
  text,
  when: order => order.mealPreparationFlag !== mealPreparationFlag,
  question: thinkTwice(`确定要修改订单状态为${text}？`),
  send: ({ id }) => asUser(mealPreparation, { id, mealPreparationFlag }),
  makes: () => ({ mealPreparationFlag }),
})

export const prepare = kitchenStep('备餐', 1)
export const serve = kitchenStep('出菜', 2)

export const verify: Change = {
  text: '去核销',
  main: true,
  question: verifyQuestion,
  send: ({ id }) => asUser(changeOrderStatus, { id, status: orderStatus.done }),
  ifFound: foundVerified,
  makes: () => ({ status: orderStatus.done }),
  showsIn: order => isAt(order, orderStatus.done, orderStatus.reviewed),
}

const awaitsAnswer = ({ refundStatus }: Meal) => refundStatus === 'N'

export const agree: Change = {
  text: '同意退款',
  main: true,
  when: awaitsAnswer,
  question: agreeQuestion,
  loadingText: '退款中',
  send: ({ id }) => agreeToRefund({ orderId: id, orderType: orderTypes.meals }),
  doneText: '同意退款成功',
  makes: () => ({ status: orderStatus.refunded, refundStatus: 'Y' }),
  // The status may follow only when the money has gone back.
  showsIn: order =>
    isAt(order, orderStatus.refunded) || (isAt(order, orderStatus.refunding) && !awaitsAnswer(order)),
}

export const refuse: Change = {
  text: '拒绝退款',
  when: awaitsAnswer,
  question: refuseQuestion,
  loadingText: '处理中',
  send: ({ id }) => asUser(rejectRefunding, { orderId: id, orderType: orderTypes.meals }),
  doneText: '拒绝退款成功',
  makes: () => ({ refundStatus: undefined }),
  showsIn: order => !isAt(order, orderStatus.refunding, orderStatus.refunded),
}

export const close: Change = {
  text: '关闭订单',
  asks: 'reason',
  question: thinkTwice('确定要关闭订单？'),
  send: ({ id }, { reason }) => asUser(closeOrder, { id, reason }),
  makes: () => ({ status: orderStatus.cancelled }),
}

export const changeSeats: Change = {
  text: '更改茶位',
  asks: 'number',
  send: ({ id }, { number }) => asUser(updateChaWeiByOrderId, { id, number }),
  makes: ({ number }) => ({ diningNum: number }),
}

export const printTicket: Change = {
  text: '打印小票',
  send: ({ id }) => asUser(print, { id }).then(() => toast('正在打印')),
}

export const changeDishes: Link = {
  text: '更改菜品',
  open: ({ id }) => openPage('/packagesH/tsChangeFood/main', { orderId: id }),
}

export const refundProgress: Link = {
  text: '退款详情',
  open: ({ id }) => openMealRefund(id, { from: 'work' }),
}

/** A page's buttons in their order, each with the statuses in which it shows. */
export type Offers = [Action, ...statuses: OrderStatus[]][]

export const offered = (offers: Offers, order: Meal) =>
  offers
    .filter(([{ when }, ...statuses]) => isAt(order, ...statuses) && (when?.(order) ?? true))
    .map(([action]) => action)
