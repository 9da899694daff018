import type { CinemaOrder } from '@/backend/records/cinema/tickets'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { isBeingBooked } from './ticket'

export type TicketAction =
  'cancel' | 'pay' | 'askRefund' | 'review' | 'remove' | 'withdrawRefund' | 'showRefund'

export interface TicketButton {
  action: TicketAction
  text: string
  main?: boolean
}

type ButtonsByStatus = Record<number, TicketButton[]>

const { unpaid, paid, done, cancelled, refunding, refunded } = orderStatus
const cancel: TicketButton = { action: 'cancel', text: '取消订单' }
const showRefund: TicketButton = { action: 'showRefund', text: '退票详情' }

/** The money has gone, so the order must not be cancelled; paying again asks for its booking first. */
const checkPayment: TicketButton = { action: 'pay', text: '查询支付结果', main: true }

const buttons: Record<'card' | 'page', ButtonsByStatus> = {
  card: {
    [unpaid]: [cancel, { action: 'pay', text: '去付款', main: true }],
    [done]: [{ action: 'review', text: '去评价', main: true }],
    [refunded]: [showRefund],
  },
  page: {
    [unpaid]: [cancel, { action: 'pay', text: '去支付', main: true }],
    [paid]: [{ action: 'askRefund', text: '申请退票' }],
    [done]: [{ action: 'review', text: '写影评', main: true }],
    [cancelled]: [{ action: 'remove', text: '删除订单' }],
    [refunding]: [{ action: 'withdrawRefund', text: '取消退票' }, showRefund],
    [refunded]: [showRefund],
  },
}

/** What an order offers on its card in the list, or on its own page. */
export function buttonsOf(order: CinemaOrder, place: keyof typeof buttons) {
  if (isBeingBooked(order)) return [checkPayment]
  return (buttons[place][order.status] ?? []).filter(({ action }) => action !== 'review' || !order.assess)
}
