import { CircleCheck, ClipboardList, Clock, Truck } from '@lucide/vue'
import type { Component } from 'vue'
import { isOneOf, type OrderStatus, orderStatus } from '@/backend/records/common/orderCodes'
import type { OrderInfo, OrderLine } from '@/backend/records/common/orders'
import type { StatusLook } from '@/components/Status.vue'
import { Add, Mul } from '@/utils/decimals'
import { isSameId } from '@/utils/ids'
import { awaitsBooking } from '../payment/openPayments'
import { goodsPayment } from './goodsPayment'

interface Status extends StatusLook {
  icon?: Component
  /** Said beside the status on the order's own page. */
  note?: string
  /** How the order's group buy stands. */
  group?: string
  /** Known to the purchases of a shop alone. */
  shopOnly?: boolean
}

/** Only meals are accepted. */
type GoodsStatus = Exclude<OrderStatus, typeof orderStatus.accepted>

const statuses: Record<number, Status> = {
  [orderStatus.unpaid]: { text: '待付款', tone: 'pending', icon: Clock, group: '拼团待支付' },
  [orderStatus.paid]: { text: '已付款', tone: 'pending', icon: ClipboardList, group: '拼团已支付' },
  [orderStatus.shipped]: { text: '已发货', tone: 'pending', icon: Truck, group: '拼团已支付' },
  [orderStatus.signed]: { text: '已签收', tone: 'good', icon: CircleCheck, group: '拼团已支付' },
  [orderStatus.done]: { text: '已完成', tone: 'good', icon: CircleCheck, group: '拼团已完成' },
  [orderStatus.verified]: { text: '已核销', tone: 'good', group: '拼团已完成' },
  [orderStatus.cancelled]: {
    text: '已取消',
    tone: 'closed',
    icon: ClipboardList,
    note: '订单已取消',
    group: '拼团已取消',
  },
  [orderStatus.exchanging]: { text: '换货中', tone: 'pending', group: '拼团已支付' },
  [orderStatus.exchanged]: { text: '换货完成', tone: 'good', group: '拼团已完成' },
  [orderStatus.refunding]: {
    text: '退款中',
    tone: 'pending',
    icon: CircleCheck,
    note: '退款申请正受理中，请耐心等待',
    group: '拼团已取消',
  },
  [orderStatus.refunded]: {
    text: '退款完成',
    tone: 'closed',
    icon: CircleCheck,
    note: '款项及积分已退回到您的账户',
    group: '拼团已取消',
  },
  [orderStatus.toDiscuss]: { text: '待沟通', tone: 'pending', shopOnly: true },
  [orderStatus.toQuote]: { text: '待报价', tone: 'pending', shopOnly: true },
  [orderStatus.transferring]: { text: '打款中', tone: 'pending', shopOnly: true },
} satisfies Record<GoodsStatus, Status>

const beingBooked: Status = {
  text: '支付确认中',
  tone: 'pending',
  icon: Clock,
  note: '请勿重复支付',
  group: '拼团支付确认中',
}

/** The user has paid, and the server still counts the order as unpaid. */
export const isBeingBooked = ({ id, status }: OrderInfo) =>
  status === orderStatus.unpaid && awaitsBooking(goodsPayment(id))

export const isUnpaid = (order: OrderInfo) => order.status === orderStatus.unpaid && !isBeingBooked(order)

export const wasNeverPaid = ({ status }: OrderInfo) =>
  status === orderStatus.unpaid || status === orderStatus.cancelled

export const isReceived = ({ status }: OrderInfo) =>
  isOneOf(status, orderStatus.signed, orderStatus.done, orderStatus.verified)

export const awaitsReview = ({ pjFlag }: OrderInfo) => pjFlag === 'Y'

export const lineOf = ({ orderExtList }: OrderInfo, id?: number | string) =>
  orderExtList?.find(line => isSameId(line.id, id))

/** Asked for, or paid out. */
export const hasRefund = (line?: OrderLine) => line?.reingFlag === 'Y' || line?.retyFlag === 'Y'

/** Statuses that are not known show nothing. */
export function statusOf(order: OrderInfo, { mall = false } = {}): Status {
  const status = isBeingBooked(order) ? beingBooked : statuses[order.status]
  return !status || (mall && status.shopOnly) ? { text: '', tone: 'closed' } : status
}

/** In yuan, with two decimals. */
export const goodsTotal = ({ orderExtList = [] }: OrderInfo) =>
  orderExtList.reduce((total, { price = 0, stock }) => Add(total, Mul(price, stock)), 0).toFixed(2)

/** How the group buy of an order at this status stands. A meal that is accepted counts as paid. */
export const groupText = (status: number) =>
  statuses[status === orderStatus.accepted ? orderStatus.paid : status]?.group
