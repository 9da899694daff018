/*
 * Counts a mall's orders and adds up their money for a user who is assigned to that mall. Once the
 * mall is checked, meals, goods and parking orders are picked from the shared ledger. Amounts come
 * from the paid, unclosed ones less agreed refunds, while the counts by stage cover all of them
 * and are spread into the same answer.
 */
import { isOneOf, orderStatus, orderTypes } from '../../../../src/backend/records/common/orderCodes'
import { type Handlers, number, refuse, sum, yuan } from '../../../core'
import { shopsOfMall } from '../../common/malls/shops'
import { mealTotal } from '../../common/meals/meals'
import { kindOf } from '../../common/orders/kind'
import { orders } from '../../common/orders/ledger'
import { costOf, isClosed, isUnpaid, type Order, type Refund, realPrice } from '../../common/orders/record'
import { claimed, refundOf } from '../../common/orders/refunds'
import { signedIn } from '../../common/people/accounts'

/**
 * The keys become parts of field names: `payed` with the ending '1' is sent as `payedOrder1`, so
 * renaming one changes the answer.
 */
const stages = {
  noPay: [orderStatus.unpaid],
  payed: [orderStatus.paid, orderStatus.accepted],
  posted: [orderStatus.shipped],
  complete: [orderStatus.signed, orderStatus.done, orderStatus.verified],
  refunding: [orderStatus.refunding],
  refunded: [orderStatus.refunded],
  close: [orderStatus.cancelled],
}

const counted = (all: Order[], ending: string) =>
  Object.fromEntries(
    Object.entries(stages).map(([stage, statuses]) => [
      `${stage}Order${ending}`,
      all.filter(order => isOneOf(order.status, ...statuses)).length,
    ]),
  )

/**
 * The type is applied twice, to the mall's shops and to the kind of each order, and both have to
 * match.
 */
function soldIn(marketId: number, orderType: number) {
  const shopIds = shopsOfMall(marketId, orderType).map(({ id }) => id)
  return orders().filter(order => shopIds.includes(order.shopId) && kindOf(order).orderType === orderType)
}

/**
 * A refund that is not agreed leaves the amounts as they are.
 */
const agreedRefunds = ({ refunds }: Order) => refunds.filter(({ agreed }) => agreed)

const givenBack = (order: Order, what: keyof Refund['amounts']) => claimed(agreedRefunds(order), what)

const returnedLines = (order: Order) => order.lines.filter(({ id }) => refundOf(order, id)?.agreed)

export const handlers: Handlers = {
  /** All orders are counted; amounts are those of the orders that were paid and not given back. */
  '/market/queryOrderNumAndMoney.json'(call) {
    const marketId = number(call.params.marketId)
    if (signedIn(call).marketId !== marketId) refuse('您没有该商场的管理权限')
    const meals = soldIn(marketId, orderTypes.meals)
    const goods = soldIn(marketId, orderTypes.goods)
    // A mall's car park has the mall's id.
    const parking = orders().filter(({ kind, shopId }) => kind === 'parking' && shopId === marketId)
    const all = [...meals, ...goods, ...parking]
    // Only the amounts use this; `count` and the stages go by the unfiltered lists.
    const kept = all.filter(order => !isUnpaid(order) && !isClosed(order))
    // Adds up first and converts once at the end; a missing discount counts as 0. A real price of
    // 10000 fen with 3000 fen of cash given back adds 7000 fen, shown as 70 yuan. `totalPoint`
    // bypasses this, as points are not money.
    const amount = (of: (order: Order) => number | undefined) => yuan(sum(kept, order => of(order) ?? 0))
    return {
      count: all.length,
      totalPrice: amount(order => mealTotal(order) - costOf(returnedLines(order))),
      realPrice: amount(order => realPrice(order) - givenBack(order, 'cash')),
      pointPrice: amount(({ discounts }) => discounts.pointPrice),
      vPrice: amount(({ discounts: { vPrice = 0, acrossVPrice = 0 } }) => vPrice + acrossVPrice),
      // What a car park's own system has taken off.
      freeMoney: amount(({ kind, discounts }) => (kind === 'parking' ? discounts.fullCupon : 0)),
      balance: amount(order => order.used.balance - givenBack(order, 'balance')),
      totalPoint: sum(kept, order => order.used.points - givenBack(order, 'points')),
      ...counted(meals, ''),
      ...counted(goods, '1'),
      ...counted(parking, '2'),
    }
  },
}
