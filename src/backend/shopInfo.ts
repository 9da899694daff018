/** The shop's own details. */
import { get, post } from './actionCalls'

export interface ShopDetails {
  shopAllName: string
  shopName: string
  servicePhone: string
  /** The stored address of the logo. */
  shopLog: string
}

export const getShopInfo = get<ShopDetails>('/shop/getShopInfo.json')
export const upShopInfo = post('/shop/upShopInfo.json')
export const getUpShopAuditingList = get('/shop/getUpShopAuditingList.json')
export const getClientPage = get('/user/getClientPage.json')
