import type { Id, Paging } from '../basics'
import type { PayParams } from '../common/payments'

/** The tickets for some seats of one show. */
export interface CinemaOrder {
  id: number
  orderNum: string
  status: number
  /** 1 once its film is reviewed. */
  assess?: number
  cinemaId?: number
  cinemaName?: string
  cinemaAddr?: string
  cineMovieId?: number
  movieName?: string
  movieImg?: string
  /** When the show is, as text. */
  movieTime?: string
  movieformat?: string
  hallName?: string
  /** "5排6座,5排7座" */
  movieSeat?: string
  totalStock?: number
  /** With `servicePrice` in it. */
  totalPrice: number
  servicePrice?: number
  totalPoint?: number
  balance?: number
  /** What coupons took off; a refund names it `cuponPrice`. */
  vPrice?: number
  cuponPrice?: number
  refundPrice?: number
  /** What was paid, or is to be paid. */
  realPrice?: number
  ticketCode?: string
  /** The picture of the code: the first that is present. */
  movieCode?: string
  qrCode?: string
  userPhone?: string
  createTime?: string
  payTime?: string
  updateTime?: string
  /** Until when it can be paid, in ms since the epoch. */
  celTime?: number
}

/** An order as the lock of its seats answers it; only its own reading is sure to tell the rest. */
export type LockedOrder = Pick<CinemaOrder, 'id' | 'totalPrice'> & Partial<CinemaOrder>

/** The order whose seats were just locked, on its way from the seat map to checkout and result. */
export interface CinemaOrderParams {
  /** The film's name. */
  cinemaName: string
  cinemaShowTime: string
  /** The cinema's name. */
  cinemaShowAdd: string
  cinemaShowRoom: string
  cinemaSeats: { cinemaPrice: number; position: string }[]
  cinemaId: Id
  cineMovieId: Id
  orderInfor: LockedOrder
}

declare module '../../calls' {
  interface Calls {
    /** Locks the seats. `areaId`, `seatId` and `movieSeat` have one entry a seat, joined by ",". */
    '/yy/createMovieOrder.json': {
      asks: {
        cinemaId?: Id
        cineMovieId?: Id
        playId: Id
        totalStock: number
        areaId: string
        seatId: string
        movieSeat: string
      }
      answers: { order?: LockedOrder }
    }
    '/yy/getOrderList.json': {
      asks: Paging & { status?: Id; assess?: number; keyword?: string; orderType?: Id; orderNum?: string }
      answers: { orderList?: CinemaOrder[] }
    }
    '/yy/getMovieOrder.json': { asks: { id?: Id }; answers: { order?: CinemaOrder } }
    '/yy/payMovieOrder.json': {
      asks: { id: Id; payWay: 1; userPhone?: string; totalPoint: Id; balance: Id; vId: string }
      answers: PayParams
    }
    '/yy/celMovieOrder.json': { asks: { id: Id } }
    '/yy/delMovieOrder.json': { asks: { id: Id } }
    '/yy/saveOrderReturn.json': { asks: { orderId: Id } }
    '/yy/cleOrderReturn.json': { asks: { orderNum: string } }
  }
}
