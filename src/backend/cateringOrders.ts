/** Catering orders, refunds and delivery data. */
import { get } from './apiCalls'

export const getcateringOrderList = get('/order/getOrderList.json')
export const getOrderDetail = get('/order/getOrder.json')
/**
 * Asks the same path as `updateOrderStatus` in `goodsOrders.ts`; a change to that path's types
 * reaches both.
 */
export const changeOrderStatus = get('/order/updateOrderStatus.json')
export const payOrder = get('/order/payFoodOrder.json')
/**
 * The path saves an order's return; `cancelRefunding` below goes to the one that deletes it.
 */
export const refundingOrder = get('/order/saveOrderReturn.json')
export const refundingOrderDetail = get('/order/getOrderReturn.json')
export const cancelRefunding = get('/order/delOrderReturn.json')
export const getDetailByNum = get('/order/getOrderByOrderNum.json')
export const addOrderPost = get('/order/addOrderPost.json')
