import type { OrderInfo } from '@/backend/records/common/orders'
import type { PayParams } from '@/backend/records/common/payments'
import { ignoreFailed } from '@/backend/reply'
import { newestOrders } from '@/pages/common/orders/useOrderList'
import { type Attempt, bookingOf } from '@/pages/common/payment/payable'
import { payFor } from '@/pages/common/payment/payFor'
import { cartIds, type Purchase } from './purchase'

/** A cart makes an order for each shop and names none of them: they are the newest of the list. */
export function payForCart(params: PayParams, { shops, lines }: Purchase, done: Attempt['done']) {
  let made: OrderInfo[] = []

  async function booking() {
    made = (await newestOrders()).slice(0, shops.length)
    return bookingOf(made[0])
  }

  async function send() {
    // The network may be gone by the time the user has paid.
    if (params.payFlag !== 1) await booking().catch(ignoreFailed)
    return params
  }

  const covers = () => made.map(({ id }) => id)
  return payFor({ kind: 'goods', target: `cart ${cartIds(lines)}`, booking, covers }, { send, done })
}
