/** Goods that a user may have for the postage alone: a member's gift, or a prize. */
import { type Controls, daysAgo, newId, now, number, part, refuse } from '../../../core'
import { dishes } from '../../common/meals/dishes'
import type { Draft } from '../../common/orders/kind'
import { ordersOf } from '../../common/orders/ledger'
import type { Wish } from '../../common/orders/making'
import { isClosed, nothingUsed } from '../../common/orders/record'
import { accountIn } from '../../common/people/accounts'
import { findWare } from '../goods/goods'
import { goodsDraft } from '../goods/orderKind'

/**
 * Lets an order name the gift it redeems, which is how isSpent finds it again.
 */
declare module '../../common/orders/record' {
  interface Order {
    giftId?: number
  }
}

/**
 * Holds no mark of being redeemed: that is read from the user's orders, so closing the order frees
 * the gift again.
 */
export interface Gift {
  id: number
  userId: number
  goodsId: number
  isPrize: boolean
  /** Until when it can be redeemed; by default for good. */
  end?: Date
}

/**
 * A negative number of days lies ahead, so gift 4 can still be redeemed while gift 3 has expired.
 */
export const gifts = part((): Gift[] => [
  { id: 1, userId: 101, goodsId: 503, isPrize: false },
  { id: 2, userId: 101, goodsId: 513, isPrize: true },
  { id: 3, userId: 121, goodsId: 513, isPrize: false, end: daysAgo(35, 23, 59) },
  { id: 4, userId: 121, goodsId: 512, isPrize: false, end: daysAgo(-25, 23, 59) },
  { id: 20, userId: 121, goodsId: 531, isPrize: true, end: daysAgo(5, 23, 59) },
  { id: 21, userId: 121, goodsId: 714, isPrize: true },
  { id: 22, userId: 101, goodsId: 714, isPrize: true },
  { id: 23, userId: 121, goodsId: 554, isPrize: true, end: daysAgo(-12, 23, 59) },
])

interface GiftKey {
  id: unknown
  isPrize: boolean
}

/** A gift is spent for as long as an order that names it stands. */
export const isSpent = ({ id, userId }: Gift) =>
  ordersOf(userId).some(order => order.giftId === id && !isClosed(order))

/**
 * The moment of the end itself still counts as in time.
 */
export const hasExpired = ({ end }: Gift) => end !== undefined && end < now()

/**
 * Dishes are tried first; an id that is neither dish nor goods is refused by findWare.
 */
export const giftGoods = (goodsId: unknown) =>
  dishes().find(({ id }) => id === number(goodsId)) ?? findWare(goodsId).ware

/**
 * The id, the owner and the kind must all agree, so a prize cannot be claimed as a member's gift.
 */
export function usableGift(userId: number, { id, isPrize }: GiftKey, wish: Wish) {
  const name = isPrize ? '奖品' : '会员礼品'
  const gift = gifts().find(one => one.id === number(id) && one.userId === userId && one.isPrize === isPrize)
  // Without a gift the left side is undefined and differs from any goods id, so this also refuses
  // a gift that was not found.
  if (gift?.goodsId !== wish.goodsId) refuse(`${name}不存在`)
  if (wish.stock > 1) refuse(`${name}只能领取1件`)
  if (isSpent(gift)) refuse(`${name}已领取`)
  if (hasExpired(gift)) refuse(`${name}已失效`)
  return gift
}

/**
 * Starts from a usual goods draft and sets money, points and discounts to nothing; postage is
 * added later by orderFor. The giftId must stay on the draft, or the gift could be redeemed again.
 */
export function giftDraft(userId: number, key: GiftKey, wish: Wish, delivery: 1 | 2): Draft {
  const gift = usableGift(userId, key, wish)
  const draft = goodsDraft([wish], delivery)
  const lines = draft.lines.map(line => ({ ...line, price: 0, point: 0 }))
  return { ...draft, lines, discounts: {}, used: nothingUsed, giftId: gift.id }
}

export const controls: Controls = {
  giveGift: {
    label: '送礼品',
    about: '送用户一件会员礼品（memberGoodsId），或一件奖品（winningId）',
    example: { phone: '13800000001', goodsId: 503, isPrize: false },
    run({ params }) {
      // Looked up before the gift is stored, so unknown goods are refused first.
      const goodsId = giftGoods(params.goodsId).id
      const gift = { id: newId(), userId: accountIn(params).id, goodsId, isPrize: params.isPrize === true }
      gifts().push(gift)
      return gift
    },
  },
}
