/** What a restaurant sells: a bill paid at the counter, a table's dishes, a delivery or a pick-up. */
import { foodTypes, orderStatus, orderTypes } from '../../../../src/backend/records/common/orderCodes'
import { fen, flag, now, number, yuan } from '../../../core'
import { mealSteps } from '../../merchant/mealOrders/steps'
import { sellerOf, staffOf } from '../malls/shops'
import { type Draft, defineKind } from '../orders/kind'
import { orderOf } from '../orders/ledger'
import { hoursAfter, newOrder, type Wish, wishesIn } from '../orders/making'
import { dailyTrade, someOf, timeFor } from '../orders/mallHistory'
import { isUnpaid, type Order, realPrice } from '../orders/record'
import { mayRefund, refundOf } from '../orders/refunds'
import { homeOf } from '../people/passersBy'
import { dishLine, findDish, regularsOf } from './dishes'
import { commissionOf, mealTotal, seatPrice, wholeTable } from './meals'
import { regulars } from './menus'
import { restaurantOf } from './restaurants'

const { unpaid, paid, accepted, done, cancelled, refunding, refunded } = orderStatus

/**
 * The facts from which `mealDraft` builds an order. `wishes` is ignored for a bill, `amount` is
 * used for nothing else, and `diningNum` matters only at a table.
 */
interface Meal {
  shopId: number
  userId: number
  foodType: number
  wishes: Wish[]
  /** Of a bill. */
  amount?: number
  diningNum?: number
}

function mealDraft({ shopId, userId, foodType, wishes, amount = fen(128), diningNum = 2 }: Meal): Draft {
  // A bill has no dishes and no fees, so it returns before any dish is looked up.
  if (foodType === foodTypes.bill) return { shopId, foodType, lines: [], amount }
  const draft = { shopId, foodType, lines: wishes.map(dishLine) }
  if (foodType === foodTypes.table) {
    // The table is made up from the number of guests: three at restaurant 302 sit at A03 with id
    // 30203 and pay 3 × 3 = 9 yuan for tea seats.
    const table = { tableId: shopId * 100 + diningNum, tableName: `A0${diningNum}`, diningNum }
    return { ...draft, table, fees: { coverCharge: seatPrice * diningNum } }
  }
  const { balingCharges, distributionFee } = restaurantOf(shopId)
  if (foodType === foodTypes.pickUp) return { ...draft, fees: { balingCharges } }
  // Whatever is neither bill, table nor pick-up ends here as a delivery, with both fees and a
  // receiver.
  return { ...draft, fees: { balingCharges, distributionFee }, receiver: homeOf(userId) }
}

const { bill, table, delivery, pickUp } = foodTypes

/** The known customers' orders: id, buyer, restaurant, kind of meal, status, days ago. */
const known: [number, number, number, number, number, number][] = [
  [3001, 121, 201, delivery, paid, 0],
  [3002, 121, 201, pickUp, accepted, 0],
  [3003, 121, 201, table, unpaid, 0],
  [3004, 121, 201, bill, paid, 0],
  [3005, 121, 201, delivery, refunding, 1],
  [3006, 121, 301, table, done, 5],
  [3007, 121, 301, pickUp, refunded, 8],
  [3008, 121, 302, delivery, cancelled, 11],
  [3021, 101, 301, pickUp, accepted, 0],
  [3022, 101, 301, bill, done, 3],
  [3023, 101, 302, delivery, done, 7],
]

/** More dishes at the table of `host`, whose tea seats are charged once. */
const addOnDraft = (host: Order, wishes: Wish[]): Draft => ({
  shopId: host.shopId,
  foodType: table,
  lines: wishes.map(dishLine),
  table: host.table && { ...host.table, hostOrderId: host.id },
})

const ofKnown = () =>
  known.map(([id, userId, shopId, foodType, state, daysBack]) => {
    // The first two regular dishes of the restaurant, one of each; for 201 these are 701 and 702.
    // Specials stay untouched.
    const wishes = regularsOf(shopId)
      .slice(0, 2)
      .map(dish => ({ goodsId: dish.id, stock: 1 }))
    const draft = mealDraft({ shopId, userId, foodType, wishes })
    // Id, status and time come after the spread draft so that they win over it.
    return newOrder('meal', userId, { ...draft, id, status: state, createTime: timeFor(state, daysBack) })
  })

