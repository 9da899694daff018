/** Goods that a customer buys from one of the mall's suppliers. */

import { goodsKinds } from '../../../../src/backend/records/common/goodsCodes'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { fen, number, refuse, sum } from '../../../core'
import { mallIds, sellerOf, shopOf, shopsOfMall, shopTypes, staffOf } from '../../common/malls/shops'
import { goodsOrders } from '../../common/orders/goodsOrders'
import { type Draft, defineKind } from '../../common/orders/kind'
import { newOrder, type Wish, wishesIn } from '../../common/orders/making'
import { dailyTrade, someOf, timeFor } from '../../common/orders/mallHistory'
import { costOf, type Item, nothingUsed } from '../../common/orders/record'
import { firstReceiver } from '../../common/people/addressBook'
import { homeOf } from '../../common/people/passersBy'
import { beforePaying } from '../checkout/means'
import { findWare, saving, wareLine, wares } from './goods'

const { unpaid, paid, shipped, done, verified, cancelled, refunding, refunded } = orderStatus

const wareOf = ({ goodsId, skuId }: Pick<Wish, 'goodsId' | 'skuId'>) => findWare(goodsId, skuId)

/** What a supplier asks for posting these lines; what isn't sent costs none. */
export function postageFor(shopId: number, lines: Item[]) {
  const { postage = 0, postFreeFrom = Infinity } = shopOf(shopId)
  // One posted line is enough to make postage due, and the cost of all lines counts towards the
  // free limit. With postage 8 and a limit of 99 yuan, lines worth 68 pay 8 and lines worth 120
  // pay none.
  const isSent = lines.some(line => wareOf(line).ware.goodsKind === goodsKinds.posted)
  return isSent && costOf(lines) < fen(postFreeFrom) ? fen(postage) : 0
}

/** One supplier's goods at today's prices, with their postage, points and limited-time discounts. */
export function goodsDraft(wishes: Wish[], delivery: 1 | 2 = 1): Draft {
  // The stock of a wish is the number of units wanted, not what the shop has left.
  const chosen = wishes.map(wish => ({ ...wareOf(wish), stock: wish.stock }))
  // The Set holds each shop once: a second entry means goods of two shops, and no entry means
  // there were no wishes. Both are refused.
  const [shopId, another] = new Set(chosen.map(({ ware }) => ware.shopId))
  if (!shopId || another) refuse('一笔订单只能购买一家店铺的商品')
  const lines = wishes.map(wareLine)
  // In a mixed order the lowest kind code decides for the whole order.
  const goodsKind = Math.min(...chosen.map(({ ware }) => ware.goodsKind))
  // Posted goods follow the buyer's choice, goods used at the shop are 2, and other kinds fall to
  // 0. Postage and a receiver come only with 1.
  const selfTaking = { [goodsKinds.posted]: delivery, [goodsKinds.atShop]: 2 }[goodsKind] ?? 0
  // Savings and points are held per unit and multiplied here: two units at 300 points use 600.
  return {
    shopId,
    lines,
    selfTaking,
    fees: { postPrice: selfTaking === 1 ? postageFor(shopId, lines) : 0 },
    discounts: { cuponPrice: sum(chosen, ({ ware, sku, stock }) => saving(ware, sku) * stock) },
    used: { ...nothingUsed, points: sum(lines, ({ point, stock }) => point * stock) },
  }
}

const addressed = (draft: Draft, userId: number): Draft =>
  draft.selfTaking === 1 ? { ...draft, receiver: firstReceiver(userId) ?? homeOf(userId) } : draft

