/** The cards on offer, buying one, and the gifts that come with it. */
import { giftStatus } from '../../../../src/backend/records/member/membership'
import {
  day,
  daysAgo,
  fen,
  type Handlers,
  newId,
  number,
  page,
  part,
  refuse,
  type Samples,
} from '../../../core'
import { customerPhone, signedIn, visitor } from '../../common/people/accounts'
import { flat, paymentSheet } from '../../common/world/payments'
import { type Gift, giftGoods, gifts, hasExpired, isSpent } from '../../mall/checkout/gifts'
import { giveCard, levelsAbove, progressOf, promote } from './held'
import { type Level, notesOf } from './levels'

interface CardOrder {
  id: number
  userId: number
  level: Level
  /**
   * Only `unpaid` can change: `book` turns it into `paid`, the cancel handler into `cancelled`.
   */
  state: 'unpaid' | 'paid' | 'cancelled'
}

const cardOrders = part((): CardOrder[] => [])

/**
 * A condition the level lacks gets an empty description; level 2 has 300 deals and reads 成交满300笔.
 */
const offerView = (level: Level) => ({
  id: level.id,
  name: level.name,
  notes: notesOf(level),
  point: level.point,
  pointDesc: level.point ? `积分达到${level.point}` : '',
  deal: level.deal,
  dealDesc: level.deal ? `成交满${level.deal}笔` : '',
  consumer: level.consumer,
  consumerDesc: level.consumer ? `消费满${level.consumer}元` : '',
  priceDesc: level.price ? String(level.price) : '',
})

/**
 * Guards both ways out of `unpaid`. The payment sheet gets it as a callback too, and `book`
 * repeats it for itself.
 */
function checkUnpaid({ state }: CardOrder) {
  if (state !== 'unpaid') refuse(state === 'paid' ? '订单已支付' : '订单已取消')
}

function book(order: CardOrder) {
  const { userId, level } = order
  checkUnpaid(order)
  // Set before anything is given, so a second run of `book` stops at the check above instead of
  // giving the card and gifts twice.
  order.state = 'paid'
  giveCard(userId, level, '购买获得')
  // A level without `giftIds` brings no gifts. `daysAgo(-90, 23, 59)` lies 90 days ahead, at the
  // end of that day.
  for (const goodsId of level.giftIds ?? [])
    gifts().push({ id: newId(), userId, goodsId, isPrize: false, end: daysAgo(-90, 23, 59) })
}

function statusOf(gift: Gift) {
  // Spent is tested first, so a gift that was redeemed and has since passed its end still shows as
  // redeemed.
  if (isSpent(gift)) return giftStatus.redeemed
  return hasExpired(gift) ? giftStatus.expired : giftStatus.redeemable
}

const giftView = (gift: Gift) => ({
  id: gift.id,
  mainId: gift.goodsId,
  mainName: giftGoods(gift.goodsId).name,
  showEndTime: gift.end ? day(gift.end) : '长期有效',
  status: statusOf(gift),
})

export const handlers: Handlers = {
  /** The best card comes first. */
  '/equityCard/pageEquityCard.json'(call) {
    // Id 0 lets a visitor without an account go through the same lookups; as long as no card is
    // held under 0, all levels are offered.
    const userId = visitor(call)?.id ?? 0
    // Promoting first keeps a level the user has just earned out of the offers.
    promote(userId)
    const offers = levelsAbove(userId).map(level => ({ ...offerView(level), ...progressOf(userId) }))
    // `reverse` works in place, but on the array `map` has just made, so the shared `levels` keeps
    // its order.
    return { equityCardList: page(offers.reverse(), call.params).dataList }
  },
  '/equityCard/buyEquityCard.json'(call) {
    const { id: userId } = signedIn(call)
    // The search covers only levels above the user's valid card, so an equal or lower one is
    // refused just like level 4, which has no price.
    const level = levelsAbove(userId).find(({ id }) => id === number(call.params.id))
    if (!level?.price) refuse('这张权益卡不能购买')
    const order: CardOrder = { id: newId(), userId, level, state: 'unpaid' }
    cardOrders().push(order)
    // Level 1's price of 39 yuan becomes 3900 fen. Both callbacks hold the order itself, not a
    // copy, so they see a cancellation made after the sheet was built.
    const pay = paymentSheet(
      fen(level.price),
      () => book(order),
      () => checkUnpaid(order),
    )
    return flat({ payFlag: 0, pay }, order.id)
  },
  '/equityCard/cancelEquityCard.json'(call) {
    const { id: userId } = signedIn(call)
    // The owner is part of the search, so another user's order is answered as if it didn't exist.
    const order =
      cardOrders().find(one => one.id === number(call.params.id) && one.userId === userId) ??
      refuse('订单不存在')
    checkUnpaid(order)
    order.state = 'cancelled'
  },
  '/equityCard/getComplimentary.json'(call) {
    const { id } = signedIn(call)
    // Prizes share the list of gifts and are left out here. `filter` makes a new array, so
    // reversing it below to put the newest first doesn't reorder the shared one.
    const own = gifts().filter(({ userId, isPrize }) => userId === id && !isPrize)
    const { dataList, totalCount } = page(own.reverse(), call.params)
    return { payEquityCardGetList: dataList.map(giftView), totalCount }
  },
}

export const samples: Samples = () => [
  { address: '/packagesD/interestsCard/main', phone: customerPhone },
  { address: '/packagesD/mamberExchange/main', phone: customerPhone, label: '会员礼品' },
]
