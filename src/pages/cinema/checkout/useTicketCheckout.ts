/*
 * Settles the order that the seat map has made. `pay` first clears up earlier ticket payments,
 * then sends this one, and its ending either keeps the page or goes through `end` to the result.
 * The order is read alongside, for the deadline and to notice a payment that is booked late.
 * `checkout.spent` marks that the page is finished.
 */
import { computed, ref, watch } from 'vue'
import { payMovieOrder } from '@/backend/cinema'
import type { CinemaOrderParams } from '@/backend/records/cinema/tickets'
import { paymentScopes } from '@/backend/records/common/orderCodes'
import { useLoaded } from '@/composables/useLoaded'
import { topPage, usePage } from '@/host'
import type { Shown } from '@/pages/common/payment/checkoutSettings'
import { acceptsAnotherPayment } from '@/pages/common/payment/earlierPayment'
import type { PaymentEnding } from '@/pages/common/payment/payable'
import { payFor } from '@/pages/common/payment/payFor'
import { type Checkout, useCheckout } from '@/pages/common/payment/useCheckout'
import { asUser, commit, getters } from '@/session'
import { ticketTemplate } from '@/settings'
import { isSameId } from '@/utils/ids'
import { ticketPayment } from '../tickets/payTicket'
import { readTicket, ticketChanged, wasPaid } from '../tickets/ticket'
import { type PaymentResult, showResult } from './orderInProgress'
import { seatsKept } from './seatsKept'
import { useDeadline } from './useDeadline'

const booked: PaymentResult = { result: true, resultMsg: '' }
const notBooked: PaymentResult = { result: false, resultMsg: '', pending: true }
const cancelled = ({ hasDeductions }: Shown): PaymentResult => ({
  result: false,
  resultMsg: '用户取消支付',
  hadDeductions: hasDeductions,
})

export function useTicketCheckout(params: CinemaOrderParams) {
  const { cinemaId, orderInfor } = params
  const { id, totalPrice } = orderInfor
  const page = usePage()
  const order = useLoaded(() => readTicket(id))
  const isBooked = () => Boolean(order.data && wasPaid(order.data))

  const typedPhone = ref<string>()
  const phone = computed({
    // A typed number wins over the user's own even when it is empty, because `??` passes over
    // undefined only.
    get: () => typedPhone.value ?? getters.getUserInfo().phone ?? '',
    set(typed) {
      typedPhone.value = typed
    },
  })

  const checkout: Checkout = useCheckout({
    // The price comes from the seat map's order, so there is a charge before the first reading has
    // arrived.
    charge: () => ({ amount: totalPrice }),
    orderType: paymentScopes.cinema,
    rangId: () => cinemaId,
    points: { extraPointUnlimited: true },
    coupons: () => ({ vRang4: '1', cinemaId }),
    phone: 'bindAndPay',
    templates: () => [ticketTemplate],
    pay,
  })
  // While a payment runs or the page is finished, the deadline neither asks the server nor leads
  // the user away.
  const timeLeft = useDeadline(orderInfor, order, () => checkout.busy.value || checkout.spent.value)

  async function pay(shown: Shown) {
    const payment = ticketPayment(id)
    // When the user decides against another payment, nothing has been sent yet.
    if (!(await acceptsAnotherPayment(payment, ticketPayment))) return
    const { totalPoint, balance, vId } = shown
    // Points of 0 are sent as an empty text.
    const asked = { id, userPhone: phone.value, totalPoint: totalPoint || '', balance, vId }
    return payFor(payment, {
      shown,
      send: () => asUser(payMovieOrder, { ...asked, payWay: 1 }),
      done: ending => done(ending, shown),
    })
  }

  /** After a refusal, or without an answer, the page stays with all that was chosen. */
  function done(ending: PaymentEnding, shown: Shown) {
    if (ending === 'cancelled') end(cancelled(shown))
    // A payment that went through counts as a success only once the order itself reads as paid;
    // until then the result is shown as pending.
    if (ending === 'paid' || ending === 'pending') end(isBooked() ? booked : notBooked)
  }

  function end(result: PaymentResult) {
    // Set first, so that neither the watcher below nor the deadline can end the page a second
    // time.
    checkout.spent.value = true
    // The result shows the poster and the deadline too.
    commit('setCinameOrderParams', { ...params, orderInfor: { ...orderInfor, ...order.data } })
    // The seat map has to hear this before the checkout gives way, or it would release seats that
    // may be paid.
    seatsKept.emit(id)
    showResult(result)
  }

  ticketChanged.on(change => {
    // Changes made on other pages are merged into the last reading, so a cancellation there shows
    // without asking the server.
    if (isSameId(change.id, id) && order.data) order.set({ ...order.data, ...change.known })
  })
  // A payment without an answer may turn up in a later reading.
  watch(
    () => isBooked() && !checkout.busy.value && !checkout.spent.value && topPage.value === page,
    hasTurnedUp => hasTurnedUp && end(booked),
  )

  return { order, checkout, phone, timeLeft }
}
