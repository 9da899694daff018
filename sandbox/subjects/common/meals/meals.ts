/** What a meal has beyond other orders. */
import { fen, sum, yuan } from '../../../core'
import { orders } from '../orders/ledger'
import { isClosed, type Order, payable, totalPrice } from '../orders/record'

type Milestone = 'acceptTime' | 'mealPreparationTime' | 'outMealTime' | 'deliveryTime' | 'hxTime'

declare module '../orders/record' {
  interface Order {
    foodType?: number
    /** An order that is added at a table names the table's first as `hostOrderId`. */
    table?: { tableId: number; tableName: string; diningNum: number; hostOrderId?: number }
    /** The parts of `discounts.cuponPrice` that are not the member's. */
    savings?: { sale?: number; activity?: number }
    /** 1 being prepared, 2 served. */
    mealPreparationFlag?: number
    milestones?: Partial<Record<Milestone, Date>>
    /** Why the restaurant closed it. */
    closedFor?: string
  }
}

export const seatPrice = fen(3)

/** The dishes with tea seats, packing and delivery; only a service fee comes on top. */
export function mealTotal(order: Order) {
  const { coverCharge = 0, balingCharges = 0, distributionFee = 0 } = order.fees
  return totalPrice(order) + coverCharge + balingCharges + distributionFee
}

/** In yuan. Whoever brought the customer gets 2 %, of which the mall bears half; the rider gets the delivery fee. */
export function commissionOf(order: Order) {
  const counted = isClosed(order) ? 0 : payable(order) - (order.fees.distributionFee ?? 0)
  const subsidy = Math.round(counted / 100)
  return {
    totalRetailPrice: yuan(counted),
    userRetailPrice: yuan(2 * subsidy),
    retailPrice: yuan(subsidy),
    expectRevenue: yuan(counted - subsidy),
  }
}

/** The orders that were added to this one and go its way, the oldest first. */
export const addOnsOf = (host: Order) =>
  orders()
    .filter(order => order.table?.hostOrderId === host.id && order.status === host.status)
    .reverse()

function added<Amounts extends Record<string, number>>(parts: Amounts[]) {
  const names = [...new Set(parts.flatMap(Object.keys))]
  return Object.fromEntries(names.map(name => [name, sum(parts, part => part[name] ?? 0)]))
}

/** An order with its add-ons as one, as its guests see and pay it. It is in no book. */
export function wholeTable(host: Order): Order {
  const all = [host, ...addOnsOf(host)]
  return {
    ...host,
    lines: all.flatMap(({ lines }) => lines),
    discounts: added(all.map(({ discounts }) => discounts)),
    savings: added(all.map(({ savings = {} }) => savings)),
    used: { ...host.used, balance: sum(all, ({ used }) => used.balance) },
  }
}
