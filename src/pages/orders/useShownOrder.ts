/*
 * Keeps one order's page in step with the server and with the time left to pay. Each show, and
 * each change to this order, reads it anew through `load`, whose answer goes to `use`, and that
 * starts the countdown afresh. When the countdown ends, the order is read once more with `late`
 * set, and only that answer can lead to `giveUp`. A running action puts off both the late reading
 * and the giving up.
 */
import { computed, shallowRef } from 'vue'
import { succeeded } from '@/backend/apiClient'
import { orderInfo, updateOrderStatus } from '@/backend/goodsOrders'
import type { OrderReply } from '@/backend/records/orders'
import { onHide, onShow, replacePage, toast, topPage, usePage } from '@/host'
import { getters } from '@/session'
import { latest } from '@/utils/latest'
import { useCountdown } from '@/utils/useCountdown'
import { useTurnBack } from '@/utils/useTurnBack'
import { cancelled, isUnpaid } from './orderRecord'
import { tellPageBelow } from './touchedOrder'
import { orderChanged, orderRemoved, useOrderActions } from './useOrderActions'

/** The order that a page is about: read at each show, and given up when the time to pay it has run out. */
export function useShownOrder() {
  // Taken during setup, to be compared later with whichever page is on top.
  const page = usePage()
  const { id } = page.query
  const reply = shallowRef<OrderReply>()
  const order = computed(() => reply.value?.order)
  const turnBack = useTurnBack()
  const { left, start, stop } = useCountdown({ onEnd: timeIsUp })
  const { act, busy, logistics } = useOrderActions()

  // `late` travels along with the answer, so `use` knows that the reading was made because the
  // time had run out.
  const load = latest(
    async (late?: boolean) => ({
      late,
      answer: await orderInfo({ type: 2, token: getters.getToken(), id }),
    }),
    ({ late, answer }) => {
      // A lost answer says nothing about the order, so what is shown stays; a refusal turns back
      // with its message.
      if (succeeded(answer)) use(answer.data, late)
      else if (answer.state !== 'lost') turnBack(answer.msg)
    },
  )

  function use(data: OrderReply, late?: boolean) {
    reply.value = data
    const { status, timeLong = 0 } = data.order
    stop()
    left.value = 0
    // An unpaid order with `timeLong` 300 counts down from 300. At 0 it is given up if the reading
    // was late, and so is one already cancelled; a paid one just stays on show.
    if (isUnpaid(data.order) && timeLong > 0) start(timeLong)
    else if (late && (isUnpaid(data.order) || status === cancelled)) giveUp(data)
  }

  /** The user may be paying just now, or have paid: only the server knows how the order stands. */
  function timeIsUp() {
    return busy.value ? start(1) : load(true)
  }

  function giveUp({ order }: OrderReply) {
    // Checked again because a payment may have begun while the answer was on its way; the short
    // countdown then leads back to `timeIsUp`.
    if (busy.value) return start(1)
    if (!isOnTop()) return
    toast('此订单已超过,请重新下单', { icon: 'error', mask: true, duration: 1000 })
    // Not awaited, since the page leaves either way; an order that is already cancelled needs no
    // request.
    if (isUnpaid(order)) updateOrderStatus({ token: getters.getToken(), id, status: cancelled })
    leave()
  }

  const isOnTop = () => topPage.value === page
  const leave = () => replacePage('/packagesC/exchangeOrder/main')

  onShow(load)
  // No countdown runs while the page is hidden; the reading at the next show starts it again from
  // the server's figure.
  onHide(stop)
  tellPageBelow(id)
  // Compared with the loaded order, whose id is a number like the event's; the one in the query is
  // a string.
  orderChanged.on(changed => changed === order.value?.id && load())
  orderRemoved.on(() => isOnTop() && leave())

  return { reply, order, left, load, act, logistics }
}
