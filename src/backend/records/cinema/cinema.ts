import type { Id } from '../basics'

export interface CinemaInfo {
  cinemaId: number
  cinemaName?: string
  headImgUrl?: string
  /** What it offers, as one text. */
  lables?: string
  province?: string
  city?: string
  /** The district. */
  country?: string
  addr?: string
  /** The rules for buying, watching and returning, as markup. */
  buyNotes?: string
  viewingNotes?: string
  refundNotes?: string
}

/** One showing of a film in a hall. */
export interface Show {
  id: Id
  cinemaId?: Id
  /** Begins "yyyy-MM-dd". */
  businessDate: string
  /** With their date from the server, and as "hh:mm" in a plan. */
  startTime: string
  endTime: string
  hallId?: Id
  hallName?: string
  hallTips?: string
  /** Of its cheapest seat. */
  price?: number | string
  /** The first entry describes the film. */
  movieInfo?: { cineMovieId: Id; movieName?: string; movieLanguage?: string; movieDimensional?: string }[]
}

/** One place on a hall's grid. It comes within JSON text, so its numbers may be text. */
export interface CinemaSeat {
  cineSeatId: Id
  /** The grid's row from the top, and its column from the left, both from 1. */
  x: Id
  y: Id
  /** What the row and the seat are called on a ticket. */
  rowValue: Id
  columnValue: Id
  /** "ok" free; "locked", "booked" and "selled" taken; "repair" out of use. */
  seatStatus: string
  /** "road" an aisle, "baoliu" reserved, "shuangren" half of a love seat. */
  type?: string
  /** The same for both halves of a love seat. */
  pairValue?: Id
  /** 1 in the best zone. */
  bestSeat?: Id
  price: number | string
  areaId?: Id
}

/** From the first day to the last, as "yyyy-MM-dd". */
export interface PlanDays {
  start: string
  end: string
}

declare module '../../calls' {
  interface Calls {
    '/yy/getYyUrlByMarketId.json': { asks: { marketId?: Id }; answers: { url?: string } }
    '/yy/getCinema.json': { asks: { cinemaId?: Id }; answers: { cinema?: CinemaInfo } }
    /** A list, or its JSON text. */
    '/yy/getMoviePlays.json': {
      asks: PlanDays & { cinemaId?: Id; movieId: Id }
      answers: { moviePlays?: Show[] | string }
    }
    '/yy/getMovieHall.json': { asks: { cinemaId?: Id; cineHallId?: Id }; answers: { hallTips?: string } }
    /** The JSON text of a list of `CinemaSeat`. */
    '/yy/getPlaySeatStatus.json': { asks: { cinemaId?: Id; playId: Id }; answers: { seatStatus?: string } }
  }
}
