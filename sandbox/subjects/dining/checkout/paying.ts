/** A meal is paid: a bill as it is made, a table with all its add-ons, and any other order by itself. */
import { foodTypes } from '../../../../src/backend/records/common/orderCodes'
import { assign } from '../../../../src/utils/assign'
import { fen, type Handlers, number, refuse, text } from '../../../core'
import { mealScopesOf } from '../../common/coupons/voucherOffers'
import { usableVoucher } from '../../common/coupons/vouchers'
import { addOnsOf, wholeTable } from '../../common/meals/meals'
import { restaurantOf } from '../../common/meals/restaurants'
import { boughtOrder } from '../../common/orders/access'
import { type Params, take } from '../../common/orders/kind'
import { newOrder } from '../../common/orders/making'
import { termsFor } from '../../common/orders/means'
import { amend, checkUnpaid, payFor, payTogether, place, type Terms } from '../../common/orders/paying'
import { costOf, nothingUsed, type Order, payable } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { flat } from '../../common/world/payments'

const { bill, delivery, pickUp, table } = foodTypes

const couponScopes: Record<number, number> = { [bill]: 1, [delivery]: 2, [pickUp]: 3, [table]: 4 }

/** Each checkout reckons its coupons on an amount of its own. */
function rulesFor({ foodType, lines, fees, savings = {} }: Order) {
  const { sale = 0, activity = 0 } = savings
  if (foodType === table) return {}
  if (foodType !== bill) return { couponBase: costOf(lines) - activity }
  if (!lines.length) return { memberRate: 'beforeCoupons' } as const
  return { couponBase: costOf(lines) - sale + (fees.servicePrice ?? 0), couponsCoverFees: true }
}

function mealTerms(order: Order, params: Params) {
  const terms = termsFor(order, params, { place: 'meals', ...rulesFor(order) })
  // Dishes from the phone's own cart take coupons of any scope.
  const scope =
    order.foodType === bill && order.lines.length ? undefined : couponScopes[order.foodType ?? bill]
  for (const id of terms.voucherIds ?? []) {
    const { offer } = usableVoucher(order.userId, id, order)
    if (order.couponMsg) refuse(order.couponMsg)
    if (scope && !mealScopesOf(offer).includes(scope)) refuse(`${offer.title}不适用于该订单`)
  }
  return terms
}

/** Spreads the terms of a whole table over its orders, the first one first; they go to whoever pays. */
function spread(
  { discounts = {}, used = nothingUsed, voucherIds = [] }: Terms,
  due: Order[],
  userId: number,
) {
  const left = { vPrice: discounts.vPrice ?? 0, pointPrice: discounts.pointPrice ?? 0, balance: used.balance }
  const shares = due.map((order, nth): [Order, Terms] => {
    let room = payable(order)
    function take(what: keyof typeof left) {
      const taken = Math.min(left[what], room)
      left[what] -= taken
      room -= taken
      return taken
    }
    const share = {
      userId,
      voucherIds: nth ? [] : voucherIds,
      discounts: { ...order.discounts, vPrice: take('vPrice'), pointPrice: take('pointPrice') },
      used: { ...nothingUsed, points: nth ? 0 : used.points, balance: take('balance') },
    }
    return [order, share]
  })
  return new Map(shares)
}

/**
 * A table holds nothing of anybody's until it is paid, since anybody at it may pay. Its dishes have long been cooked, so
 * it needs no accepting: staff verify it next.
 */
function payTable(host: Order, userId: number, params: Params) {
  if (host.table?.hostOrderId) refuse('加菜订单请随主订单一起支付')
  const due = () => [host, ...addOnsOf(host)]
  const shares = spread(mealTerms({ ...wholeTable(host), userId }, params), due(), userId)
  return payTogether(
    due,
    order => shares.get(order),
    () => take(host, 'accept'),
  )
}

/** The lists and details send back what the order holds. */
const isAsItStands = ({ voucherIds, used }: Order, { vId, totalPoint, balance }: Params) =>
  text(vId) === voucherIds.join() && number(totalPoint) === used.points && fen(balance) === used.balance

export const handlers: Handlers = {
  '/order/payFoodOrder.json'(call) {
    const order = boughtOrder(call, { id: call.params.id })
    if (order.kind !== 'meal') refuse('不是餐饮订单')
    checkUnpaid(order)
    if (order.table) return flat(payTable(order, signedIn(call).id, call.params), order.id)
    if (!isAsItStands(order, call.params)) amend(order, mealTerms(order, call.params))
    return flat(payFor(order), order.id)
  },
  '/order/payAndCreateFoodOrder.json'(call) {
    const { id: shopId, payFlag } = restaurantOf(call.params.shopId)
    const amount = fen(call.params.totalPrice)
    if (!payFlag) refuse('该店铺暂未开通买单')
    if (amount <= 0) refuse('请输入付款金额')
    const order = newOrder('meal', signedIn(call).id, { shopId, amount, foodType: bill, lines: [] })
    place(assign(order, mealTerms(order, call.params)))
    return flat(payFor(order), order.id)
  },
}
