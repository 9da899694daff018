/** What each lottery gives away, and how often one may draw. */
import { part } from '../../../core'
import { offerOf } from '../../common/coupons/vouchers'
import { giftGoods } from '../../mall/checkout/gifts'

type PrizeKind = 'goods' | 'dish' | 'coupon' | 'points'

export interface Prize {
  kind: PrizeKind
  /** The id of the goods, the dish or the offer, or the number of points. */
  what: number
  /** In percent. */
  chance: number
  stock: number
}

export interface Terms {
  /** 0 is no limit. */
  allowed: number
  /**
   * True when allowed counts for each day, false when it covers the whole lottery.
   */
  isDaily: boolean
  /**
   * The chances need not add up to 100: those of 851 make 65, while 856 reaches 100, in line with
   * its subtitle, which promises a win on the first draw.
   */
  prizes: Prize[]
}

/**
 * Takes the kind first, so that the table below only has to give what, chance and stock:
 * goods(554, 8, 10) is goods 554 at 8 percent with a stock of 10.
 */
const prize =
  (kind: PrizeKind) =>
  (what: number, chance: number, stock: number): Prize => ({ kind, what, chance, stock })

const goods = prize('goods')
const dish = prize('dish')
const coupon = prize('coupon')
const points = prize('points')

const daily = (allowed: number, ...prizes: Prize[]): Terms => ({ allowed, isDaily: true, prizes })
const inAll = (allowed: number, ...prizes: Prize[]): Terms => ({ allowed, isDaily: false, prizes })

const terms = part(
  (): Record<number, Terms> => ({
    851: daily(
      3,
      goods(551, 2, 1),
      goods(554, 8, 10),
      goods(503, 10, 30),
      dish(714, 10, 20),
      coupon(31, 15, 50),
      points(50, 20, 500),
    ),
    852: inAll(5, coupon(31, 20, 50), points(200, 10, 50), points(20, 40, 500)),
    853: daily(1, dish(714, 20, 20), dish(712, 20, 20), coupon(21, 30, 40)),
    854: inAll(2, coupon(61, 30, 40), coupon(62, 10, 10)),
    855: inAll(0, coupon(33, 25, 60)),
    856: inAll(1, goods(513, 20, 30), coupon(31, 30, 50), points(100, 50, 1000)),
    857: daily(2, goods(554, 10, 5), goods(555, 15, 10), points(20, 30, 300)),
    858: daily(1, goods(531, 15, 20), goods(534, 10, 10), goods(538, 10, 10)),
  }),
)

const usual = part(() => daily(1, coupon(31, 20, 30), points(100, 30, 200)))

/**
 * Ids without an entry, such as 859 to 861, get one draw a day for coupon 31 or 100 points.
 */
export const termsOf = (lotteryId: number) => terms()[lotteryId] ?? usual()

/**
 * The Record type forces an entry here for each PrizeKind, so a new kind does not compile until it
 * has a look. giftGoods resolves the ids of both goods and dishes.
 */
const looks: Record<PrizeKind, (what: number) => { name: string; headImgUrl?: string }> = {
  goods: giftGoods,
  dish: giftGoods,
  coupon: id => ({ name: offerOf(id).title }),
  points: amount => ({ name: `${amount}积分` }),
}

export const lookOf = ({ kind, what }: Prize) => looks[kind](what)
