/** The shop's own details. */
import { get, post } from './actionCalls'

/**
 * This `get` comes from `actionCalls`, whereas the search words take theirs from `apiCalls`.
 */
export const getShopInfo = get('/shop/getShopInfo.json')
export const upShopInfo = post('/shop/upShopInfo.json')
export const getUpShopAuditingList = get('/shop/getUpShopAuditingList.json')
export const getClientPage = get('/user/getClientPage.json')
