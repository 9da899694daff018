/*
 * Pays meal orders through the shared `payFor` flow, and finds out what became of an order whose
 * call had no answer. `mealPayment` describes an order to that flow, and `payMeal` adds the call
 * that sends the payment. For a lost answer, `newestMeal` finds the order in the user's list, and
 * `isNewestSettled` then reads it in full to judge it.
 */
import { getcateringOrderList, getOrderDetail, payOrder } from '@/backend/cateringOrders'
import type { Id } from '@/backend/records/basics'
import { orderTypes } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import { asUser } from '@/session'
import { isSameId } from '@/utils/ids'
import { currentMallId } from '../malls/currentMall'
import { isSettled } from '../payment/openPayments'
import { type Attempt, bookingOf, type Payable } from '../payment/payable'
import { payFor } from '../payment/payFor'
import { kindOf } from './mealOrder'

export const mealRecords = { name: '餐饮订单', path: '/packagesB/myCateringOrder/main' }

const readMeal = async (id: Id) =>
  (await asUser(getOrderDetail, { id, type: 1, marketId: currentMallId() })).order

export const mealPayment = (orderId: Id): Payable => ({
  kind: 'meal',
  target: orderId,
  // Reads the order from the server at each call, so the booking reflects its present state and
  // not the one it had when payment began.
  booking: async id => bookingOf(await readMeal(id)),
  alwaysWaits: true,
  records: mealRecords,
  texts: { sending: '正在支付...', confirming: '正在确认...', cancelled: '支付失败' },
})

type Unpaid = { id: Id } & Partial<Pick<OrderInfo, 'totalPoint' | 'balance' | 'vId'>>

/** Pays an order as it stands, with the coupons, points and balance that it holds. */
export const payMeal = ({ id, totalPoint, balance, vId = '' }: Unpaid, done?: Attempt['done']) =>
  payFor(mealPayment(id), { send: () => asUser(payOrder, { id, totalPoint, balance, vId }), done })

/** Returns the id of the guest's newest order of these kinds at a restaurant, to look up one that had no answer. */
export async function newestMeal(shopId: Id, ...kinds: string[]) {
  // Asks for the first page in any status, so an order further down the list is not found.
  const asked = { orderType: orderTypes.meals, status: '', curPage: 1 }
  const { orderList } = await asUser(getcateringOrderList, asked)
  // `find` takes the first match, so "newest" rests on the server listing the latest order first.
  // An order without a known `foodType` counts as a 'bill'.
  return orderList?.find(order => isSameId(order.shopId, shopId) && kinds.includes(kindOf(order)))?.id
}

export async function isNewestSettled(shopId: Id, ...kinds: string[]) {
  const id = await newestMeal(shopId, ...kinds)
  // Where no order matches, the answer is false and nothing more is read.
  return Boolean(id && isSettled('meal', await readMeal(id)))
}
