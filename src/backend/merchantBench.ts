/** The workbench of merchants. */
import { get } from './apiCalls'

export const getBenchList = get('/order/getFoodOrderList.json')
export const getPersonMsg = get('/user/getShopUserInfo.json')
/**
 * Differs from the path above only by the final 1, which is easily lost in an edit.
 */
export const getSupplyMsg = get('/user/getShopUserInfo1.json')
export const agreeRefunding = get('/order/comfirmOrderReturn.json')
export const rejectRefunding = get('/order/refuseOrderReturn.json')
