/** What a meal has beyond other orders. */
import { fen, yuan } from '../../../core'
import { orders } from '../orders/ledger'
import { isClosed, type Order, payable, totalPrice } from '../orders/record'

type Milestone = 'acceptTime' | 'mealPreparationTime' | 'outMealTime' | 'deliveryTime' | 'hxTime'

declare module '../orders/record' {
  interface Order {
    foodType?: number
    /** An order that is added at a table names the table's first as `hostOrderId`. */
    table?: { tableId: number; tableName: string; diningNum: number; hostOrderId?: number }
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
