/*
 * Describes how a film ticket is paid, and pays an order that was left unpaid. `ticketPayment`
 * ties the payment's key to a fresh reading of the ticket, and `payLater` passes it to `payFor`
 * with the request to send. Other modules use the same description to recognise an open payment.
 */
import { payMovieOrder } from '@/backend/cinema'
import type { Id } from '@/backend/records/basics'
import type { CinemaOrder } from '@/backend/records/cinema/tickets'
import { ignoreFailed } from '@/backend/reply'
import { ask } from '@/host'
import { awaitsBooking } from '@/pages/common/payment/openPayments'
import { bookingOf, type Payable } from '@/pages/common/payment/payable'
import { payFor } from '@/pages/common/payment/payFor'
import { asUser } from '@/session'
import { paymentKey, rereadTicket, ticketListPath } from './ticket'

export const ticketPayment = (id: Id): Payable => ({
  ...paymentKey(id),
  booking: async () => bookingOf(await rereadTicket(id)),
  alwaysWaits: true,
  records: { name: '影院订单', path: ticketListPath },
  texts: { sending: '正在支付...', confirming: '正在确认...', cancelled: '支付失败' },
})

/** Pays in full an order that the checkout has left unpaid. Returns whether it is paid. */
export async function payLater({ id, vPrice, totalPoint, balance, totalPrice }: CinemaOrder) {
  const payment = ticketPayment(id)
  // The question comes up only if the order had a coupon, points or balance, and is skipped for a
  // payment that still awaits its booking. Declining it returns false before anything is sent.
  if ((vPrice || totalPoint || balance) && !awaitsBooking(payment)) {
    const text = `再次支付不使用之前选择的优惠券、积分和余额，需支付${totalPrice}元。`
    if (!(await ask({ title: '请核对金额', text, confirmText: '继续支付' }))) return false
  }
  // It stays false unless `done` reports `paid`, so any other ending counts as unpaid.
  let isPaid = false
  await payFor(payment, {
    // The empty fields match what the question announced: points, balance and coupon are not used
    // again.
    send: () => asUser(payMovieOrder, { id, payWay: 1, totalPoint: '', balance: '', vId: '' }),
    async done(ending) {
      isPaid = ending === 'paid'
      // Its time may have run out meanwhile.
      if (ending === 'refused') await rereadTicket(id).catch(ignoreFailed)
    },
  })
  return isPaid
}
