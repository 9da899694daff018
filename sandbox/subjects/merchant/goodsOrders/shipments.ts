/** How sold goods reach their buyer: by post, as codes, or over the counter. */
import { orderTypes } from '../../../../src/backend/records/common/orderCodes'
import { type Handlers, number, refuse } from '../../../core'
import { soldOrder, takeAsStaff } from '../../common/orders/access'
import { kindOf } from '../../common/orders/kind'

/**
 * Type 1 means post; any other number is treated as codes.
 */
const isPosted = (type: unknown) => number(type) === 1

/**
 * Shipping finds its order by id, amending by order number; the step's name then decides what
 * happens.
 */
export const handlers: Handlers = {
  '/order/addOrderPost.json': call =>
    takeAsStaff(call, { id: call.params.orderId }, isPosted(call.params.type) ? 'ship' : 'sendCodes'),
  '/order/updateOrderPost.json': call =>
    takeAsStaff(
      call,
      { orderNum: call.params.orderNum },
      isPosted(call.params.type) ? 'amendPost' : 'amendCodes',
    ),
  '/order/hxPointOrderByOrderNum.json'(call) {
    const key = { orderNum: call.params.orderNum }
    // Meals have a step called verify too, so without this check a meal's number would be accepted
    // here.
    if (kindOf(soldOrder(call, key)).orderType !== orderTypes.goods) refuse('不是商品订单')
    takeAsStaff(call, key, 'verify')
  },
}
