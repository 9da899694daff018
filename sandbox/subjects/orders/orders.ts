import { type Call, now, part, refuse, sum, text, yuan } from '../../core'
import { findSku } from '../chain/catalogue'
import { giftPacks } from '../chain/wines'
import { signedIn } from '../people/accounts'
import { history } from './history'
import { type Order, status, totalPrice } from './orderRecord'

const book = part(history)

const payWithin = 24 * 3600

export const secondsLeft = ({ status: state, createTime }: Order) =>
  state === status.unpaid
    ? Math.max(0, payWithin - Math.floor((now().getTime() - createTime.getTime()) / 1000))
    : 0

/** Every order, the newest first; what was not paid in time is cancelled. */
export function orders() {
  for (const order of book()) if (order.status === status.unpaid && !secondsLeft(order)) cancel(order)
  return book()
}

function restock({ lines }: Order, sign: 1 | -1) {
  for (const { skuId, stock } of lines) findSku(skuId).sku.stock += sign * stock
}

export function place(order: Order) {
  orders().unshift(order)
  restock(order, -1)
}

export function cancel(order: Order) {
  order.status = status.cancelled
  restock(order, 1)
}

export const purchasesOf = (userId: number) =>
  orders().filter(({ kind, userId: buyer }) => kind === 'purchase' && buyer === userId)

/** The user's own purchase order with this id or number. */
export function ownOrder(call: Call, key: 'id' | 'orderNum') {
  const found = purchasesOf(signedIn(call).id).find(order => text(order[key]) === text(call.params[key]))
  return found && !found.deleted ? found : refuse('订单不存在')
}

/** Cases of each gift pack that a shop may buy. */
const giftUnlocked = [40, 80]

/** What the shop has bought from the chain, in yuan this year and in cases of each gift pack. */
export function tradeOf(userId: number) {
  const valid = purchasesOf(userId).filter(
    ({ status: state }) => ![status.cancelled, status.refunded].includes(state),
  )
  const thisYear = valid.filter(({ payTime }) => payTime?.getFullYear() === now().getFullYear())
  const lines = valid.flatMap(order => order.lines)
  return {
    chargedThisYear: yuan(sum(thisYear, totalPrice)),
    giftUsed: giftPacks.map(({ name }) =>
      sum(
        lines.filter(({ goodsName }) => goodsName === name),
        line => line.stock,
      ),
    ),
  }
}

/** Cases of each gift pack that the shop may still buy. */
export const giftQuota = (userId: number) =>
  tradeOf(userId).giftUsed.map((used, index) => giftUnlocked[index] - used)
