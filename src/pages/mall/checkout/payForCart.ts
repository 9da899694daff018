import type { OrderInfo } from '@/backend/records/common/orders'
import type { PayParams } from '@/backend/records/common/payments'
import { ignoreFailed } from '@/backend/reply'
import { paid } from '@/pages/common/orders/orderRecord'
import { newestOrders } from '@/pages/common/orders/useOrderList'
import { type PaymentEnding, payFor, payments } from '@/pages/common/payment/payFor'
import { cartIds, type Purchase } from './purchase'

/** A cart makes an order for each shop and names none of them: they are the newest of the list. */
export function payForCart(
  params: PayParams,
  { shops, lines }: Purchase,
  done: (ending: PaymentEnding) => void,
) {
  let made: OrderInfo[] = []

  async function isBooked() {
    made = (await newestOrders()).slice(0, shops.length)
    return made[0]?.status === paid
  }

  async function send() {
    // The network may be gone by the time the user has paid.
    if (params.payFlag !== 1) await isBooked().catch(ignoreFailed)
    return params
  }

  return payFor(send, {
    orderId: `cart ${cartIds(lines)}`,
    isBooked,
    done(ending) {
      // Else the list would offer to pay each of them again.
      if (ending === 'pending') for (const { id } of made) payments.set(String(id), ending)
      done(ending)
    },
  })
}
