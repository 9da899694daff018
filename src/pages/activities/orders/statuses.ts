/*
 * Decides how an order looks from its status: its text, tone, amount, note and buttons. Detail and
 * list share one table of looks, and lookOf is the way into it, because an order that is paid but
 * not yet booked must not look unpaid. buttonsOf builds on lookOf, so such an order loses its
 * buttons as well.
 */
import { type ActivityOrder, notSignedIn, signUpStatuses } from '@/backend/records/activities/signUps'
import type { StatusLook } from '@/components/Status.vue'
import { awaitsBooking } from '@/pages/common/payment/openPayments'
import { signUpPayment } from './signUpOrder'

const buttons = {
  pay: { text: '去支付', main: true },
  cancel: { text: '取消订单' },
  withdraw: { text: '取消报名' },
  remove: { text: '删除订单' },
}

/**
 * A new key here also needs an entry in the writes of useSignUpActions, which handles only pay on
 * its own.
 */
export type SignUpAction = keyof typeof buttons

interface SignUpLook extends StatusLook {
  /** In the detail, where it differs from the list's text. */
  heading?: string
  /**
   * The label and the order's field that holds the sum. An unpaid or timed-out order takes
   * projectCost, as nothing has been paid.
   */
  amount: [name: string, field: 'paymentPrice' | 'projectCost']
  note?: string
  actions?: SignUpAction[]
}

const { inReview, approved, rejected, unpaid, timedOut, cancelled, refunding } = signUpStatuses

/**
 * A status without an entry has no look, and buttonsOf then gives an empty list. An entry without
 * actions offers no buttons.
 */
const looks: Record<number, SignUpLook> = {
  [inReview]: {
    text: '待审核',
    tone: 'pending',
    amount: ['已付金额：', 'paymentPrice'],
    note: '订单已付款,请耐心等待报名审核',
    actions: ['withdraw'],
  },
  [approved]: {
    text: '审核已通过',
    tone: 'good',
    amount: ['已付金额：', 'paymentPrice'],
    note: '报名已通过审核,请留意活动进行时间',
    actions: ['withdraw'],
  },
  [rejected]: {
    text: '审核未通过',
    tone: 'bad',
    amount: ['已退金额：', 'paymentPrice'],
    note: '报名未通过审核,请重新报名',
  },
  [unpaid]: {
    text: '待支付',
    heading: '待付款',
    tone: 'pending',
    amount: ['待支付金额：', 'projectCost'],
    actions: ['pay', 'cancel'],
  },
  [timedOut]: {
    text: '支付失败',
    tone: 'bad',
    amount: ['未支付金额：', 'projectCost'],
    note: '订单支付已超时',
  },
  [cancelled]: {
    text: '已取消',
    tone: 'closed',
    amount: ['订单金额：', 'paymentPrice'],
    note: '订单取消成功',
    actions: ['remove'],
  },
  [refunding]: {
    text: '退款中',
    tone: 'pending',
    amount: ['退款金额', 'paymentPrice'],
    note: '取消报名，申请订单退款中',
  },
}

/**
 * It has no actions on purpose of the rule in its note: with no pay button, the user cannot pay a
 * second time while the booking is awaited.
 */
const beingBooked: SignUpLook = {
  text: '支付确认中',
  tone: 'pending',
  amount: ['订单金额：', 'projectCost'],
  note: '支付结果确认中，请勿重复支付',
}

/** The user has paid, and the server still counts the order as unpaid. */
export const isBeingBooked = ({ status, orderId }: ActivityOrder) =>
  status === unpaid && awaitsBooking(signUpPayment(orderId))

/**
 * The booking is checked first; the table alone would give the unpaid look with its pay button.
 */
export const lookOf = (order: ActivityOrder): SignUpLook | undefined =>
  isBeingBooked(order) ? beingBooked : looks[order.status]

/** Who has signed in on site can no longer withdraw. */
export const buttonsOf = (order: ActivityOrder) =>
  (lookOf(order)?.actions ?? [])
    .filter(action => action !== 'withdraw' || order.signState === notSignedIn)
    .map(action => ({ ...buttons[action], action }))

/**
 * This goes by the status alone, so an order being booked still shows projectCost as due. An
 * unpaid order of 39.9 gives that sum, and a cancelled one without a paymentPrice gives 0.
 */
export const sumOf = ({ status, projectCost = 0, paymentPrice = 0 }: ActivityOrder) =>
  status === unpaid ? { name: '待付金额：', value: projectCost } : { name: '实付金额：', value: paymentPrice }

/**
 * The empty value asks for orders of every status. Refunding orders have no tab of their own and
 * are found under the first one.
 */
export const tabs = [
  { text: '全部', value: '' },
  ...[unpaid, inReview, approved, rejected, timedOut, cancelled].map(status => ({
    text: looks[status]?.text ?? '',
    value: String(status),
  })),
]
