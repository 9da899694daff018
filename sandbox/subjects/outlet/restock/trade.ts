import { now, sum } from '../../../core'
import { ordersOf } from '../../common/orders/ledger'
import { isClosed, totalPrice } from '../../common/orders/record'
import { giftPacks } from './wines'

export const purchasesOf = (userId: number) => ordersOf(userId, 'purchase')

/** Cases of each gift pack that a shop may buy. */
const giftUnlocked = [40, 80]

/** What the shop has bought from the chain: this year's sum in fen, and the cases of each gift pack. */
export function tradeOf(userId: number) {
  const valid = purchasesOf(userId).filter(order => !isClosed(order))
  const thisYear = valid.filter(({ payTime }) => payTime?.getFullYear() === now().getFullYear())
  const lines = valid.flatMap(order => order.lines)
  return {
    chargedThisYear: sum(thisYear, totalPrice),
    giftUsed: giftPacks.map(({ name }) => sum(lines, line => (line.goodsName === name ? line.stock : 0))),
  }
}

/** Cases of each gift pack that the shop may still buy. */
export const giftQuota = (userId: number) =>
  tradeOf(userId).giftUsed.map((used, index) => (giftUnlocked[index] ?? 0) - used)
