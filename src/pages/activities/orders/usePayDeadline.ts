import { computed, watch } from 'vue'
import { type ActivityOrder, signUpStatuses } from '@/backend/records/activities/signUps'
import { useCountdown } from '@/composables/useCountdown'
import { inform, topPage, usePage } from '@/host'
import { isPaymentOpen } from '@/pages/common/payment/openPayments'
import { inMinutes } from '@/utils/clock'
import { readTime } from '@/utils/dates'
import { signUpPayment } from './signUpOrder'

/** A text like "2026-05-06 10:30:00" is China's time, wherever the phone is. */
function secondsTo(time = '') {
  const end = readTime(time.includes(' ') ? `${time} +0800` : time)
  return Math.floor(end.getTime() / 1000) - Math.floor(Date.now() / 1000)
}

/** Counts an unpaid order's time down, and tells its end once. Returns the line that shows what is left. */
export function usePayDeadline(order: () => ActivityOrder | undefined, reread: () => unknown) {
  const page = usePage()
  const { left, running, start, stop } = useCountdown({ onEnd })
  let isTold = false

  async function onEnd() {
    // A covered page reads its order again when it shows.
    if (topPage.value !== page) return
    isTold = true
    if (!isPaymentOpen(signUpPayment(order()?.orderId ?? '')))
      await inform({ title: '温馨提示', text: '此订单已超时,请重新下单', confirmText: '知道了' })
    return reread()
  }

  watch(order, shown => {
    stop()
    const seconds = secondsTo(shown?.paymentTime)
    if (shown?.status !== signUpStatuses.unpaid || Number.isNaN(seconds)) return
    if (seconds > 0 || !isTold) start(Math.max(0, seconds))
  })

  return computed(() => (running.value ? `支付剩余时间：${inMinutes(left.value)}` : ''))
}
