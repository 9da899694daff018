/*
 * Takes in buyers' reviews and shows them again by goods or by order line. A posted review is
 * checked against the order's lines and stored on the order itself, so the ledger is the only
 * place where reviews are kept. Reading goes through `reviews`, which walks the reviewed goods
 * orders, turns each wanted line into a view and sorts by the formatted time, compared as text. A
 * reviewed order without a written review gets made-up words instead.
 */
import { at, dice, type Handlers, moment, now, number, refuse, sum, text, yuan } from '../../../core'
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
  reply?: string
}

export type ShopScores = Record<'goods' | 'service' | 'logistics', number>

/**
 * Adds the field to the shared `Order` type from here, so the order's own module needn't know
 * about reviews. It is optional because an order can be marked as reviewed without it.
 */
declare module '../../common/orders/record' {
  interface Order {
    /** What the buyer wrote, in the order of the lines. */
    review?: { time: Date; verdicts: Verdict[]; scores: ShopScores }
  }
}

const usual = [
  { averageScore: 100, content: '包装很仔细，第二天就到了，家里人都说好。' },
  { averageScore: 90, content: '和图片一样，做工比想象的细致，会回购。', reply: '谢谢喜欢，期待您再来！' },
  {
    averageScore: 80,
    content: '东西不错，就是外箱压了一个角。',
    reply: '抱歉让您扫兴了，我们已经换用加厚的纸箱。',
  },
  { averageScore: 100, content: '' },
]

/** For orders that were seeded as reviewed, or marked so by a control. */
function madeUp({ id }: Order, line: OrderLine): Verdict {
  // Keyed by the order and not by the line, so two lines of one order roll from the same key. The
  // roll for the words must stay ahead of the roll for the pictures, or seeded reviews may change.
  const roll = dice(`review ${id}`)
  const words = at(usual, roll(usual.length))
  return { ...words, imgList: Array.from({ length: roll(3) }, () => ({ imgUrl: line.goodsImg })) }
}

/** What buyers have said, the newest first: one verdict for each line of a reviewed order, under the line's id. */
const reviews = (isWanted: (line: OrderLine) => boolean) =>
  orders()
    .filter(({ kind, reviewed }) => kind === 'goods' && reviewed)
    .flatMap(order => order.lines.filter(isWanted).map(line => ({ line, review: reviewView(order, line) })))
    .sort((one, other) => other.review.updateTime.localeCompare(one.review.updateTime))

/**
 * Finds the written verdict by the line's position in the order, which is why `verdicts` must stay
 * parallel to `lines`. The line has to be the order's own object, as `indexOf` compares by
 * identity.
 */
function reviewView(order: Order, line: OrderLine) {
  const { nickName, headImg } = personOf(order.userId)
  return {
    ...(order.review?.verdicts[order.lines.indexOf(line)] ?? madeUp(order, line)),
    id: line.id,
    userName: nickName,
    userImg: headImg,
    skuName: line.skuVal,
    updateTime: moment(order.review?.time ?? order.updateTime),
  }
}

export const reviewsOf = (goodsId: number) =>
  reviews(line => line.goodsId === goodsId).map(({ review }) => review)

/** Out of 100; 0 where there are none. */
export const averageOf = (given: Pick<Verdict, 'averageScore'>[]) =>
  Math.round(sum(given, ({ averageScore }) => averageScore) / (given.length || 1))

export const handlers: Handlers = {
  '/goodsdiscuss/addGoodsDiscuss.json'(call) {
    const { orderNum, extList, logisticsScore, serviceScore } = call.params
    const order = boughtOrder(call, { orderNum })
    // These two scores hold for the whole order and are read once, then count towards the average
    // of every line.
    const logistics = scoreIn(logisticsScore)
    const service = scoreIn(serviceScore)
    const sent = recordsIn(extList)
    const verdicts = order.lines.map(({ goodsId }, place): Verdict => {
      const { goodsScore, content, imgs, ...named } = sent[place] ?? {}
      // Entries must come in the order of the order's lines. A missing entry is read as an empty
      // one, so its goods don't match and the review is refused.
      if (number(named.goodsId) !== goodsId) refuse('评价的商品与订单不一致')
      // The mean of three scores, rounded: goods 100, logistics 80 and service 90 give 90.
      return {
        averageScore: Math.round((scoreIn(goodsScore) + logistics + service) / 3),
        content: text(content),
        imgList: Array.isArray(imgs) ? imgs.map(address => ({ imgUrl: text(address) })) : [],
      }
    })
    // Comes after all verdicts are built, so a refused entry leaves the order without a half-made
    // review.
    take(order, 'review')
    const goods = sum(sent, ({ goodsScore }) => number(goodsScore)) / sent.length
    order.review = { time: now(), verdicts, scores: { goods, service, logistics } }
  },
  '/goodsdiscuss/getGoodsDiscussList.json': ({ params }) => ({ list: reviewsOf(number(params.goodsId)) }),
  '/goodsdiscuss/getGoodsDiscuss.json'({ params }) {
    // Looks the line up among all reviewed goods orders, since a review goes by its line's id.
    const { line, review } = reviews(({ id }) => id === number(params.id))[0] ?? refuse('评价不存在')
    const { goodsId, goodsImg, goodsName, price, point } = line
    // The pictures are taken out because the answer carries them beside `goodsDiscuss`, not inside
    // it.
    const { imgList, ...words } = review
    const goods = { goodsId, goodsImg, goodsName, point, price: yuan(price) }
    return { goodsDiscuss: { ...words, ...goods, createTime: review.updateTime }, imgList }
  },
}
