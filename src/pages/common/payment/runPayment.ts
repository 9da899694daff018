import type { PayParams } from '@/backend/records/common/payments'
import { ignoreFailed, NoAnswer, noneIfRefused } from '@/backend/reply'
import { keepAsking } from '@/composables/keepAsking'
import { toast, whenAwake, whileSending } from '@/host'
import { forgetLostDeductions, noteLostDeductions, tellClosed } from './earlierPayment'
import { lookUp, notePayment, type OpenPayment } from './openPayments'
import { type Attempt, type Payable, type PaymentEnding, textsOf } from './payable'
import { sheetParamsIn, showSheet } from './paymentSheet'

/** From the pay call to its ending. What is learnt on the way is entered into `payment`. */
export async function runPayment(
  payable: Payable,
  attempt: Attempt,
  payment: OpenPayment,
): Promise<PaymentEnding> {
  const answer = await whileSending(send(payable, attempt, payment), textsOf(payable).sending)
  if (answer === 'refused') {
    // A call that creates and pays may have made its order before it refused.
    if (payable.newest && payable.booking) await whileSending(lookUp(payable, payment).catch(ignoreFailed))
    return answer
  }
  if (answer === 'lost') return (await endingOf(await awaitBooking(payable, payment))) ?? 'unknown'
  payment.orderId = answer.orderId
  if (answer.payFlag !== 1) return payOnSheet(payable, answer, payment)
  if (!payable.alwaysWaits) return 'paid'
  return (await endingOf(await awaitBooking(payable, payment))) ?? 'paid'
}

async function send(payable: Payable, attempt: Attempt, payment: OpenPayment) {
  let hasLeft = false
  try {
    const readNewest = async () => String((await payable.newest?.()) ?? '')
    if (payable.newest) payment.newestBefore = await readNewest().catch(noneIfRefused)
    // Before the request leaves: the app may be closed before the answer comes.
    if (!payable.onlyPrepares) notePayment(payable, payment)
    if (attempt.shown?.hasDeductions) noteLostDeductions(payable)
    hasLeft = true
    const answer = await attempt.send()
    if (attempt.shown) forgetLostDeductions(payable)
    return answer
  } catch (problem) {
    ignoreFailed(problem)
    return hasLeft && problem instanceof NoAnswer && !payable.onlyPrepares ? 'lost' : 'refused'
  }
}

async function payOnSheet(payable: Payable, answer: PayParams, payment: OpenPayment): Promise<PaymentEnding> {
  const params = sheetParamsIn(answer)
  if (!params) return refusal('支付没有发起成功，请稍后重试')
  // The sheet is another app, which phones don't open while this one lies behind.
  await whenAwake()
  notePayment(payable, payment)
  const sheet = await showSheet(params)
  if (sheet.answer === 'not set up') return refusal('在线支付尚未开通')
  const isCancelled = () => sheet.answer === 'cancelled'
  if (isCancelled()) return 'cancelled'

  payment.isPaid = sheet.answer === 'paid'
  notePayment(payable, payment)
  if (canAsk(payable)) {
    const ending = await endingOf(await awaitBooking(payable, payment, isCancelled))
    if (ending) return ending
  } else if (!sheet.answer) {
    await whileSending(
      keepAsking(async () => sheet.answer, 100),
      textsOf(payable).confirming,
    )
  }

  // The sheet may have answered meanwhile.
  payment.isPaid = sheet.answer === 'paid'
  if (payment.isPaid) return canAsk(payable) ? 'pending' : 'paid'
  return isCancelled() ? 'cancelled' : 'unknown'
}

const canAsk = ({ booking, newest }: Payable) => Boolean(booking ?? newest)

/** Asks the server for some seconds. Returns nothing while it counts the order as unpaid, or does not say. */
export async function awaitBooking(payable: Payable, payment: OpenPayment, isOver = () => false) {
  if (!canAsk(payable)) return
  async function look() {
    if (isOver()) return 'over'
    const booking = await lookUp(payable, payment)
    return booking === 'unpaid' ? undefined : booking
  }
  const found = await whileSending(keepAsking(look, 500), textsOf(payable).confirming)
  return found === 'over' ? undefined : found
}

async function endingOf(booking?: 'paid' | 'closed') {
  if (booking !== 'closed') return booking
  await tellClosed()
  return 'refused'
}

function refusal(reason: string): 'refused' {
  toast(reason, { duration: 3000 })
  return 'refused'
}
