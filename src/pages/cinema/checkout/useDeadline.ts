import { computed, watch } from 'vue'
import type { CinemaOrder, LockedOrder } from '@/backend/records/cinema/tickets'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { quietly, SignedOut } from '@/backend/reply'
import { useCountdown } from '@/composables/useCountdown'
import type { Reading } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'
import { inform, topPage, usePage } from '@/host'
import { isPaymentOpen } from '@/pages/common/payment/openPayments'
import { formatNumber } from '@/utils/text'
import { ticketPayment } from '../tickets/payTicket'
import { secondsToPay } from '../tickets/ticket'

/**
 * Returns the time that is left to pay an order. The phone's clock may be wrong, so the user is led back to the seats
 * only when the server has closed the order.
 */
export function useDeadline(locked: LockedOrder, order: Reading<CinemaOrder>, isPaying: () => boolean) {
  const page = usePage()
  const { every } = useTimers()
  const { left, start } = useCountdown({
    onEnd() {
      ask()
      every(3000, ask)
    },
  })

  const isClosed = () => order.data?.status === orderStatus.cancelled

  /** Nothing is asked under the dialog of an expired session. */
  const ask = () => !isClosed() && !(order.failure instanceof SignedOut) && !isPaying() && quietly(order.load)
  every(20_000, ask)

  function setClock(latest: LockedOrder = locked) {
    const seconds = secondsToPay(latest)
    // Without a deadline there is nothing to count, and time that is up must not end twice.
    if (seconds || left.value) start(seconds)
  }
  watch(() => order.data, setClock, { immediate: true })

  // Going back would release the seats, so a payment that may have gone through holds the page.
  const mustLeave = () =>
    isClosed() && topPage.value === page && !isPaying() && !isPaymentOpen(ticketPayment(locked.id))
  watch(mustLeave, leave, { once: true })

  async function leave() {
    const reason = secondsToPay(order.data ?? locked) ? '订单已取消' : '付款超时'
    await inform({ text: `${reason}，请返回选座页重新购买`, confirmText: '我知道了' })
    page.close()
  }

  return computed(() =>
    left.value ? `${Math.floor(left.value / 60)}:${formatNumber(left.value % 60, 2)}` : '00:00',
  )
}
