/*
 * Describes a goods order to the payment code; `booking` reads the order from the server at each
 * call, never from a copy.
 */
import { orderInfo } from '@/backend/goodsOrders'
import type { Id } from '@/backend/records/basics'
import { orderTypes } from '@/backend/records/common/orderCodes'
import { asUser } from '@/session'
import { bookingOf, type Payable } from '../payment/payable'

export const goodsPayment = (id: Id): Payable => ({
  kind: 'goods',
  target: id,
  booking: async () => bookingOf((await asUser(orderInfo, { type: orderTypes.goods, id })).order),
})
