/*
 * Makes up reviews for goods from the orders in the ledger, with the buyer's name and portrait
 * taken from the order's user. It keeps the order in which `orders()` yields them and does no
 * sorting of its own.
 */
import { at, dice, moment } from '../../core'
import { orders } from '../orders/ledger'
import { personOf } from '../people/passersBy'

const verdicts = [
  { averageScore: 100, content: '包装很仔细，第二天就到了，家里人都说好。' },
  { averageScore: 90, content: '和图片一样，做工比想象的细致，会回购。' },
  { averageScore: 80, content: '东西不错，就是外箱压了一个角。' },
  { averageScore: 100, content: '' },
]

/** What buyers have said of these goods, the newest first: one verdict for each order that was reviewed. */
export const reviewsOf = (goodsId: number) =>
  orders().flatMap(({ id, kind, reviewed, userId, updateTime, lines }) => {
    // False for other kinds and unreviewed orders, undefined where the goods don't occur. Only the
    // first matching line counts, so an order yields one verdict at most.
    const line = kind === 'goods' && reviewed && lines.find(one => one.goodsId === goodsId)
    if (!line) return []
    // Keyed by the order's id; the first roll picks the verdict, the second the number of
    // pictures.
    const roll = dice(`review ${id}`)
    const { nickName, headImg } = personOf(userId)
    return {
      ...at(verdicts, roll(verdicts.length)),
      ...{ userName: nickName, userImg: headImg, updateTime: moment(updateTime) },
      imgList: Array.from({ length: roll(3) }, () => ({ imgUrl: line.goodsImg })),
    }
  })
