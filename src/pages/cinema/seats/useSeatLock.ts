import { celMovieOrder, createMovieOrder, getyyOrderList } from '@/backend/cinema'
import type { CinemaOrderParams, LockedOrder } from '@/backend/records/cinema/tickets'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { ignoreFailed, NoAnswer, whenRefused } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { onLoad, openPage } from '@/host'
import { recallPayments } from '@/pages/common/payment/earlierPayment'
import { isPaymentOpen } from '@/pages/common/payment/openPayments'
import { asUser, commit } from '@/session'
import { isSameId } from '@/utils/ids'
import { seatsKept } from '../checkout/seatsKept'
import { ticketPayment } from '../tickets/payTicket'
import { ticketListPath } from '../tickets/ticket'
import { positionOf, type Seat } from './seatRules'
import { type ChosenShow, filmOfShow } from './show'

const readUnpaid = async () =>
  (await asUser(getyyOrderList, { status: orderStatus.unpaid, curPage: 1 })).orderList ?? []

const seatText = (seats: Seat[]) => seats.map(positionOf).join()

function paramsOf(show: ChosenShow, seats: Seat[], order: LockedOrder): CinemaOrderParams {
  const film = filmOfShow(show)
  const time = [show.businessDate, show.startTime, show.endTime, film?.movieLanguage, film?.movieDimensional]
  return {
    cinemaName: film?.movieName ?? '',
    cinemaShowTime: time.join(' '),
    cinemaShowAdd: show.cinemaName ?? order.cinemaName ?? '',
    cinemaShowRoom: show.hallName ?? '',
    cinemaSeats: seats.map(seat => ({ cinemaPrice: Number(seat.price), position: positionOf(seat) })),
    cinemaId: show.cinemaId,
    cineMovieId: film?.cineMovieId ?? '',
    orderInfor: order,
  }
}

/** Locks seats by making an unpaid order, and releases the one that the user has walked away from. */
export function useSeatLock(show: ChosenShow, onRefused: () => unknown) {
  const cineMovieId = filmOfShow(show)?.cineMovieId
  /** The order of the last lock, until it is released or the checkout keeps it. */
  let lockedId: number | undefined

  // The seats of a ticket whose payment had no answer look as if somebody else had them.
  onLoad(() => recallPayments('ticket', ticketPayment))

  seatsKept.on(id => {
    if (lockedId === id) lockedId = undefined
  })

  async function createOrder(seats: Seat[]): Promise<LockedOrder> {
    const { order } = await asUser(createMovieOrder, {
      cinemaId: show.cinemaId,
      cineMovieId,
      playId: show.id,
      totalStock: seats.length,
      areaId: seats.map(({ areaId }) => areaId).join(),
      seatId: seats.map(({ cineSeatId }) => cineSeatId).join(),
      movieSeat: seatText(seats),
    }).catch(whenRefused(() => onRefused()))
    if (!order) throw new NoAnswer()
    return order
  }

  const { act: lock, busy } = useWrite({
    key: show.id,
    loadingText: '加载中',
    send: createOrder,
    async lookUp(seats) {
      const order = (await readUnpaid()).find(
        one => isSameId(one.cineMovieId, cineMovieId) && one.movieSeat === seatText(seats),
      )
      // What else an order tells may change between two readings, and would make an earlier one look new.
      return order && { id: order.id, totalPrice: order.totalPrice }
    },
    countsTwice: { kind: 'seatLock', name: '锁座', records: { name: '影院订单', path: ticketListPath } },
    doneText: '创建成功',
    done(order, seats) {
      lockedId = order.id
      commit('setCinameOrderParams', paramsOf(show, seats, order))
      openPage('/packagesH/confirmSureOrder/main')
    },
  })

  /** Whatever the server answers, an order is released only once: at worst it runs out by itself. */
  async function release() {
    const id = lockedId
    lockedId = undefined
    // The server expects to be asked for the unpaid orders before a hall is read.
    await readUnpaid().catch(ignoreFailed)
    if (!id || isPaymentOpen(ticketPayment(id))) return
    await asUser(celMovieOrder, { id }).catch(ignoreFailed)
  }

  return { lock, busy, release }
}
