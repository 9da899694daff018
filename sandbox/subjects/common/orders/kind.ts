import type { OrderInfo } from '../../../../src/backend/records/common/orders'
import { type Call, now, refuse, type Sent } from '../../../core'
import type { Item, Order } from './record'

export type Side = 'buyer' | 'seller'

export type Params = Call['params']

/** Something that may happen to an order. Who may do it is the handler's to check. */
export interface Step {
  when(order: Order): boolean
  /** The reason that is given when it may not. */
  otherwise: string
  run(order: Order, params: Params): void
}

interface Seller {
  shopName: string
  shopImg: string
  shopAddr: string
  servicePhone: string
}

/** An order before it is made: what isn't said gets its usual value. */
export type Draft = Partial<Omit<Order, 'lines'>> & Pick<Order, 'shopId'> & { lines: Item[] }

export interface Kind {
  /** The letters that its order numbers begin with. */
  letters: string
  /** The lists in which it stands. */
  orderType: number
  /** What its payment is called in the wallet's records. */
  spentAs: string
  minutesToPay: number | ((order: Order) => number)
  /** Filters of the lists that mean other statuses than the one they name. */
  tabs?: Record<string, number[]>
  seller(order: Order): Seller
  /** What it shows beyond the fields that all orders have. */
  view(order: Order, side: Side): Partial<Sent<OrderInfo>>
  /** The order as its buyer sees and pays it, where that takes in other orders. */
  asBought?(order: Order): Order
  steps: Record<string, Step>
  /** The record whose stock a line draws on. */
  shelfOf?(line: Item): { stock: number }
  /** Takes in what the call to pay brings along, such as a coupon. */
  beforePaying?(order: Order, params: Params): void
  /** The order that the control `makeOrder` means by these parameters. */
  draft(params: Params, userId: number): Draft
  seed(): Order[]
}

export const kinds = new Map<string, Kind>()

/** Called once by the file of each kind. */
export function defineKind(name: string, kind: Kind) {
  if (kinds.has(name)) throw new Error(`two kinds of order are called ${name}`)
  kinds.set(name, kind)
}

export const kindOf = ({ kind }: Pick<Order, 'kind'>) => kinds.get(kind) ?? refuse(`没有这种订单：${kind}`)

export const isAt =
  (...statuses: number[]) =>
  (order: Order) =>
    statuses.includes(order.status)

export const may = (order: Order, step: string) => kindOf(order).steps[step]?.when(order) ?? false

export function take(order: Order, name: string, params: Params = {}) {
  const step = kindOf(order).steps[name] ?? refuse('该订单不支持此操作')
  if (!step.when(order)) refuse(step.otherwise)
  step.run(order, params)
  order.updateTime = now()
}

export function changeStock(order: Order, lines: Item[], sign: 1 | -1) {
  for (const line of lines) {
    const shelf = kindOf(order).shelfOf?.(line)
    if (shelf) shelf.stock += sign * line.stock
  }
}
