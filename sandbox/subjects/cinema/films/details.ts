/*
 * Answers the film page and the actor page. Ids from the query go through filmOf, cinemaOf and
 * actorOf, which refuse unknown ones, and filmView then builds the film rows; it needs a cinema
 * because the row's id depends on it. Stills are drawn from the film's motifs in two passes, the
 * second two tones higher, so three motifs give six pictures.
 */
import { type Handlers, number, type Samples } from '../../../core'
import { picture } from '../../../picture'
import { customerPhone } from '../../common/people/accounts'
import { cinemaOf } from '../shows/cinemas'
import { actorOf, type Film, filmOf, filmsWith, filmView } from './films'

/** Each motif of the film, in two lights. */
const stillsOf = ({ motifs, tone }: Film) =>
  [0, 2].flatMap(shift =>
    motifs.split(' ').map((motif, nth) => ({ imgUrl: picture.banner(motif, '', '', tone + shift + nth) })),
  )

/**
 * An actor's films are listed once for each cinema: actor 3 is in films 1, 2 and 5, each shown in
 * both, which makes six rows.
 */
export const handlers: Handlers = {
  '/yy/getMovie.json'({ params }) {
    const film = filmOf(params.movieId)
    const cinema = cinemaOf(params.cinemaId)
    // In actorList, playRole comes after the spread, so the part in this film replaces the actor's
    // general role.
    return {
      movie: filmView(film, cinema.id),
      // Only the first cinema advertises the coupons.
      voucherFlag: cinema.id === 1 ? 1 : 0,
      actorList: Object.entries(film.cast).map(([playRole, id]) => ({ ...actorOf(id), playRole })),
      movieImgList: stillsOf(film),
      movieImgList2: [
        {
          imgUrl: picture.banner('popcorn cup-with-straw', '影院余额', '充值有赠送，购票直接抵', 2),
          wechatUrl: '/packagesA/myBlance/main',
        },
        {
          imgUrl: picture.banner('admission-tickets star', '看完聊两句', '取票后即可写影评', 4),
          wechatUrl: '/packagesH/cinemaOrder/main',
        },
      ],
    }
  },
  '/yy/getActor.json': ({ params }) => ({
    actor: actorOf(params.id),
    movie: filmsWith(number(params.id)).flatMap(film => film.cinemaIds.map(id => filmView(film, id))),
  }),
}

export const samples: Samples = () =>
  [
    '/packagesH/videoDetails/main?movieId=1&cinemaId=1',
    '/packagesH/stills/main?movieId=1&cinemaId=1',
    '/packagesH/cinemaComment/main?movieId=1&cinemaId=1',
    '/packagesH/cinemaDirector/main?actorId=3',
    '/packagesH/writerComment/main?orderId=96003&movieId=2&cinemaId=1',
  ].map(address => ({ address, phone: customerPhone }))
