/** Goods orders, their delivery, returns and verification. */
import { get } from './apiCalls'

export const userInfo = get('/user/getUserInfo.json')
export const getOrderReturnPrice = get('/order/getOrderReturnPrice.json')
export const comfirmOrderPost = get('/order/comfirmOrderPost.json')
export const hxOrderExt = get('/order/hxOrderExt.json')
export const hxPointOrderByOrderNum = get('/order/hxPointOrderByOrderNum.json')
/**
 * Shares its path with `getcateringOrderList` in `cateringOrders.ts`, as `orderInfo` below does
 * with `getOrderDetail`; both catalogues depend on the types of those paths.
 */
export const userOrderInfo = get('/order/getOrderList.json')
export const orderInfo = get('/order/getOrder.json')
export const workOrderInfo = get('/order/getShopOrder.json')
export const updateOrderStatus = get('/order/updateOrderStatus.json')
export const getOrderPost = get('/order/getOrderPost.json')
export const saveOrderReturn = get('/order/saveOrderReturn.json')
export const delOrder = get('/order/delOrder.json')
/**
 * Also called as `parkQuestion` in `parking.ts`.
 */
export const help = get('/help/getHelpList.json')
/**
 * The path speaks of a store list, but it has nothing to do with `storeList` in `mallGuide.ts`,
 * which asks for shops.
 */
export const myCollection = get('/store/getStoreList.json')
