import { shallowReactive } from 'vue'
import { orderInfo } from '@/backend/goodsOrders'
import type { PayParams } from '@/backend/records/common/payments'
import { ignoreFailed, NoAnswer } from '@/backend/reply'
import { keepAsking } from '@/composables/keepAsking'
import { toast, whileSending } from '@/host'
import { pay as openSheet } from '@/platform/payment'
import { asUser } from '@/session'

/** "pending": the user has paid, and the server has not booked it yet. "failed": refused, or not known to be paid. */
export type PaymentEnding = 'paid' | 'pending' | 'cancelled' | 'failed'

interface Options {
  orderId: number | string
  /** Whether the server counts the order as paid; by itself, as it does for goods. */
  isBooked?(): Promise<boolean>
  /** Runs at every ending, which the user has been told of: the moment to show how the order stands. */
  done?(ending: PaymentEnding): unknown
}

/** The orders that are being paid, and those that were paid and wait for their booking, wherever that began. */
export const payments = shallowReactive(new Map<string, 'running' | 'pending' | 'checking'>())

/** The user has paid, and the server has not been seen to book it: paying again only asks for the booking. */
export const awaitsBooking = (orderId: number | string) =>
  ['pending', 'checking'].includes(payments.get(String(orderId)) ?? '')

const texts = { paid: '支付成功', pending: '支付结果确认中，请勿重复支付', cancelled: '取消支付' }

/** Pays an order once: asks the server how, opens the payment sheet, and waits for the booking. */
export async function payFor(send: () => Promise<PayParams>, { orderId, isBooked, done }: Options) {
  const key = String(orderId)
  const before = payments.get(key)
  if (before && before !== 'pending') return toast(texts.pending)
  const booked = () => whileSending(keepAsking(isBooked ?? (() => isPaid(orderId)), 500), '正在确认支付结果')

  async function settle(): Promise<PaymentEnding> {
    if (!before) {
      const params = await whileSending(send(), '支付中')
      if (params.payFlag === 1) return 'paid'
      if (!params.pay) return fail('支付没有发起成功，请稍后重试')
      const { packageVal, ...signed } = params.pay
      if (!(await openSheet({ ...signed, package: packageVal }))) return 'cancelled'
    }
    return (await booked()) ? 'paid' : 'pending'
  }

  /** The server may have settled the order from the balance before its answer was lost. */
  async function afterFailure(problem: unknown): Promise<PaymentEnding> {
    if (!(problem instanceof NoAnswer)) return ignoreFailed(problem) ?? 'failed'
    return (await booked()) ? 'paid' : fail('还没有查到这笔支付，请稍后查看订单')
  }

  payments.set(key, before ? 'checking' : 'running')
  let ending: PaymentEnding = 'failed'
  try {
    ending = await settle().catch(afterFailure)
  } finally {
    if (ending === 'pending') payments.set(key, ending)
    else payments.delete(key)
  }
  if (ending !== 'failed') toast(texts[ending], { duration: ending === 'pending' ? 3000 : 1500 })
  await done?.(ending)
}

function fail(reason: string): 'failed' {
  toast(reason, { duration: 3000 })
  return 'failed'
}

const unpaid = 0
const cancelled = 6

export const countsAsPaid = (order?: { status?: number | string }) =>
  ![unpaid, cancelled].includes(Number(order?.status ?? unpaid))

const isPaid = async (id: number | string) => countsAsPaid((await asUser(orderInfo, { type: 2, id })).order)
