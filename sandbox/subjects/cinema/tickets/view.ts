/*
 * Turns a ticket order into the record that the client shows. Film, hall and times are looked up
 * through the show that the order names, while money, points and status come from the order
 * itself. Nothing is stored, so each call reflects the order's present state.
 */
import type { CinemaOrder } from '../../../../src/backend/records/cinema/tickets'
import { codeAddress } from '../../../codes'
import { day, dice, moment, yuan } from '../../../core'
import { isUnpaid, type Order, realPrice, totalPrice } from '../../common/orders/record'
import { personOf } from '../../common/people/passersBy'
import { posterOf } from '../films/films'
import { cinemaOf } from '../shows/cinemas'
import { endOf, hourOf } from '../shows/shows'
import { minutesToPay, showOfTicket } from './orderKind'

/** In yuan; it is part of each seat's price. */
const serviceFee = 3

/**
 * Amounts kept in fen go through `yuan`. `servicePrice` is counted in yuan already, so two seats
 * give 6, and it is shown as a share of the total, not added to it. `celTime` is a plain number of
 * milliseconds, 15 × 60,000 = 900,000 after creation, unlike the formatted times beside it.
 */
export function ticketView(order: Order): CinemaOrder {
  const show = showOfTicket(order)
  const { film, hall, start } = show
  const cinema = cinemaOf(hall.cinemaId)
  const seats = order.ticket?.seatIds.length ?? 0
  // The code is derived from the order number instead of being saved. While the order is unpaid it
  // is undefined, which leaves `qrCode` undefined too.
  const ticketCode = isUnpaid(order) ? undefined : String(10_000_000 + dice(order.orderNum)(90_000_000))
  return {
    id: order.id,
    orderNum: order.orderNum,
    status: order.status,
    assess: order.reviewed ? 1 : 0,
    cinemaId: cinema.id,
    cinemaName: cinema.name,
    cinemaAddr: cinema.street,
    cineMovieId: film.id,
    movieName: film.name,
    movieImg: posterOf(film),
    movieTime: `${day(start)} ${hourOf(start)}-${hourOf(endOf(show))}`,
    movieformat: `${film.language} ${film.dimension}`,
    hallName: hall.name,
    movieSeat: order.ticket?.movieSeat,
    totalStock: seats,
    totalPrice: yuan(totalPrice(order)),
    servicePrice: seats * serviceFee,
    totalPoint: order.used.points,
    balance: yuan(order.used.balance),
    vPrice: yuan(order.discounts.vPrice ?? 0),
    cuponPrice: yuan(order.discounts.vPrice ?? 0),
    // The cinemas charge nothing for a refund.
    refundPrice: 0,
    realPrice: yuan(realPrice(order)),
    ticketCode,
    qrCode: ticketCode && codeAddress('qr', ticketCode),
    userPhone: order.ticketPhone ?? personOf(order.userId).phone,
    createTime: moment(order.createTime),
    payTime: order.payTime && moment(order.payTime),
    updateTime: moment(order.updateTime),
    celTime: order.createTime.getTime() + minutesToPay * 60_000,
  }
}
