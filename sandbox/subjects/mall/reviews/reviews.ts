import { at, dice, type Handlers, moment, now, number, refuse, text } from '../../../core'
import { boughtOrder } from '../../common/orders/access'
import { take } from '../../common/orders/kind'
import { orders } from '../../common/orders/ledger'
import { recordsIn } from '../../common/orders/making'
import type { Order, OrderLine } from '../../common/orders/record'
import { scoreIn } from '../../common/orders/scores'
import { personOf } from '../../common/people/passersBy'

interface Verdict {
  averageScore: number
  content: string
  imgList: { imgUrl: string }[]
}

declare module '../../common/orders/record' {
  interface Order {
    /** What the buyer wrote, in the order of the lines. */
    review?: { time: Date; verdicts: Verdict[] }
  }
}

const usual = [
  { averageScore: 100, content: '包装很仔细，第二天就到了，家里人都说好。' },
  { averageScore: 90, content: '和图片一样，做工比想象的细致，会回购。' },
  { averageScore: 80, content: '东西不错，就是外箱压了一个角。' },
  { averageScore: 100, content: '' },
]

/** For orders that were seeded as reviewed, or marked so by a control. */
function madeUp({ id }: Order, line: OrderLine): Verdict {
  const roll = dice(`review ${id}`)
  const words = at(usual, roll(usual.length))
  return { ...words, imgList: Array.from({ length: roll(3) }, () => ({ imgUrl: line.goodsImg })) }
}

/** What buyers have said of these goods, the newest first: one verdict for each order that was reviewed. */
export const reviewsOf = (goodsId: number) =>
  orders()
    .flatMap(order => {
      const { kind, reviewed, review, userId, lines } = order
      const line = kind === 'goods' && reviewed && lines.find(one => one.goodsId === goodsId)
      if (!line) return []
      const { nickName, headImg } = personOf(userId)
      return {
        ...(review?.verdicts[lines.indexOf(line)] ?? madeUp(order, line)),
        userName: nickName,
        userImg: headImg,
        updateTime: moment(review?.time ?? order.updateTime),
      }
    })
    .sort((one, other) => other.updateTime.localeCompare(one.updateTime))

export const handlers: Handlers = {
  '/goodsdiscuss/addGoodsDiscuss.json'(call) {
    const { orderNum, extList, logisticsScore, serviceScore } = call.params
    const order = boughtOrder(call, { orderNum })
    const shopScores = scoreIn(logisticsScore) + scoreIn(serviceScore)
    const sent = recordsIn(extList)
    const verdicts = order.lines.map(({ goodsId }, place): Verdict => {
      const { goodsScore, content, imgs, ...named } = sent[place] ?? {}
      if (number(named.goodsId) !== goodsId) refuse('评价的商品与订单不一致')
      return {
        averageScore: Math.round((scoreIn(goodsScore) + shopScores) / 3),
        content: text(content),
        imgList: Array.isArray(imgs) ? imgs.map(address => ({ imgUrl: text(address) })) : [],
      }
    })
    take(order, 'review')
    order.review = { time: now(), verdicts }
  },
}
