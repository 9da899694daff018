import { shallowReactive } from 'vue'
import type { Id } from '@/backend/records/basics'
import { isOneOf, orderStatus } from '@/backend/records/common/orderCodes'
import { doubtsOf, endDoubt, findDoubt, noteDoubt } from '@/session/doubts'
import { type Booking, bookingOf, type Payable } from './payable'

/** A payment that the server has not been seen to book. It is stored, and outlives page and restart. */
export interface OpenPayment {
  amount?: number
  /** The sheet has said so. */
  isPaid?: boolean
  orderId?: Id
  /** What `newest` returned before the pay call; the empty text for none. */
  newestBefore?: string
  /** It was begun while another was in doubt, so a new record may be that one's. */
  followsDoubt?: boolean
  /** The user has agreed to pay for something else meanwhile. */
  isAccepted?: boolean
  /** All keys under which it is noted. */
  keys?: string[]
}

const { cancelled, refunding, refunded } = orderStatus

type Key = Pick<Payable, 'kind' | 'target' | 'newest'>

/** A restaurant's id may be an order's too, so what creates orders has keys of its own. */
export const keyOf = ({ kind, target, newest }: Key) => `${newest ? 'new ' : ''}${kind}:${target}`

/** The keys of the payments that are under way in this run of the app. */
export const runningPayments = shallowReactive(new Set<string>())

export function findPayment(key: Key): OpenPayment | undefined {
  const clue = findDoubt('payment', keyOf(key))?.clue
  return clue ? JSON.parse(String(clue)) : undefined
}

/** The order's own page must know of it too, whatever page has begun it. */
function keysOf(payable: Payable, { orderId }: OpenPayment) {
  const orderIds = [...(orderId ? [orderId] : []), ...(payable.covers?.() ?? [])]
  return [keyOf(payable), ...orderIds.map(target => keyOf({ kind: payable.kind, target }))]
}

/** Returns the key by which its order's own page knows it. */
export function notePayment(payable: Payable, payment: OpenPayment) {
  payment.keys = keysOf(payable, payment)
  for (const target of payment.keys)
    noteDoubt({ kind: 'payment', target, amount: payment.amount, clue: JSON.stringify(payment) })
  return payment.keys.at(-1)
}

export function endPayment(payable: Payable, payment: OpenPayment = {}) {
  for (const target of keysOf(payable, payment)) endDoubt('payment', target)
}

/** The user has paid, and the server has not been seen to book it. */
export const awaitsBooking = (key: Key) => Boolean(findPayment(key)?.isPaid)

/** Under way, unknown or not booked yet: no deadline may give such an order up. */
export const isPaymentOpen = (key: Key) => runningPayments.has(keyOf(key)) || Boolean(findPayment(key))

/** For an order's own page: who has seen there how a payment has ended needs no word of it. */
export function endSeenPayment(payable: Payable, order?: { status?: number }) {
  if (bookingOf(order) === 'unpaid') return
  for (const key of findPayment(payable)?.keys ?? []) endDoubt('payment', key)
}

/** Whether an order was given up or paid back, or is paid and the user knows: no payment of its kind is in doubt. */
export function isSettled(kind: string, order?: { status?: number }) {
  if (bookingOf(order) === 'unpaid') return false
  const isInDoubt = doubtsOf('payment').some(({ target }) => target.startsWith(`${kind}:`))
  return !isInDoubt || isOneOf(order?.status, cancelled, refunding, refunded)
}

/** Asks the server once. An order that a call without an answer has made is entered into `payment`. */
export async function lookUp({ target, booking, newest }: Payable, payment: OpenPayment): Promise<Booking> {
  if (!newest) return booking?.(payment.orderId ?? target) ?? 'unpaid'
  if (booking && payment.orderId) return booking(payment.orderId)
  if (payment.followsDoubt && !payment.isPaid) return 'unpaid'
  const id = await newest()
  if (!id || payment.newestBefore === undefined || String(id) === payment.newestBefore) return 'unpaid'
  if (!booking) return 'paid'
  payment.orderId = id
  return booking(id)
}
