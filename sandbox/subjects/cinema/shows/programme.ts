/*
 * Serves the cinema's home, its timetable, hall tips and seat maps, with controls that change a
 * show while a page is open. Shows come from the timetable and seats from the hall plan plus the
 * orders, so little is stored here: opening a seat map only notes its show, which the controls use
 * when they are given none. Buying a seat places an order and resizing stores a plan under the
 * show's id, so both appear when the seat map is next fetched.
 */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import {
  at,
  type Controls,
  day,
  daysAgo,
  type Handlers,
  number,
  part,
  refuse,
  type Samples,
  text,
} from '../../../core'
import { picture } from '../../../picture'
import { newOrder } from '../../common/orders/making'
import { place } from '../../common/orders/paying'
import { customerPhone } from '../../common/people/accounts'
import { passerBy } from '../../common/people/passersBy'
import { films, filmView } from '../films/films'
import { ticketFor } from '../tickets/orderKind'
import { cinemaOf } from './cinemas'
import { hallOf, plainPlan } from './halls'
import { isFree, otherPlans, seatsNow } from './seats'
import { comingShows, endOf, hourOf, showOf, showsOn, showView } from './shows'

const notes = {
  buyNotes:
    '<p>1. 请核对影院、场次和座位，锁座后请在15分钟内付款。</p><p>2. 票价已含每张3元的服务费。</p><p>3. 开场前未取票可申请退票，不支持改签。</p>',
  viewingNotes:
    '<p>1. 请提前到达影院，在自助取票机上扫码或输入兑换码取票。</p><p>2. 1.3米以下儿童需由成人陪同入场。</p><p>3. 放映期间请勿摄影、录音。</p>',
  refundNotes:
    '<p>1. 未取票且未开场的订单可整单退票，不收手续费。</p><p>2. 影院同意后，实付金额、余额和积分原路退回。</p>',
}

/** The controls act on the seat map that was opened last, unless they are told a show. */
const watched = part((): { showId?: number } => ({}))
/**
 * A given playId wins, then the show opened last; with neither, the control is refused.
 */
const showIn = (playId: unknown) => showOf(playId || watched().showId || refuse('请先打开一个场次的座位图'))

/**
 * Dates are compared as text, which works because day() puts year, month and date in that order.
 * Both ends are included, and comingShows already leaves out shows that have begun or lie beyond
 * its fifteen days.
 */
const showsWithin = ({ cinemaId, start, end }: Record<string, unknown>) =>
  comingShows(cinemaOf(cinemaId).id).filter(
    show => day(show.start) >= text(start) && day(show.start) <= text(end),
  )

export const handlers: Handlers = {
  '/yy/getCinema.json'({ params }) {
    const { id, name, labels, district, street } = cinemaOf(params.cinemaId)
    return {
      cinema: {
        cinemaId: id,
        cinemaName: name,
        headImgUrl: picture.banner('clapper-board popcorn film-frames', ' ', '', id * 4 - 4),
        lables: labels,
        province: '浙江省',
        city: '杭州市',
        country: district,
        addr: street,
        ...notes,
      },
    }
  },
  '/yy/getMovieList.json'({ params }) {
    // Shows carry the very objects of films, so a Set of them can be asked by identity. Filtering
    // films then lists each film once, in its usual order, however many shows it has.
    const shown = new Set(showsWithin(params).map(show => show.film))
    return {
      movieList: films.filter(film => shown.has(film)).map(film => filmView(film, number(params.cinemaId))),
    }
  },
  '/yy/getMoviePlays.json': ({ params }) => ({
    moviePlays: JSON.stringify(
      showsWithin(params)
        .filter(({ film }) => film.id === number(params.movieId))
        .map(showView),
    ),
  }),
  '/yy/getMovieHall.json': ({ params }) => ({ hallTips: hallOf(params.cineHallId).tips }),
  '/yy/getPlaySeatStatus.json'({ params }) {
    const show = showOf(params.playId)
    // Set after showOf, so an unknown id is refused and the show noted before stays.
    watched().showId = show.id
    // position is left out of the answer; it serves takeSeat, which finds seats by it.
    return { seatStatus: JSON.stringify(seatsNow(show).map(({ position, ...seat }) => seat)) }
  },
}

export const controls: Controls = {
  takeSeat: {
    label: '别人买走一个座位',
    about: '另一位观众买下这个座位；不填 playId 取最近打开的座位图',
    example: { seat: '3排5座', playId: '' },
    run({ params }) {
      const show = showIn(params.playId)
      // A wrong name and a taken seat both end in the same refusal. The example's row 3 lies
      // before the first row that the box office sells, so only an order can hold that seat.
      const seat = seatsNow(show).find(one => one.position === params.seat && isFree(one))
      const draft = ticketFor(show, [seat ?? refuse('没有这个座位，或已被选走')])
      // Placed as paid by someone else, so seatsNow reports the seat as sold; an unpaid order
      // would only lock it.
      place(newOrder('ticket', passerBy(1), { ...draft, status: orderStatus.paid }))
    },
  },
  resizeHall: {
    label: '换一个大小的影厅',
    about: '让一个场次的影厅有这么多座位，比如 60 或 600；不填 playId 取最近打开的座位图',
    example: { seats: 600, playId: '' },
    run({ params }) {
      // 60 seats become 6 rows of 10, 600 become 20 rows of 30, and more than 2000 are cut to
      // 2000. Seat ids are made of hall, row and column, so seats already ordered stay taken where
      // the new plan has the same place.
      otherPlans().set(showIn(params.playId).id, plainPlan(Math.min(number(params.seats), 2000)))
    },
  },
}

export const panelTitle = '影院：排片与选座'

/** The seat page's query for tomorrow's first show, as the cinema's home makes it. */
function seatQuery() {
  // Tomorrow's, so that it has not begun at any hour of today.
  const show = at(showsOn(daysAgo(-1), 1), 0)
  // The times follow the spread on purpose: they replace the full dates of showView with hours
  // such as 10:15.
  const data = {
    ...showView(show),
    cinemaName: cinemaOf(1).name,
    startTime: hourOf(show.start),
    endTime: hourOf(endOf(show)),
  }
  return `data=${encodeURIComponent(JSON.stringify(data))}`
}

export const samples: Samples = () =>
  [
    '/packagesH/cinemaIndex/main?id=1',
    `/packagesH/seatSelection/main?${seatQuery()}`,
    `/packagesH/NewSeatSelection/main?${seatQuery()}`,
  ].map(address => ({ address, phone: customerPhone }))