/** A party that has ordered, ordered more, and is still eating. */
function ofOpenTable() {
  const wishes = [{ goodsId: 721, stock: 2 }]
  const draft = mealDraft({ shopId: 302, userId: 122, foodType: table, wishes, diningNum: 3 })
  // The host has to exist first, since the added order copies its table and refers to its id. They
  // date from 30 and 12 minutes ago.
  const host = newOrder('meal', 122, { ...draft, id: 3009, createTime: hoursAfter(now(), -0.5) })
  const addOn = addOnDraft(host, [{ goodsId: 723, stock: 1 }])
  return [host, newOrder('meal', 122, { ...addOn, id: 3010, createTime: hoursAfter(now(), -0.2) })]
}

function ofPassersBy(shopId: number, firstId: number) {
  const staff = staffOf(shopId)
  return dailyTrade(firstId).map(({ id, daysBack, roll, userId, createTime }) => {
    // A roll of 3 lies past the end of the list and becomes a pick-up.
    const foodType = [bill, table, delivery][roll(4)] ?? pickUp
    const wishes = someOf(regularsOf(shopId), roll).map(dish => ({ goodsId: dish.id, stock: 1 + roll(2) }))
    // Rolls 0 and 1 of 14 give a mishap, the rest undefined. A table's order is cancelled in both
    // cases and never refunded here.
    const mishap = [cancelled, foodType === table ? cancelled : refunded][roll(14)]
    // Mishaps count only for earlier days. Today's orders are still under way: accepted at a
    // table, otherwise paid.
    const state = daysBack ? (mishap ?? done) : foodType === table ? accepted : paid
    // `amount` and `diningNum` are handed over for every kind, and `mealDraft` takes only what
    // fits. A review or a server is set only on a finished order.
    return newOrder('meal', userId, {
      ...mealDraft({ shopId, userId, foodType, wishes, amount: fen(60 + roll(240)), diningNum: 2 + roll(4) }),
      id,
      createTime,
      status: state,
      reviewed: state === done && !roll(3),
      servedBy: state === done ? staff[roll(staff.length)]?.userId : undefined,
    })
  })
}

function view(order: Order) {
  // `refundStatus` has three states: null without a refund, otherwise the flag for whether it was
  // agreed. `refundFlag` is separate and never offers a refund for a table's order.
  const refund = refundOf(order)
  return {
    foodType: order.foodType,
    ...order.table,
    totalPrice: yuan(mealTotal(order)),
    // Other kinds tell what is to be paid.
    realPrice: isUnpaid(order) ? 0 : yuan(realPrice(order)),
    ...commissionOf(order),
    hostOrderFlag: order.table?.hostOrderId ? 0 : 1,
    mealPreparationFlag: order.mealPreparationFlag ?? 0,
    refundFlag: flag(order.foodType !== table && mayRefund(order)),
    refundStatus: refund ? flag(refund.agreed) : null,
  }
}

defineKind('meal', {
  letters: 'CY',
  orderType: orderTypes.meals,
  spentAs: '餐饮消费',
  // A table pays when it has eaten.
  minutesToPay: order => (order.foodType === table ? 12 * 60 : 15),
  tabs: { [cancelled]: [cancelled, refunded] },
  seller: ({ shopId }) => sellerOf(shopId),
  // This is the same stock object that menus and carts read and `stockDish` sets.
  shelfOf: ({ goodsId, skuId }) => findDish(goodsId, skuId).sku,
  view,
  asBought: wholeTable,
  steps: mealSteps,
  draft(params, userId) {
    // Zero counts as absent here and below. Missing amounts and guest numbers are passed as
    // undefined because only that triggers the defaults in `mealDraft`, 128 yuan and two guests.
    const shopId = number(params.shopId) || 201
    const wishes = wishesIn(params, regularsOf(shopId)[0]?.id)
    // An added order takes restaurant, kind and table from its host, so those parameters are
    // ignored. Its draft has no fees, which keeps the seats from being charged twice.
    if (params.hostOrderId) return addOnDraft(orderOf({ id: params.hostOrderId }), wishes)
    return mealDraft({
      shopId,
      userId,
      wishes,
      foodType: number(params.foodType) || delivery,
      amount: fen(params.amount) || undefined,
      diningNum: number(params.diningNum) || undefined,
    })
  },
  // Restaurants 201, 301 and 302 start their made-up orders at 30000, 31000 and 32000, well clear
  // of the fixed ids from 3001 to 3023. Restaurants with a house menu get no such orders.
  seed: () => [
    ...ofKnown(),
    ...ofOpenTable(),
    ...Object.keys(regulars).flatMap((id, nth) => ofPassersBy(number(id), 30_000 + nth * 1000)),
  ],
})
