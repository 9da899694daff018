/*
 * Shows a parked car's current bill, takes payment for it and lists the user's parking orders and
 * the vouchers for parking. `billOf` works the bill out afresh for both the query and the payment,
 * and its id ties the two together: payment goes through only for the amount that the query
 * showed. An order is then made for the stay and handed to the shared payment steps.
 */
import { type Handlers, moment, now, refuse, text, yuan } from '../../../core'
import { offers } from '../../common/coupons/voucherOffers'
import { offerView } from '../../common/coupons/vouchers'
import { kindOf, may, take } from '../../common/orders/kind'
import { ordersOf } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { termsFor } from '../../common/orders/means'
import { placeAndPay } from '../../common/orders/paying'
import { isUnpaid, payable } from '../../common/orders/record'
import { signedIn, visitor } from '../../common/people/accounts'
import { flat } from '../../common/world/payments'
import { feeOf, knownCarPark, lastPaid, ordersFor, type Stay, stayOf, timeParked } from './stays'

/** A bill's id changes with its amount, so that nobody pays another sum than they have seen. */
function billOf(stay: Stay) {
  const amount = feeOf(stay)
  // The merchant's discount counts only until the first payment, and never exceeds the fee: with
  // 800 to pay and a discount of 1000, it is 800.
  const discount = lastPaid(stay) ? 0 : Math.min(amount, stay.outsideDiscount)
  // Stay 7 with 1500 to pay has the bill 7-1500. `amount` is the fee before the discount.
  return { id: `${stay.id}-${amount}`, amount, discount }
}

export const handlers: Handlers = {
  '/ttPark/getCarFee.json'(call) {
    signedIn(call)
    const stay = stayOf(call.params.plate, knownCarPark(call.params.parkID))
    // A car that is not in this car park is a normal answer to a query, so it gives null, whereas
    // `payParkOrder` refuses.
    if (!stay) return { carFee: null }
    const bill = billOf(stay)
    return {
      carFee: {
        billID: bill.id,
        parkID: stay.carPark.id,
        parkName: stay.carPark.name,
        startTime: moment(stay.since),
        timeLong: timeParked(stay.since),
        should: yuan(bill.amount),
        freeMoney: yuan(bill.discount),
      },
    }
  },
  '/ttPark/payParkOrder.json'(call) {
    const { params } = call
    const user = signedIn(call)
    const stay = stayOf(params.plate, knownCarPark(params.parkId)) ?? refuse('车辆不在场内')
    const { id, amount, discount } = billOf(stay)
    if (!amount) refuse('当前无需缴费')
    // The fee may have grown since the query: a payment for 7-1500 is refused once the bill is
    // 7-2000. This must come before the earlier orders are cancelled, so that a refused payment
    // leaves them alone.
    if (id !== text(params.billId)) refuse('停车费已变化，请重新查询')
    // A bill is paid once: an earlier sheet for it is worth nothing from now on.
    for (const earlier of ordersFor(stay)) if (may(earlier, 'cancel')) take(earlier, 'cancel')
    // The order takes the full fee, with the discount noted apart from it. It carries the stay,
    // from which the order list later reads plate and entry time.
    const order = newOrder('parking', user.id, {
      shopId: stay.carPark.id,
      lines: [],
      amount,
      discounts: { fullCupon: discount },
      stay,
    })
    // Coupons are measured against the full fee, not against what the merchant's discount leaves.
    const terms = termsFor(
      order,
      { vId: params.vId, totalPoint: params.point, balance: params.balance },
      { place: 'parking', memberRate: 'afterCoupons', couponBase: amount },
    )
    return flat(placeAndPay(order, terms))
  },
  '/ttPark/getParkOrderList.json'(call) {
    const paid = ordersOf(signedIn(call).id, 'parking').filter(order => !isUnpaid(order))
    // The time parked runs up to when the order was made, not up to now, so a row does not change
    // while the car stays on.
    const rows = paid.map(order => ({
      plate: order.stay?.plate,
      parking: kindOf(order).seller(order).shopName,
      inTime: order.stay && moment(order.stay.since),
      parkTime: order.stay && timeParked(order.stay.since, order.createTime),
      totalPrice: yuan(payable(order)),
    }))
    return { orderList: rows }
  },
  '/ttPark/getParkOrderVoucherList.json': call => ({
    voucherList: offers()
      .filter(({ scopes, end }) => scopes.includes('parking') && end > now())
      .map(offer => offerView(offer, visitor(call)?.id)),
  }),
}
