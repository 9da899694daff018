import type { OrderInfo, OrderLine } from '@/backend/records/common/orders'
import { Add, Mul } from '@/utils/decimals'
import { awaitsBooking } from '../payment/payFor'

interface Status {
  text: string
  icon?: string
  /** Said beside the status on the order's own page. */
  note?: string
  /** How the order's group buy stands. */
  group?: string
  /** Known to the purchases of a shop alone. */
  shopOnly?: boolean
}

export const unpaid = 0
export const paid = 1
export const cancelled = 6

const statuses: Record<number, Status> = {
  [unpaid]: { text: '待付款', icon: 'clock-o', group: '拼团待支付' },
  [paid]: { text: '已付款', icon: 'orders-o', group: '拼团已支付' },
  2: { text: '已发货', icon: 'logistics', group: '拼团已支付' },
  3: { text: '已签收', icon: 'passed', group: '拼团已支付' },
  4: { text: '已完成', icon: 'passed', group: '拼团已完成' },
  5: { text: '已核销', group: '拼团已完成' },
  [cancelled]: { text: '已取消', icon: 'orders-o', note: '订单已取消', group: '拼团已取消' },
  7: { text: '换货中', group: '拼团已支付' },
  8: { text: '换货完成', group: '拼团已完成' },
  9: { text: '退款中', icon: 'passed', note: '退款申请正受理中，请耐心等待', group: '拼团已取消' },
  10: { text: '退款完成', icon: 'passed', note: '款项及积分已退回到您的账户', group: '拼团已取消' },
  12: { text: '待沟通', shopOnly: true },
  13: { text: '待报价', shopOnly: true },
  14: { text: '打款中', shopOnly: true },
}

const beingBooked: Status = {
  text: '支付确认中',
  icon: 'clock-o',
  note: '请勿重复支付',
  group: '拼团支付确认中',
}

/** The user has paid, and the server still counts the order as unpaid. */
export const isBeingBooked = ({ id, status }: OrderInfo) => status === unpaid && awaitsBooking(id)

export const isUnpaid = (order: OrderInfo) => order.status === unpaid && !isBeingBooked(order)

export const wasNeverPaid = ({ status }: OrderInfo) => [unpaid, cancelled].includes(Number(status))

export const isReceived = ({ status }: OrderInfo) => [3, 4, 5].includes(Number(status))

export const awaitsReview = ({ pjFlag }: OrderInfo) => pjFlag === 'Y'

export const lineOf = ({ orderExtList }: OrderInfo, id?: number | string) =>
  orderExtList?.find(line => String(line.id) === String(id))

/** Asked for, or paid out. */
export const hasRefund = (line?: OrderLine) => line?.reingFlag === 'Y' || line?.retyFlag === 'Y'

/** Statuses that are not known show nothing. */
export function statusOf(order: OrderInfo, { mall = false } = {}): Status {
  const status = isBeingBooked(order) ? beingBooked : statuses[order.status]
  return !status || (mall && status.shopOnly) ? { text: '' } : status
}

/** In yuan, with two decimals. */
export const goodsTotal = ({ orderExtList = [] }: OrderInfo) =>
  orderExtList.reduce((total, { price = 0, stock }) => Add(total, Mul(price, stock)), 0).toFixed(2)
