/** A meal's way: 0 → 1 → 11 → 4, or 0 → 6. Refunds are those of every order. */
import { foodTypes, orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { now, number, refuse, text } from '../../../core'
import { addOnsOf, seatPrice } from '../../common/meals/meals'
import { rideOn } from '../../common/meals/rides'
import { isAt, type Step, take } from '../../common/orders/kind'
import { commonSteps } from '../../common/orders/ledger'
import { amend } from '../../common/orders/paying'
import { isClosed, isUnpaid, type Order } from '../../common/orders/record'

const { unpaid, paid, accepted, done } = orderStatus

/**
 * Stamps the milestone with the present time and keeps the earlier ones. Without a state the order
 * stays where it is, as when a meal is being prepared.
 */
function reach(order: Order, milestone: keyof NonNullable<Order['milestones']>, state = order.status) {
  order.milestones = { ...order.milestones, [milestone]: now() }
  order.status = state
}

/**
 * An order added to a table has a hostOrderId and is not open by itself; changes go through the
 * table's first order.
 */
export const isOpenTable = (order: Order) =>
  order.status === unpaid && order.table !== undefined && !order.table.hostOrderId

/**
 * The common steps are spread first, so a meal's own step of the same name replaces the common
 * one.
 */
export const mealSteps = {
  ...commonSteps,
  accept: {
    // A paid bill has nothing to prepare: it skips acceptance and can go straight to verify.
    when: order => order.status === paid && order.foodType !== foodTypes.bill,
    otherwise: '订单不是待接单状态',
    run(order) {
      // Added orders go first and through take, so each must pass its own check; if one is
      // refused, the table's first order has not moved yet.
      for (const addOn of addOnsOf(order)) take(addOn, 'accept')
      reach(order, 'acceptTime', accepted)
    },
  },
  prepare: {
    when: isAt(accepted),
    otherwise: '订单不是已接单状态',
    run(order, params) {
      const flag = number(params.mealPreparationFlag)
      if (flag !== 1 && flag !== 2) refuse('备餐状态不正确')
      // Repeating the present state is refused, which keeps the time first stamped for it.
      if (flag === order.mealPreparationFlag) refuse(flag === 1 ? '订单已在备餐中' : '订单已出菜')
      order.mealPreparationFlag = flag
      reach(order, flag === 1 ? 'mealPreparationTime' : 'outMealTime')
      // A rider is called only once the food is out, and only if the order has no ride yet.
      if (flag === 2 && order.foodType === foodTypes.delivery && !order.ride) rideOn(order)
    },
  },
  /** The rider's. */
  deliver: {
    when: order => order.status === accepted && order.foodType === foodTypes.delivery,
    otherwise: '订单不在配送中',
    run: order => reach(order, 'deliveryTime', done),
  },
  verify: {
    when: isAt(paid, accepted),
    otherwise: '订单不是待核销状态',
    run(order) {
      for (const addOn of addOnsOf(order)) take(addOn, 'verify')
      reach(order, 'hxTime', done)
    },
  },
  /** A guest need not wait until staff have verified the meal. */
  review: {
    ...commonSteps.review,
    // Only the condition and its message differ from the common step; the rest is inherited.
    when: order => !isUnpaid(order) && !isClosed(order) && !order.reviewed,
    otherwise: '订单未支付、已关闭或已评价',
  },
  close: {
    when: isAt(unpaid),
    otherwise: '只有待付款的订单可以关闭',
    run(order, params) {
      const reason = text(params.reason)
      if (!reason || reason.length > 255) refuse('请填写关闭订单理由')
      // The added orders are closed with the table, each keeping the reason, and the first order
      // goes last.
      for (const one of [...addOnsOf(order), order]) {
        take(one, 'cancel')
        one.closedFor = reason
      }
    },
  },
  changeSeats: {
    when: isOpenTable,
    otherwise: '只有待付款的堂食订单可以更改茶位',
    run(order, params) {
      // One to three digits allow 0 to 999 and keep out "-1" and "1.5".
      if (!/^\d{1,3}$/.test(text(params.number))) refuse('请输入正确的茶位数')
      const diningNum = number(params.number)
      // The cover charge is replaced, not added to, and only on the first order, while the added
      // orders merely take over the number of guests.
      amend(order, { fees: { ...order.fees, coverCharge: seatPrice * diningNum } })
      for (const { table } of [order, ...addOnsOf(order)]) if (table) table.diningNum = diningNum
    },
  },
} satisfies Record<string, Step>
