/*
 * Keeps the order of a detail page in step with the server, with its countdown and its actions.
 * Each order that is read restarts the countdown, and its end leads to `timeIsUp`, which asks the
 * server before anything is given up. Changes and removals announced elsewhere arrive through
 * `orderChanged` and `orderRemoved`, and lead to another reading or away from the page.
 */
import { computed, watch } from 'vue'
import { orderInfo } from '@/backend/goodsOrders'
import type { Id } from '@/backend/records/basics'
import { orderStatus, orderTypes } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import { ignoreFailed, needed, quietly, Refused } from '@/backend/reply'
import { useCountdown } from '@/composables/useCountdown'
import { useLoaded } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'
import { turnBackWhenRefused } from '@/composables/useTurnBack'
import { replacePage, toast, topPage, usePage } from '@/host'
import { asUser } from '@/session'
import { isSameId } from '@/utils/ids'
import { endSeenPayment, isPaymentOpen } from '../payment/openPayments'
import { goodsPayment } from './goodsPayment'
import { orderListPath } from './openOrder'
import { cancelOrder, isGone, orderChanged, orderRemoved, tellChange } from './orderChanges'
import { wasNeverPaid } from './orderRecord'
import { useOrderActions } from './useOrderActions'

/**
 * Only an unpaid order has time left; a missing or negative `timeLong` counts as 0.
 */
const secondsToPay = ({ status, timeLong = 0 }: OrderInfo) =>
  status === orderStatus.unpaid ? Math.max(0, timeLong) : 0

/** An order with all that comes with it. */
export async function readReply(id: Id) {
  const reply = await asUser(orderInfo, { type: orderTypes.goods, id })
  return { ...reply, order: needed(reply.order) }
}

/** The order that a page is about: read at each show, and given up when the time to pay it has run out. */
export function useShownOrder() {
  const page = usePage()
  const { id = '' } = page.query
  const { after } = useTimers()
  const countdown = useCountdown({ onEnd: timeIsUp })
  const { act, busy, logistics } = useOrderActions()

  const reading = useLoaded(() => readReply(id), { when: 'show' })
  const order = computed(() => reading.data?.order)
  turnBackWhenRefused(reading)

  watch(order, now => {
    endSeenPayment(goodsPayment(id), now)
    // The old countdown stops before the new time is set. With 90 seconds left it starts again
    // from 90; with 0 it is not started.
    countdown.stop()
    countdown.left.value = now ? secondsToPay(now) : 0
    if (countdown.left.value) countdown.start(countdown.left.value)
  })

  const isOnTop = () => topPage.value === page
  const isAtRest = () => isOnTop() && !busy.value && !isPaymentOpen(goodsPayment(id))
  // A page that lies under another one closes itself, as replacing would hit the page on top.
  const leave = () => (isOnTop() ? replacePage(orderListPath) : page.close())

  /** The user may be paying just now, or have paid: only the server knows how the order stands, so it is asked until it says. */
  async function timeIsUp(): Promise<unknown> {
    // Asked twice because the user may start to pay, or open another page, while the reading is
    // under way.
    const isKnown = isAtRest() && (await quietly(reading.load)) && isAtRest()
    if (!isKnown || !order.value) {
      const { failure } = reading
      // A busy page or a failed connection is tried again after 2 seconds, a refusal after 20.
      if (!(failure instanceof Refused)) return after(2000, timeIsUp)
      if (order.value && isAtRest()) await leaveIfGone(order.value, failure)
      return after(20_000, timeIsUp)
    }
    if (wasNeverPaid(order.value) && !secondsToPay(order.value)) return giveUp(order.value)
  }

  /** After a refused reading: the order may have been deleted on another phone. */
  async function leaveIfGone(late: OrderInfo, { message }: Refused) {
    // If this question fails too, nothing is concluded and the page stays.
    if (!(await quietly(() => isGone(late)).catch(ignoreFailed)) || !isAtRest()) return
    toast(message)
    // The listener below hears this as well and leaves the page.
    await orderRemoved.emit(late.id)
  }

  async function giveUp(late: OrderInfo) {
    toast('此订单已超过,请重新下单', { icon: 'error', mask: true, duration: 1000 })
    leave()
    // The page is left first, so the user does not wait for the cancelling, and its failure is
    // ignored. The change is announced either way.
    if (late.status === orderStatus.unpaid) await cancelOrder(late).catch(ignoreFailed)
    tellChange(late.id)
  }

  orderChanged.on(({ id: changed, known }) => {
    const { data } = reading
    if (!data || !isSameId(data.order.id, changed)) return
    // What is already known shows at once; the reading after it brings the rest.
    if (known) reading.set({ ...data, order: { ...data.order, ...known } })
    return reading.load()
  })
  orderRemoved.on(removed => removed === order.value?.id && leave())

  return { reading, left: countdown.left, act, logistics }
}
