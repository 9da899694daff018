/** What a shop has sold and what it keeps of that, read off the ledger. */
import { isOneOf, orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { sum, yuan } from '../../../core'
import { shops, shopTypes } from '../../common/malls/shops'
import { mealTotal } from '../../common/meals/meals'
import { kindOf } from '../../common/orders/kind'
import { orders } from '../../common/orders/ledger'
import { isClosed, isUnpaid, type Order, payable, realPrice } from '../../common/orders/record'
import { claimed } from '../../common/orders/refunds'

/** In percent. */
export const feeRate = (shopId: number) =>
  shops().find(({ id }) => id === shopId)?.type === shopTypes.supplier ? 2.5 : 0.6

export const soldBy = (shopId: number, orderType: number) =>
  orders().filter(order => order.shopId === shopId && kindOf(order).orderType === orderType)

export const isDone = (order: Order) =>
  isOneOf(order.status, orderStatus.signed, orderStatus.done, orderStatus.verified)

function givenBack({ refunds }: Order, agreed: boolean) {
  const those = refunds.filter(refund => refund.agreed === agreed)
  return claimed(those, 'cash') + claimed(those, 'balance')
}

/** A shop may give back less than was paid, and keeps the rest. */
const takings = (order: Order) => (isUnpaid(order) ? 0 : payable(order) - givenBack(order, true))

/** Nothing about its money is open any more. */
export const isBooked = (order: Order) =>
  isDone(order) || (order.status === orderStatus.refunded && takings(order) > 0)

const share = (order: Order, percent: number) => Math.round((takings(order) * percent) / 100)
export const fee = (order: Order) => share(order, feeRate(order.shopId))
const commission = (order: Order) => share(order, 1)
const service = (order: Order) => share(order, 0.5)
const discount = (order: Order) =>
  isUnpaid(order) || isClosed(order) ? 0 : (order.discounts.cuponPrice ?? 0)

/** What the shop gets for an order once it is done, in fen. */
export const settled = (order: Order) => takings(order) - fee(order) - commission(order) - service(order)

const amount = (some: Order[], of: (order: Order) => number | undefined) =>
  yuan(sum(some, order => of(order) ?? 0))

/** What is owed while orders are under way, and what has been booked for those that are done. */
export function bookingsOf(sold: Order[]) {
  const open = sold.filter(order => !isBooked(order))
  const done = sold.filter(isBooked)
  return {
    commissionCheckingPrice: amount(open, commission),
    commissionCheckedPrice: amount(done, commission),
    serviceCheckingPrice: amount(open, service),
    serviceCheckedPrice: amount(done, service),
    cuponCheckingPrice2: amount(open, discount),
    cuponCheckedPrice2: amount(done, discount),
    orderCheckPrice: amount(open, settled),
    orderCheckingPrice: amount(done, settled),
  }
}

const runsLow = 10

export function figuresOf(sold: Order[]) {
  const paid = sold.filter(order => !isUnpaid(order))
  const personNum = new Set(paid.map(({ userId }) => userId)).size
  const shelves = new Set(
    paid.flatMap(order => order.lines.flatMap(line => kindOf(order).shelfOf?.(line) ?? [])),
  )
  return {
    allVolums: sold.length,
    payVolums: paid.length,
    personNum,
    personPrice: yuan(personNum && sum(paid, realPrice) / personNum),
    // As the lists tell it; goods have none of a meal's fees.
    totalPrice: amount(paid, mealTotal),
    realPrice: amount(paid, realPrice),
    settlePrice: amount(paid, realPrice),
    vPrice: amount(paid, ({ discounts: { vPrice = 0, acrossVPrice = 0 } }) => vPrice + acrossVPrice),
    pointPrice: amount(paid, ({ discounts }) => discounts.pointPrice),
    balance: amount(paid, ({ used }) => used.balance),
    refundingPrice: amount(paid, order => givenBack(order, false)),
    refundPrice: amount(paid, order => givenBack(order, true)),
    handPrice: amount(paid, fee),
    hotNum: sum(paid, ({ lines }) => sum(lines, ({ stock }) => stock)),
    warnNum: [...shelves].filter(({ stock }) => stock < runsLow).length,
    ...bookingsOf(sold),
  }
}
