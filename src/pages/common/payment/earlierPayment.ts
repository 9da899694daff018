import { ignoreFailed, quietly } from '@/backend/reply'
import { askDespite, tellEarlierDone } from '@/composables/spending'
import { ask, inform, isSending, whileSending } from '@/host'
import { doubtsOf, endDoubt, findDoubt, noteDoubt } from '@/session/doubts'
import { briefly } from '@/utils/briefly'
import {
  endPayment,
  findPayment,
  keyOf,
  lookUp,
  notePayment,
  type OpenPayment,
  runningPayments,
} from './openPayments'
import { type Payable, textsOf } from './payable'

export const tellEarlierPaid = ({ amount }: OpenPayment, rest = '') =>
  tellEarlierDone(rest, { name: '支付' }, { amount })

export const tellClosed = () =>
  inform({ title: '订单已关闭', text: '这笔支付没有入账。如果已经扣款，请联系客服。' })

/** Where the page shows another order than the closed one. */
export const tellEarlierClosed = () =>
  inform({ title: '之前的订单已关闭', text: '那笔支付没有入账。如果已经扣款，请联系客服。' })

/** For a page on which every tap pays anew (a bill, a top-up): as it opens, tells of a payment that has turned up. */
export async function recallPayment(payable: Payable) {
  const earlier = findPayment(payable)
  if (!earlier) return
  const noted = JSON.stringify(earlier)
  const booking = await quietly(() => lookUp(payable, earlier)).catch(ignoreFailed)
  // Who is about to pay again is told by `payFor`.
  if (isSending() || runningPayments.has(keyOf(payable))) return
  if (booking !== 'paid' || JSON.stringify(findPayment(payable)) !== noted) return
  // Where the app ends before the user has read it, the next page tells it again.
  await tellEarlierPaid(earlier)
  endPayment(payable, earlier)
}

/** What the open payments of a kind are for. */
const targetsOf = (kind: string) =>
  doubtsOf('payment')
    .filter(({ target }) => target.startsWith(`${kind}:`))
    .map(({ target }) => target.slice(kind.length + 1))

/** The same for a page on which each purchase is an order of its own: tells of all earlier ones. */
export async function recallPayments(kind: string, payableOf: (target: string) => Payable) {
  for (const target of targetsOf(kind)) await recallPayment(payableOf(target))
}

/** Runs before such a page sells. Returns whether to go on: an earlier payment may be open, or just have turned up. */
export async function acceptsAnotherPayment(present: Payable, payableOf: (target: string) => Payable) {
  // `payFor` asks about the purchase itself.
  if (findPayment(present)) return true
  for (const target of targetsOf(present.kind)) {
    const payable = payableOf(target)
    const earlier = findPayment(payable)
    if (!earlier) continue
    const look = quietly(() => lookUp(payable, earlier)).catch(ignoreFailed)
    const booking = await whileSending(briefly(look), textsOf(payable).confirming)
    if (!booking || booking === 'unpaid') {
      if (earlier.isAccepted) continue
      const goesOn = await askToPayAgain(payable, earlier)
      if (goesOn) notePayment(payable, { ...earlier, isAccepted: true })
      return goesOn
    }
    // Who has seen the sheet say "paid" knows it.
    const isNews = booking === 'paid' && !earlier.isPaid
    if (isNews) await tellEarlierPaid(earlier, '，这一次没有支付')
    if (booking === 'closed' && earlier.isPaid) await tellEarlierClosed()
    endPayment(payable, earlier)
    if (isNews) return false
  }
  return true
}

export function askToPayAgain({ records }: Payable, { isPaid }: OpenPayment) {
  const state = isPaid ? '上一次支付已经完成，还在等待入账' : '还没有查到上一次支付的结果'
  return askDespite(`${state}。再次支付可能会重复扣款。`, '仍要支付', records)
}

/** A pay call with coupons, points or balance was lost or refused: the order may stand without them. */
export const noteLostDeductions = (payable: Payable) =>
  noteDoubt({ kind: 'deductions', target: keyOf(payable) })

export const forgetLostDeductions = (payable: Payable) => endDoubt('deductions', keyOf(payable))

export const acceptsFullSum = async (payable: Payable) =>
  !findDoubt('deductions', keyOf(payable)) ||
  ask({
    title: '请核对金额',
    text: '下单时选择的优惠券、积分和余额抵扣可能没有生效，这次支付不会再使用它们，可能需要支付订单全额。',
    cancelText: '先不支付',
    confirmText: '继续支付',
  })
