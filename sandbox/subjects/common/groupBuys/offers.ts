/** Goods that cost less when several buy together. */
import { type Handlers, now, number, part, refuse } from '../../../core'
import { dealGroupOffers } from '../../activities/deals/dealWares'
import { groupBuy } from '../../outlet/restock/wines'
import type { Sku } from '../goods/variants'
import { hoursAfter, type Wish } from '../orders/making'
import { signedIn } from '../people/accounts'

/** `share` is the part of the price that a member pays. */
export const offers = part(() =>
  [
    { groupId: groupBuy.groupId, goodsId: 28, size: 5, share: 1, startsIn: -48 },
    { groupId: 2, goodsId: 522, size: 3, share: 0.7, startsIn: -48 },
    { groupId: 3, goodsId: 513, size: 2, share: 0.75, startsIn: 2 },
    { groupId: 21, goodsId: 731, size: 3, share: 0.75, startsIn: -24 },
    ...dealGroupOffers,
  ].map(({ startsIn, ...offer }) => ({
    ...offer,
    start: hoursAfter(now(), startsIn),
    end: hoursAfter(now(), 72),
    reminded: new Set<number>(),
  })),
)

export type Offer = ReturnType<typeof offers>[number]

/**
 * Accepts the id as a request sends it and refuses an unknown one, so callers can use the result
 * without a check.
 */
export const offerOf = (groupId: unknown) =>
  offers().find(offer => offer.groupId === number(groupId)) ?? refuse('团购活动不存在')

/**
 * Rounded to whole fen: a price of 10000 at share 0.7 gives 7000. A share of 1 saves nothing.
 */
export const groupPrice = ({ share }: Offer, { price }: Sku) => Math.round(price * share)

/**
 * Never negative and rounded up, so 0 means that the moment has come; callers use it as a yes or
 * no.
 */
export const secondsTo = (date: Date) => Math.max(0, Math.ceil((date.getTime() - now().getTime()) / 1000))

export interface GroupWish {
  groupId: unknown
  /**
   * Left out or empty, it asks for a new group.
   */
  groupFlag?: unknown
  wish: Wish
}

/** What buying this variant in a group saves, in fen, and how many make a group. It changes nothing. */
export function quoteGroup({ groupId, wish }: GroupWish, sku: Sku) {
  // The checks go from goods to start to end, and the first that fails gives the message. Two
  // pieces at 10000 fen and share 0.7 save (10000 - 7000) × 2 = 6000.
  const offer = offerOf(groupId)
  if (offer.goodsId !== wish.goodsId) refuse('该商品不在此团购活动中')
  if (secondsTo(offer.start)) refuse('团购尚未开始')
  if (!secondsTo(offer.end)) refuse('团购已结束')
  return { cuponPrice: (sku.price - groupPrice(offer, sku)) * wish.stock, offeredNumber: offer.size }
}

export const handlers: Handlers = {
  '/groupBooking/addGroupBookingRemind.json'(call) {
    const { id } = signedIn(call)
    const offer = offerOf(call.params.groupId)
    // A reminder makes sense only before the start. `reminded` is a set, so asking twice changes
    // nothing, and `groupOfferOn` shows it as `remindFlag` '2'.
    if (!secondsTo(offer.start)) refuse('团购已经开始')
    offer.reminded.add(id)
  },
  '/groupBooking/delGroupBookingRemind.json'(call) {
    offerOf(call.params.groupId).reminded.delete(signedIn(call).id)
  },
}
