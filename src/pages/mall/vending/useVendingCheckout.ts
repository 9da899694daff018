/*
 * Ties a machine's order to the shared checkout. The booking is read first, and an amount is
 * handed over only once that has answered with something other than paid. Paying then asks about
 * an earlier open payment, sends the order with the chosen deductions, and leaves for the list of
 * orders.
 */
import { payAndCreateMachineOrder } from '@/backend/mall'
import { paymentScopes } from '@/backend/records/common/orderCodes'
import { noneIfRefused } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { replacePage } from '@/host'
import type { Shown } from '@/pages/common/payment/checkoutSettings'
import { acceptsAnotherPayment } from '@/pages/common/payment/earlierPayment'
import { payFor } from '@/pages/common/payment/payFor'
import { type Checkout, useCheckout } from '@/pages/common/payment/useCheckout'
import { asUser } from '@/session'
import {
  earlierMachinePayment,
  type MachineOrder,
  machinePayment,
  orderList,
  readBooking,
} from './machineOrder'

export function useVendingCheckout(order: MachineOrder) {
  const payment = machinePayment(order)
  // An earlier try, or another scan of the same code, may have gone through.
  const booking = useLoaded(() => readBooking(order).catch(noneIfRefused))

  const checkout: Checkout = useCheckout({
    // Undefined means there is nothing to charge, both while the booking is unknown and once it is
    // paid.
    charge: () => (booking.answer && booking.data !== 'paid' ? { amount: order.payMoney } : undefined),
    // Where another phone has paid, the page says so, and there is nothing left to check.
    readAgain: async () => (await booking.load()) && booking.data !== 'paid',
    orderType: paymentScopes.vending,
    rangId: () => '',
    sysConfig: {},
    points: { extraPoint: true },
    switchedOn: true,
    coupons: () => ({ vRang2: '1', totalPrice: undefined }),
    picker: { unmarked: 'stackable', tellsEnd: true },
    phone: 'bindAndPay',
    pay,
  })

  async function pay(shown: Shown) {
    // This comes before anything is sent; a user who declines stays on the page with no order
    // made.
    if (!(await acceptsAnotherPayment(payment, earlierMachinePayment))) return
    const { vId, totalPoint, balance } = shown
    const asked = { orderNum: order.orderId, totalPrice: order.payMoney, vId, totalPoint, balance }
    return payFor(payment, {
      shown,
      send: () => asUser(payAndCreateMachineOrder, asked),
      // After a refusal the page stays, so that the user can try again; every other ending leads
      // to the orders.
      done: ending => ending === 'refused' || checkout.leave(() => replacePage(orderList)),
    })
  }

  return { booking, checkout }
}
