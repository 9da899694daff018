import type { CinemaOrderParams } from '@/backend/records/cinema/tickets'
import { onEnter, replacePage } from '@/host'
import { getters } from '@/session'
import { ticketListPath } from '../tickets/ticket'

/** The order that the seat map has made. It lives in memory only: without it, the page gives way to the ticket list. */
export function useOrderInProgress() {
  const params = getters.getCinameOrderParams() || undefined
  if (!params) onEnter(() => replacePage(ticketListPath))
  return params
}

export const linesOf = ({
  cinemaShowTime,
  cinemaShowAdd,
  cinemaShowRoom,
  cinemaSeats,
}: CinemaOrderParams) => [
  cinemaShowTime,
  cinemaShowAdd,
  cinemaShowRoom,
  cinemaSeats.map(({ position }) => position).join(' '),
]

/** How many seats there are at each price, in the order of their first appearance. */
export function priceLinesOf({ cinemaSeats }: Pick<CinemaOrderParams, 'cinemaSeats'>) {
  const counts = new Map<number, number>()
  for (const { cinemaPrice } of cinemaSeats) counts.set(cinemaPrice, (counts.get(cinemaPrice) ?? 0) + 1)
  return [...counts].map(([price, count]) => ({ price, count }))
}

/** The result page's `data`. `pending`: the money may have gone, and the server has not booked it yet. */
export interface PaymentResult {
  result: boolean
  resultMsg: string
  pending?: boolean
  /** Coupons, points or balance were chosen, which paying later does not use. */
  hadDeductions?: boolean
}

export const showResult = (data: PaymentResult) => replacePage('/packagesH/paymentResult/main', { data })
