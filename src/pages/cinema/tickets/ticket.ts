import { getMovieOrder } from '@/backend/cinema'
import type { Id } from '@/backend/records/basics'
import type { CinemaOrder } from '@/backend/records/cinema/tickets'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { needed } from '@/backend/reply'
import type { StatusLook } from '@/components/Status.vue'
import { appEvent, openPage } from '@/host'
import { awaitsBooking } from '@/pages/common/payment/openPayments'
import { asUser } from '@/session'

const { unpaid, paid, done, cancelled, refunding, refunded } = orderStatus

export const ticketListPath = '/packagesH/cinemaOrder/main'
export const ticketPath = '/packagesH/movieTicke/main'

export const openTicket = (orderId: Id) => openPage(ticketPath, { orderId })

export const readTicket = async (id: Id | undefined) => needed((await asUser(getMovieOrder, { id })).order)

/** What has become known of an order; `known` is absent when it was deleted. */
export const ticketChanged = appEvent<{ id: Id; known?: Partial<CinemaOrder> }>()

/** Reads an order, and lets every page that shows it follow. */
export async function rereadTicket(id: Id | undefined) {
  const known = await readTicket(id)
  await ticketChanged.emit({ id: known.id, known })
  return known
}

/** `stamp` lies over a code that no longer holds. */
type TicketStatus = StatusLook & { stamp?: string }

const refundedLook: TicketStatus = { text: '退款完成', tone: 'closed', stamp: '已退票' }
const statuses: Record<number, TicketStatus> = {
  [unpaid]: { text: '未付款', tone: 'pending' },
  [paid]: { text: '已支付', tone: 'good' },
  [done]: { text: '已完成', tone: 'good', stamp: '已取票' },
  [cancelled]: { text: '已取消', tone: 'closed' },
  [refunding]: { text: '退款中', tone: 'pending', stamp: '正在退票' },
  [refunded]: refundedLook,
}

const beingBooked: TicketStatus = { text: '支付确认中', tone: 'pending' }

/** By which the payment of an order is known. */
export const paymentKey = (id: Id) => ({ kind: 'ticket', target: id })

/** The user has paid, and the server still counts the order as unpaid. */
export const isBeingBooked = ({ id, status }: CinemaOrder) =>
  status === unpaid && awaitsBooking(paymentKey(id))

export const statusOf = (order: CinemaOrder) =>
  isBeingBooked(order) ? beingBooked : (statuses[order.status] ?? refundedLook)

export const wasPaid = ({ status }: CinemaOrder) => status !== unpaid && status !== cancelled

export const secondsToPay = ({ celTime = 0 }: Pick<CinemaOrder, 'celTime'>) =>
  Math.max(0, Math.floor((celTime - Date.now()) / 1000))
