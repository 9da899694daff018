import type { OrderInfo } from '@/backend/records/orders'
import { Add, Mul } from '@/utils/decimals'

interface Status {
  text: string
  icon?: string
  /** Said beside the status on the order's own page. */
  note?: string
  /** How the order's group buy stands. */
  team?: string
}

export const unpaid = 0
export const paid = 1
export const cancelled = 6

const statuses: Record<number, Status> = {
  [unpaid]: { text: '待付款', icon: 'clock-o', team: '拼团待支付' },
  [paid]: { text: '已付款', icon: 'orders-o', team: '拼团已支付' },
  2: { text: '已发货', icon: 'logistics', team: '拼团已支付' },
  3: { text: '已签收', icon: 'passed', team: '拼团已支付' },
  4: { text: '已完成', icon: 'passed', team: '拼团已完成' },
  5: { text: '已核销', team: '拼团已完成' },
  [cancelled]: { text: '已取消', icon: 'orders-o', note: '订单已取消', team: '拼团已取消' },
  7: { text: '换货中', team: '拼团已支付' },
  8: { text: '换货完成', team: '拼团已完成' },
  9: { text: '退款中', icon: 'passed', note: '退款申请正受理中，请耐心等待', team: '拼团已取消' },
  10: { text: '退款完成', icon: 'passed', note: '款项及积分已退回到您的账户', team: '拼团已取消' },
  12: { text: '待沟通' },
  13: { text: '待报价' },
  14: { text: '打款中' },
}

/** Statuses that the app does not know show nothing. */
export const statusOf = ({ status }: OrderInfo): Status => statuses[status] ?? { text: '' }

export const isUnpaid = ({ status }: OrderInfo) => status === unpaid

/** What may be done with an order. */
const offers = {
  pay: isUnpaid,
  cancel: isUnpaid,
  showVerification: ({ hxFlag }) => hxFlag === 'Y',
  showExchange: ({ fwFlag }) => fwFlag === 'Y',
  showLogistics: ({ wlFlag }) => wlFlag === 'Y',
  confirmReceipt: ({ shFlag }) => shFlag === 'Y',
  remove: ({ celFlag }) => celFlag === 'Y',
  evaluate: ({ pjFlag }) => pjFlag === 'Y',
} satisfies Record<string, (order: OrderInfo) => boolean>

export type OrderAction = keyof typeof offers

export interface OrderButton {
  text: string
  action: OrderAction
  /** The next step of most users. */
  main?: boolean
}

export const buttonsFor = (order: OrderInfo, buttons: OrderButton[]) =>
  buttons.filter(({ action }) => offers[action](order))

/** In yuan, with two decimals. */
export const goodsTotal = ({ orderExtList }: OrderInfo) =>
  orderExtList.reduce((total, { price = 0, stock }) => Add(total, Mul(price, stock)), 0).toFixed(2)
