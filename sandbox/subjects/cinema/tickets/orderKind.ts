/** The tickets for some seats of one show. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { at, type Call, daysAgo, fen, number, refuse, sum } from '../../../core'
import { boughtOrder } from '../../common/orders/access'
import { type Draft, defineKind, isAt } from '../../common/orders/kind'
import { commonSteps, type OrderKey, ordersOf } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { timeFor } from '../../common/orders/mallHistory'
import type { Order } from '../../common/orders/record'
import { chain } from '../../outlet/restock/catalogue'
import { cinemaOf } from '../shows/cinemas'
import { type Place, seatCalled } from '../shows/seats'
import { type Show, showOf, showsOn } from '../shows/shows'

/**
 * These fields are optional because only orders with a ticket carry them. Readers therefore go
 * through `order.ticket?.`, and the presence of `ticket` is also what tells a ticket order from
 * the other kinds.
 */
declare module '../../common/orders/record' {
  interface Order {
    ticket?: { showId: number; seatIds: string[]; movieSeat: string }
    /** The number that the buyer has left with the cinema. */
    ticketPhone?: string
  }
}

export const minutesToPay = 15

/**
 * `lines` stays empty because the seats are described by `ticket`; the amount is the sum of the
 * seat prices, each turned into fen before adding. `seatIds` and `movieSeat` come from the same
 * array and so keep the same order.
 */
export const ticketFor = (show: Show, seats: Place[]): Draft => ({
  shopId: show.hall.cinemaId,
  cinemaId: show.hall.cinemaId,
  lines: [],
  amount: sum(seats, ({ price }) => fen(price)),
  ticket: {
    showId: show.id,
    seatIds: seats.map(({ cineSeatId }) => cineSeatId),
    movieSeat: seats.map(({ position }) => position).join(),
  },
})

export const showOfTicket = (order: Order) => showOf(order.ticket?.showId)

export const ticketsOf = (userId: number) => ordersOf(userId, 'ticket').filter(({ deleted }) => !deleted)

/**
 * An order of another kind gets the same refusal as an unknown one, so callers can rely on
 * `ticket` being set.
 */
export function boughtTicket(call: Call, key: OrderKey) {
  const order = boughtOrder(call, key)
  return order.ticket ? order : refuse('订单不存在')
}

/** Two seats for the last show of a film on a day; days ahead are below 0. */
function twoSeats(filmId: number, daysBack: number, row = 3) {
  const ofFilm = showsOn(daysAgo(daysBack), 1).filter(({ film }) => film.id === filmId)
  const show = at(ofFilm, -1)
  return ticketFor(show, [seatCalled(show, `${row}排3座`), seatCalled(show, `${row}排4座`)])
}

/**
 * A row's position fixes its order id, since `seeded` adds it to `firstId`: user 121 gets 96001
 * (unpaid) to 96007 (refunded). The samples in tickets.ts name 96002 and 96007, so a reordered
 * list changes what they open.
 */
const history: [state: number, filmId: number, showDaysBack: number, reviewed?: boolean][] = [
  [orderStatus.unpaid, 3, -4],
  [orderStatus.paid, 1, -2],
  [orderStatus.done, 2, 2],
  [orderStatus.refunding, 4, -3],
  [orderStatus.done, 5, 6, true],
  [orderStatus.cancelled, 1, 7],
  [orderStatus.refunded, 3, 9],
]

/**
 * The order is dated a day before a past show: 6 days back gives 7. For a coming show, -4 gives
 * max(0, -3) = 0, so no order is dated in the future. The two users get different rows, 3 and 2,
 * and so don't claim the same seats.
 */
const seeded = (userId: number, firstId: number, row: number) =>
  history.map(([state, filmId, daysBack, reviewed], nth) =>
    newOrder('ticket', userId, {
      ...twoSeats(filmId, daysBack, row),
      id: firstId + nth,
      status: state,
      createTime: timeFor(state, Math.max(0, daysBack + 1)),
      reviewed,
    }),
  )

defineKind('ticket', {
  letters: 'YP',
  // Tickets have a list of their own.
  orderType: -1,
  spentAs: '影院购票',
  minutesToPay,
  // `shopName` must follow the spread, so that the cinema's name replaces any name that `chain`
  // brings.
  seller: ({ shopId }) => ({ ...chain, shopName: cinemaOf(shopId).name }),
  view: () => ({}),
  steps: {
    ...commonSteps,
    collect: {
      when: isAt(orderStatus.paid),
      otherwise: '订单未支付或已取票',
      run(order) {
        order.status = orderStatus.done
      },
    },
  },
  // A missing or zero film or row falls back to 1, and the show is five days ahead, which leaves
  // time to pay, collect or refund.
  draft: ({ movieId, row }) => twoSeats(number(movieId) || 1, -5, number(row) || 1),
  seed: () => [...seeded(121, 96001, 3), ...seeded(101, 96021, 2)],
})
