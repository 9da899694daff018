/** The timetable. It follows from the date, so there are always shows ahead, wherever the clock is set. */
import type { Show as ShowRecord } from '../../../../src/backend/records/cinema/cinema'
import { at, day, daysAgo, fen, moment, now, number, refuse, text, yuan } from '../../../core'
import { type Film, films } from '../films/films'
import { type Hall, halls } from './halls'

export interface Show {
  /** Date, hall and place in the day: "260506" + "11" + "0". */
  id: number
  film: Film
  hall: Hall
  start: Date
  /** Of an ordinary seat, in fen. */
  price: number
}

const startHours = [10, 13, 16, 19, 22]
const eveningSurcharge = fen(10)

function showsIn(hall: Hall, date: Date) {
  const programme = films.filter(({ cinemaIds }) => cinemaIds.includes(hall.cinemaId))
  const place = hall.id % 10
  return startHours.map((hour, slot): Show => {
    const start = new Date(date)
    start.setHours(hour, place * 15, 0, 0)
    return {
      id: number(`${day(date).slice(2).replaceAll('-', '')}${hall.id}${slot}`),
      film: at(programme, (slot + (place - 1) * 2) % programme.length),
      hall,
      start,
      price: fen(hall.price) + (hour >= 19 ? eveningSurcharge : 0),
    }
  })
}

/** A cinema's shows of one day, the earliest first. */
export const showsOn = (date: Date, cinemaId: number) =>
  halls
    .filter(hall => hall.cinemaId === cinemaId)
    .flatMap(hall => showsIn(hall, date))
    .sort((one, other) => one.start.getTime() - other.start.getTime())

export const hasBegun = (show: Show) => show.start <= now()

/** What is on sale: the shows of fifteen days that have not begun. */
export const comingShows = (cinemaId: number) =>
  Array.from({ length: 15 }, (_, ahead) => showsOn(daysAgo(-ahead), cinemaId))
    .flat()
    .filter(show => !hasBegun(show))

export function showOf(id: unknown) {
  const [, year, month, date, hallId] = /^(\d\d)(\d\d)(\d\d)(\d\d)\d$/.exec(text(id)) ?? []
  const hall = halls.find(one => one.id === number(hallId))
  const sameDay = hall && showsIn(hall, new Date(2000 + number(year), number(month) - 1, number(date)))
  return sameDay?.find(show => show.id === number(id)) ?? refuse('场次不存在')
}

export const endOf = ({ start, film }: Show) => new Date(start.getTime() + film.minutes * 60_000)

export const hourOf = (time: Date) => moment(time).slice(11, 16)

export function showView(show: Show): ShowRecord {
  const { id, film, hall, start, price } = show
  return {
    id,
    cinemaId: hall.cinemaId,
    businessDate: day(start),
    startTime: moment(start),
    endTime: moment(endOf(show)),
    hallId: hall.id,
    hallName: hall.name,
    hallTips: hall.tips,
    price: yuan(price),
    movieInfo: [
      {
        cineMovieId: film.id,
        movieName: film.name,
        movieLanguage: film.language,
        movieDimensional: film.dimension,
      },
    ],
  }
}
