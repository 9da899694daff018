/** What viewers say of a film: one review for each order whose tickets were collected. */
import {
  at,
  daysAgo,
  type Handlers,
  moment,
  newId,
  now,
  number,
  page,
  part,
  refuse,
  text,
} from '../../../core'
import { may, take } from '../../common/orders/kind'
import { signedIn } from '../../common/people/accounts'
import { passerBy, personOf } from '../../common/people/passersBy'
import { boughtTicket, showOfTicket, ticketsOf } from '../tickets/orderKind'
import { filmOf, films } from './films'

const opinions: [rating: number, words: string][] = [
  [100, '后半段全场鸦雀无声，灯亮了还有人坐着不动。值得为它专门来一趟影院。'],
  [80, '节奏很稳，配乐加分。开头略慢，耐心看下去会有回报。'],
  [100, '带爸妈一起看的，三个人都很喜欢，回家路上聊了一路。'],
  [60, '画面很美，故事稍微单薄了一点，结尾收得有些急。'],
  [80, '细节经得起推敲，打算二刷。记得看完彩蛋再走！'],
  [100, '今年看过最好的一部，没有之一。'],
  [80, '坐在第六排正中间，效果刚刚好。'],
]

/** How many reviews each film starts with. */
const seeded: Record<number, number> = { 1: 23, 2: 6, 3: 5, 4: 2 }

/**
 * Built newest first and not sorted later, so the order of this list is the order viewers see.
 */
const reviews = part(() =>
  films.flatMap(({ id: filmId }) =>
    Array.from({ length: seeded[filmId] ?? 0 }, (_, nth) => {
      // Each film starts one opinion further on, and the list of seven wraps round: film 1 begins
      // with the first, film 2 with the second.
      const [videoRating, content] = at(opinions, (filmId + nth - 1) % opinions.length)
      // Two reviews a day, the even one after 22:00 and the odd one after 17:00: nth 0 is
      // yesterday at 22:00, 1 is yesterday at 17:17, 2 is the day before at 22:34.
      const createTime = daysAgo(1 + Math.floor(nth / 2), 22 - (nth % 2) * 5, (nth * 17) % 60)
      return {
        id: filmId * 100 + nth,
        filmId,
        userId: passerBy(filmId * 9 + nth),
        videoRating,
        content,
        createTime,
      }
    }),
  ),
)

/**
 * aFlag is true as soon as one of the user's tickets for the film may still be reviewed.
 */
export const handlers: Handlers = {
  '/yy/getMovieDiscuss.json'({ params }) {
    const film = filmOf(params.movieId)
    const all = reviews().filter(({ filmId }) => filmId === film.id)
    return {
      movieDiscussList: page(all, params).dataList.map(
        ({ id, userId, videoRating, content, createTime }) => ({
          id,
          videoRating,
          content,
          userName: personOf(userId).nickName,
          userImg: personOf(userId).headImg,
          createTime: moment(createTime),
        }),
      ),
    }
  },
  '/yy/getAssessIsOrNo.json': call => ({
    aFlag: ticketsOf(signedIn(call).id).some(
      order => showOfTicket(order).film.id === number(call.params.cineMovieId) && may(order, 'review'),
    ),
  }),
  '/yy/addMovieDiscuss.json'(call) {
    // The film and the author are taken from the order, not from what the app sends.
    const order = boughtTicket(call, { id: call.params.orderId })
    const videoRating = number(call.params.videoRating)
    const content = text(call.params.content)
    if (videoRating < 20 || videoRating > 100) refuse('请为影片打分')
    if (content.length > 500) refuse('影评不能超过500字')
    // Comes after both checks, so a refused rating or text leaves the order's review untaken.
    take(order, 'review')
    const filmId = showOfTicket(order).film.id
    // Goes to the front to keep the list newest first.
    reviews().unshift({ id: newId(), filmId, userId: order.userId, videoRating, content, createTime: now() })
  },
}
