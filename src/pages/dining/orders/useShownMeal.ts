import { computed, watch } from 'vue'
import { useCountdown } from '@/composables/useCountdown'
import { useLoaded } from '@/composables/useLoaded'
import { toast, topPage, usePage } from '@/host'
import { mealPayment } from '@/pages/common/meals/mealPayment'
import { orderChanged } from '@/pages/common/orders/orderChanges'
import { endSeenPayment, isPaymentOpen } from '@/pages/common/payment/openPayments'
import { inMinutes } from '@/utils/clock'
import { isSameId } from '@/utils/ids'
import { type FoodOrder, isUnpaid } from './foodOrder'

/** The meal that a page is about: read at each show and after each change, with the time that is left to pay it. */
export function useShownMeal<Order extends FoodOrder & { timeLong?: number }>(
  read: (id: string) => Promise<Order>,
) {
  const page = usePage()
  const { id = '' } = page.query
  const reading = useLoaded(() => read(id), { when: 'show' })
  const countdown = useCountdown({ onEnd: timeIsUp })

  watch(
    () => reading.data,
    order => {
      endSeenPayment(mealPayment(id), order)
      countdown.stop()
      if (order?.timeLong && isUnpaid(order)) countdown.start(order.timeLong)
    },
  )

  function timeIsUp() {
    if (topPage.value !== page) return
    // A payment that is under way may still be booked.
    if (!isPaymentOpen(mealPayment(id)))
      toast('此订单已超时,请重新下单', { icon: 'error', mask: true, duration: 1000 })
    return reading.load()
  }

  orderChanged.on(({ id: changed, known }) => {
    const order = reading.data
    if (!order || !isSameId(order.id, changed)) return
    if (known) reading.set({ ...order, ...known })
    return reading.load()
  })

  /** Empty while no time runs. */
  const timeLeft = computed(() => (countdown.running.value ? inMinutes(countdown.left.value) : ''))

  return { reading, timeLeft }
}
