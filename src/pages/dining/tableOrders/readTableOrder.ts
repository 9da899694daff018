import type { Id } from '@/backend/records/basics'
import { needed } from '@/backend/reply'
import { orderDetails } from '@/backend/tableService'
import { asUser } from '@/session'

/** Fails where the reply does not tell whether the order is paid. */
export async function readTableOrder(id: Id) {
  const order = await asUser(orderDetails, { id })
  needed(order.orderStatus)
  return order
}
