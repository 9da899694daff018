import type { Id } from '../basics'
import type { OrderType } from './orderCodes'
import type { OrderReturn } from './orders'

/** What goes back: money, balance and points. */
export type RefundAmounts = Partial<Pick<OrderReturn, 'price' | 'balance' | 'jifen'>>

/** Goods (`orderType` 2) are refunded line by line, and `orderId` is the line; a meal (1) as a whole. */
interface Refunded {
  orderId?: Id
  orderType: OrderType
}

declare module '../../calls' {
  interface Calls {
    '/order/getOrderReturnPrice.json': { asks: { orderId?: Id }; answers: RefundAmounts }
    '/order/saveOrderReturn.json': {
      asks: Refunded & {
        type: Id
        reason: string
        goodsStatus?: string
        summary: string
        price?: number
        jifen?: number
        /** The addresses of the photos, as JSON text. */
        returnImgs: string
      }
    }
    '/order/getOrderReturn.json': { asks: Refunded & { type: Id }; answers: { orderReturn?: OrderReturn } }
    /** Without `orderType` it means a meal. */
    '/order/delOrderReturn.json': { asks: Partial<Refunded> }
    /** A meal may also be named by `id` alone. For a line, the shop may name what goes back. */
    '/order/comfirmOrderReturn.json': {
      asks: Partial<Refunded> & { id?: Id; orderNum?: string; price?: number; balance?: number }
    }
    '/order/refuseOrderReturn.json': { asks: Refunded }
  }
}
