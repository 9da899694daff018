/** Activities and their sign-ups. */
import { get } from './apiCalls'

/**
 * These calls go out through `apiClient`, which adds no session token of its own, so a caller
 * passes `token` among the parameters.
 */
export const findActivityList = get('/activity/findActivityList.json')
export const getActivityById = get('/activity/getActivityById.json')
export const ewmSignIn = get('/activity/ewmSignIn.json')
export const apply = get('/activity/apply.json')
export const activityApplyOrder = get('/activity/activityApplyOrder.json')
export const paymentPage = get('/activity/paymentPage.json')
/**
 * Its path lies under `/order`, unlike the others here, which all lie under `/activity`.
 */
export const payActivityApplyOrder = get('/order/payActivityApplyOrder.json')
export const actOrderDetails = get('/activity/orderDetails.json')
export const updateOrderStatus = get('/activity/updateOrderStatus.json')
export const cancelApply = get('/activity/cancelApply.json')
export const actOrderList = get('/activity/orderList.json')
export const participationList = get('/activity/participationList.json')
