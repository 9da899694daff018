import { quietly } from '@/backend/reply'
import { hideToast, inform, toast, whenAwake } from '@/host'
import {
  acceptsFullSum,
  askToPayAgain,
  tellClosed,
  tellEarlierClosed,
  tellEarlierPaid,
} from './earlierPayment'
import {
  endPayment,
  findPayment,
  keyOf,
  notePayment,
  type OpenPayment,
  runningPayments,
} from './openPayments'
import { type Attempt, type Payable, type PaymentEnding, textsOf } from './payable'
import { awaitBooking, runPayment } from './runPayment'

/**
 * Pays once: asks the server how, opens the payment sheet, waits for the booking, and tells how it has ended. Returns
 * the key of its doubt while the server has not been seen to book it.
 */
export async function payFor(payable: Payable, attempt: Attempt) {
  const key = keyOf(payable)
  if (runningPayments.has(key)) return toast(textsOf(payable).pending)
  runningPayments.add(key)
  const outcome = await payUnlessPaid(payable, attempt).finally(() => runningPayments.delete(key))
  if (!outcome) return
  await tell(outcome.ending, payable)
  await quietly(() => attempt.done?.(outcome.ending, outcome.orderId))
  return outcome.openPayment
}

async function payUnlessPaid(payable: Payable, attempt: Attempt) {
  const earlier = findPayment(payable)
  const booking = earlier && (await awaitBooking(payable, earlier))
  if (earlier && booking === 'paid') {
    // Where every tap pays anew, the earlier payment was perhaps for something else.
    if (payable.newest) await tellEarlierPaid(earlier, '，这一次没有支付')
    endPayment(payable, earlier)
    return payable.newest ? undefined : { ending: booking, orderId: earlier.orderId }
  }
  if (earlier && booking === 'closed') {
    if (earlier.isPaid) await (payable.newest ? tellEarlierClosed() : tellClosed())
    endPayment(payable, earlier)
    if (earlier.isPaid)
      return payable.newest ? undefined : { ending: 'refused' as const, orderId: earlier.orderId }
  }
  const inDoubt = booking ? undefined : earlier
  if (inDoubt && !(await askToPayAgain(payable, inDoubt))) return
  if (!attempt.shown && !(await acceptsFullSum(payable))) return

  const payment: OpenPayment = { amount: attempt.shown?.topayMoney, followsDoubt: Boolean(inDoubt) }
  const ending = await runPayment(payable, attempt, payment)
  await whenAwake()
  const isOpen = ending === 'pending' || ending === 'unknown'
  const openPayment = isOpen ? notePayment(payable, payment) : undefined
  if (!isOpen) endPayment(payable, payment)
  // This one has moved no money; the one before it may still be booked.
  if (inDoubt && (ending === 'cancelled' || ending === 'refused')) notePayment(payable, inDoubt)
  return { ending, orderId: payment.orderId, openPayment }
}

/** A refusal has been told with its reason. */
async function tell(ending: PaymentEnding, payable: Payable) {
  if (ending === 'refused') return
  if (ending !== 'unknown')
    return toast(textsOf(payable)[ending], { duration: ending === 'pending' ? 3000 : 2000, outcome: true })
  hideToast()
  await inform({
    title: '支付结果还不确定',
    text: `还没有查到这笔支付。请稍后查看${payable.records?.name ?? '订单'}，不要重复支付。`,
    confirmText: '我知道了',
  })
}
