/** What guests say of a restaurant: one review for each meal that was reviewed. */
import { at, daysAgo, dice, type Handlers, moment, now, number, page, refuse, sum, text } from '../../../core'
import { boughtOrder } from '../orders/access'
import { take } from '../orders/kind'
import { orders } from '../orders/ledger'
import type { Order } from '../orders/record'
import { scoreIn } from '../orders/scores'
import { passerBy, personOf } from '../people/passersBy'
import { regulars } from './menus'

/** Scores run from 20 to 100. */
export interface MealReview {
  tasteScore: number
  serviceScore: number
  environScore: number
  content: string
  pictures: string[]
  /**
   * For a made-up review this is the order's last change, for a written one the moment it was
   * sent. The newest-first order of reviewsOf rests on it.
   */
  time: Date
}

/**
 * Keeps a guest's review on the order itself. It stays optional, because an order can be marked as
 * reviewed without one; reviewsOf then makes one up.
 */
declare module '../orders/record' {
  interface Order {
    mealReview?: MealReview
  }
}

const usual: [taste: number, service: number, environment: number, content: string][] = [
  [100, 100, 100, '味道很正，上菜也快，下次带家里人一起来。'],
  [100, 80, 100, '招牌菜名不虚传，分量足，两个人点三个菜正好。'],
  [80, 80, 80, '饭点人多，等了二十来分钟，好在菜没有让人失望。'],
  [100, 100, 80, '打包很用心，到手还是热的。'],
  [100, 100, 100, ''],
]

/** For meals that were seeded as reviewed, or marked so by a control. */
function madeUp({ id, lines, updateTime }: Pick<Order, 'id' | 'lines' | 'updateTime'>): MealReview {
  // The dice are made from the order's id, since the result is not stored and madeUp runs again at
  // each reading.
  const roll = dice(`review ${id}`)
  const [tasteScore, serviceScore, environScore, content] = at(usual, roll(usual.length))
  // Shows up to as many dishes as the roll says, and no more than the order has lines. The
  // `earlier` reviews pass no lines and so have no pictures.
  const pictures = lines.slice(0, roll(4)).map(line => line.goodsImg)
  return { tasteScore, serviceScore, environScore, content, pictures, time: updateTime }
}

/** Restaurants without seeded meals have up to five reviews from before the ledger. */
const earlier = (shopId: number) =>
  Array.from({ length: shopId in regulars ? 0 : shopId % 6 }, (_, nth) => ({
    ...madeUp({ id: shopId * 10 + nth, lines: [], updateTime: daysAgo(40 + nth * 3, 12 + nth, 7 * nth) }),
    userId: passerBy(shopId + nth),
  }))

/** The newest first. */
export const reviewsOf = (shopId: number) =>
  orders()
    .filter(order => order.kind === 'meal' && order.shopId === shopId && order.reviewed)
    .map(order => ({ ...(order.mealReview ?? madeUp(order)), userId: order.userId }))
    .concat(earlier(shopId))
    .sort((one, other) => other.time.getTime() - one.time.getTime())

/**
 * Left unrounded: 100, 80 and 100 give 93.33…, which the review list rounds to 93 and scoresOf
 * rounds after taking the mean.
 */
const average = (review: MealReview) => (review.tasteScore + review.serviceScore + review.environScore) / 3

/** A restaurant without reviews has full marks. */
export function scoresOf(shopId: number) {
  const reviews = reviewsOf(shopId)
  // Rounds to two decimals: averages of 93.33… and 80 give 86.666…, sent as 86.67. Without the
  // check on length, an empty list would divide 0 by 0 and send NaN.
  const mean = (score: (review: MealReview) => number) =>
    reviews.length ? Math.round((sum(reviews, score) / reviews.length) * 100) / 100 : 100
  return {
    shopScore: mean(average),
    tasteScore: mean(review => review.tasteScore),
    serviceScore: mean(review => review.serviceScore),
    environScore: mean(review => review.environScore),
  }
}

export const handlers: Handlers = {
  '/discuss/addDiscuss.json'(call) {
    const { orderId, shopId, tasteScore, serviceScore, environScore, content, imgs } = call.params
    const order = boughtOrder(call, { id: orderId })
    // Having bought the order is not enough: it must be a meal, and from the restaurant that the
    // call names. The id in the call may be text, hence the conversion before comparing.
    if (order.kind !== 'meal' || order.shopId !== number(shopId)) refuse('不是该餐厅的订单')
    // Read in full before the order is touched, so that a parameter that throws leaves it as it
    // was. Splitting an empty `imgs` would give one empty address, which the filter drops.
    const review = {
      tasteScore: scoreIn(tasteScore),
      serviceScore: scoreIn(serviceScore),
      environScore: scoreIn(environScore),
      content: text(content),
      pictures: text(imgs).split(',').filter(Boolean),
      time: now(),
    }
    // Comes before the review is attached: if the order cannot take this step and `take` throws,
    // no review is left on it.
    take(order, 'review')
    order.mealReview = review
  },
  '/discuss/getDiscussList.json': ({ params }) => ({
    list: page(reviewsOf(number(params.shopId)), params).dataList.map(review => ({
      userName: personOf(review.userId).nickName,
      userImg: personOf(review.userId).headImg,
      createTime: moment(review.time),
      averageScore: Math.round(average(review)),
      content: review.content,
      imgList: review.pictures.map(imgUrl => ({ imgUrl })),
    })),
  }),
}
