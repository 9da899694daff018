/** Malls, their shops, floors and coupons. */
import { get } from './apiCalls'

export const liveInfo = get('/market/getMarketIndexImgList.json')
export const storeList = get('/shop/getShopList.json')
export const getMarketList = get('/market/getMarketList.json')
export const storeLabel = get('/shop/getShopFlagList.json')
export const couponList = get('/voucher/getVoucherList.json')
export const cityList = get('/market/getMarketCityList.json')
export const getShop = get('/shop/getShop.json')
/**
 * Asks for the list of floors, unlike the `getMarket` of `backOffice.ts`, which goes to
 * `/market/getMarket.json`. Check the import when moving code between the two.
 */
export const getMarket = get('/marketfloor/getMarketFloorList.json')
