import { type Call, refuse } from '../../../core'
import { worksAt } from '../malls/shops'
import { signedIn } from '../people/accounts'
import { type Side, take } from './kind'
import { type OrderKey, orderOf } from './ledger'
import type { Order } from './record'

/** How the caller stands to an order; one who bought at their own shop counts as its buyer. */
export function sideOf(call: Call, order: Order): Side | undefined {
  const user = signedIn(call)
  const isBuyer = order.userId === user.id || order.party?.includes(user.id)
  if (isBuyer && !order.deleted) return 'buyer'
  return worksAt(user, order.shopId) ? 'seller' : undefined
}

/** An order that the caller bought or sold. */
export function seenOrder(call: Call, key: OrderKey) {
  signedIn(call)
  const order = orderOf(key)
  return { order, side: sideOf(call, order) ?? refuse('订单不存在') }
}

export function boughtOrder(call: Call, key: OrderKey) {
  const { order, side } = seenOrder(call, key)
  return side === 'buyer' ? order : refuse('订单不存在')
}

/** An order of a shop where the caller works, or of the mall that they run. */
export function soldOrder(call: Call, key: OrderKey) {
  const user = signedIn(call)
  const order = orderOf(key)
  return worksAt(user, order.shopId) ? order : refuse('不是该店铺订单')
}

/** A step of the shop's, with the call's parameters; the order remembers who saw to it. */
export function takeAsStaff(call: Call, key: OrderKey, step: string) {
  const order = soldOrder(call, key)
  take(order, step, call.params)
  order.servedBy = signedIn(call).id
}
