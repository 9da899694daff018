import type { Id } from '@/backend/records/basics'
import { orderStatus } from '@/backend/records/common/orderCodes'
import type { PayParams } from '@/backend/records/common/payments'
import type { Spending } from '@/composables/spending'

/** How the server counts an order. */
export type Booking = 'paid' | 'unpaid' | 'closed'

/** What is paid, and how the server is asked about it. Each kind of order has one function that makes it. */
export interface Payable {
  /** Keeps the ids of different kinds apart: "goods", "meal", "ticket". */
  kind: string
  /** The order's id; where the pay call creates the order, what it is made for (a restaurant, a balance). */
  target: Id
  /** Gets the id that the pay call has answered, by default `target`. */
  booking?(orderId: Id): Promise<Booking>
  /**
   * Where every pay call creates a record: returns the id of the newest one like it, so that a lost answer can be
   * looked up. Without `booking`, a new record counts as paid; with neither, the sheet's word counts.
   */
  newest?(): Promise<Id | undefined>
  /** The pay call only prepares the sheet: until that opens, nothing can have been paid. */
  onlyPrepares?: boolean
  /** Waits for the booking also when no sheet was needed, since the next page shows the order's status. */
  alwaysWaits?: boolean
  /** Further orders of this kind that the same sheet pays. */
  covers?(): Id[]
  /** The page on which the user can see whether it was paid. */
  records?: Spending['records']
  texts?: Partial<typeof usualTexts>
}

/** "pending" is paid too, but not booked by the server yet. */
export type PaymentEnding = 'paid' | 'pending' | 'cancelled' | 'refused' | 'unknown'

/** One tap on "去支付". */
export interface Attempt {
  /** The pay call, and nothing else: no answer means "perhaps paid". */
  send(): Promise<PayParams>
  /** What a checkout has shown. Without it, an order is paid as it stands. */
  shown?: { topayMoney: number; hasDeductions?: boolean }
  /**
   * Runs at every ending, which the user has been told of; not when the user declines a question. `orderId` is what
   * the pay call has answered, or what `newest` has found.
   */
  done?(ending: PaymentEnding, orderId?: Id): unknown
}

const usualTexts = {
  sending: '支付中',
  confirming: '正在确认支付结果',
  paid: '支付成功',
  cancelled: '取消支付',
  pending: '支付结果确认中，请勿重复支付',
}

export const textsOf = ({ texts }: Payable) => ({ ...usualTexts, ...texts })

/** For the orders that go by the common statuses. One that is not found is not paid. */
export function bookingOf(order?: { status?: number | string }): Booking {
  const status = Number(order?.status ?? orderStatus.unpaid)
  if (status === orderStatus.unpaid) return 'unpaid'
  return status === orderStatus.cancelled ? 'closed' : 'paid'
}