/** The known customers' orders: id, buyer, status, days ago, units by goods, and 2 when picked up. */
const known: [number, number, number, number, Record<number, number>, 2?][] = [
  [2001, 121, paid, 0, { 501: 1, 503: 2 }],
  [2002, 121, unpaid, 0, { 511: 1 }],
  [2003, 121, paid, 1, { 502: 1 }, 2],
  [2004, 121, shipped, 2, { 511: 2, 512: 1 }],
  [2005, 121, refunding, 3, { 503: 1, 504: 1 }],
  [2006, 121, paid, 4, { 507: 1 }],
  [2007, 121, done, 6, { 501: 2 }],
  [2008, 121, verified, 9, { 506: 2 }],
  [2009, 121, cancelled, 12, { 521: 1 }],
  [2010, 121, refunded, 15, { 512: 1 }],
  [2011, 121, done, 19, { 521: 1, 522: 2 }],
  [2012, 121, done, 26, { 513: 3 }],
  [2021, 101, shipped, 24, { 501: 1, 503: 1 }],
  [2022, 101, done, 27, { 511: 1 }],
]

const ofKnown = () =>
  known.map(([id, userId, state, daysBack, units, delivery]) => {
    // Object keys are strings, so the goods ids are turned back into numbers. No skuId is given,
    // which leaves the variant to findWare.
    const wishes = Object.entries(units).map(([goodsId, stock]) => ({ goodsId: number(goodsId), stock }))
    // Rows without a sixth entry pass undefined, so goodsDraft uses its default delivery of 1.
    const draft = addressed(goodsDraft(wishes, delivery), userId)
    return newOrder('goods', userId, { ...draft, id, status: state, createTime: timeFor(state, daysBack) })
  })

function ofPassersBy(shopId: number) {
  // Posted goods alone are chosen, so each draft has selfTaking 1 and gets a receiver, as an order
  // that may be shipped needs.
  const choice = wares().filter(
    one => one.shopId === shopId && one.goodsKind === goodsKinds.posted && !one.offSale && !one.point,
  )
  const staff = staffOf(shopId)
  // Neighbouring shops pass numbers 1000 apart: 21000 for shop 401, 22000 for 402.
  return dailyTrade(20_000 + (shopId - 400) * 1000).map(({ id, daysBack, roll, userId, createTime }) => {
    const wishes = someOf(choice, roll).map(ware => ({ goodsId: ware.id, stock: 1 + roll(2) }))
    const progress = daysBack < 2 ? paid : daysBack < 4 ? shipped : done
    // Only rolls 0 and 1 hit the array; the other twelve give undefined and leave the normal
    // progress. A three-day-old order with roll 1 is refunding, an eight-day-old one refunded, and
    // today's orders have no mishap.
    const mishap = daysBack ? [cancelled, daysBack < 6 ? refunding : refunded][roll(14)] : undefined
    const state = mishap ?? progress
    return newOrder('goods', userId, {
      ...addressed(goodsDraft(wishes), userId),
      id,
      createTime,
      status: state,
      reviewed: state === done && !roll(3),
      servedBy: state === done ? staff[roll(staff.length)]?.userId : undefined,
    })
  })
}

// The entries after the spread override what goodsOrders brings, so the spread has to stay first.
defineKind('goods', {
  ...goodsOrders,
  letters: 'SC',
  spentAs: '商城消费',
  minutesToPay: 30,
  seller: ({ shopId }) => sellerOf(shopId),
  shelfOf: line => wareOf(line).sku,
  view: (order, side) => ({ ...goodsOrders.view(order, side), giftOrder: order.giftId ? 0 : 1 }),
  beforePaying,
  draft(params, userId) {
    // Without a shopId the shop is 401. The id of the shop's first ware goes to wishesIn beside
    // the params, or undefined when the shop has no wares.
    const usual = wares().find(({ shopId }) => shopId === (number(params.shopId) || 401))
    return addressed(goodsDraft(wishesIn(params, usual?.id), number(params.selfTaking) === 2 ? 2 : 1), userId)
  },
  seed: () => [
    ...ofKnown(),
    ...mallIds
      .flatMap(marketId => shopsOfMall(marketId, shopTypes.supplier))
      .flatMap(({ id }) => ofPassersBy(id)),
  ],
})
