/** The shop's sales figures. */
import { get } from './actionCalls'

/**
 * The client behind these calls fills in the session token when the parameters bring none, and
 * rejects when the server refuses.
 */
export const getPriceCount = get('/order/getPriceCount.json')
export const get7DayPriceCountList = get('/order/get7DayPriceCountList.json')
export const getYearPriceCountList = get('/order/getYearPriceCountList.json')
export const getDayPriceCountListPage = get('/order/getDayPriceCountListPage.json')
export const getYearShopPriceCountList = get('/order/getYearShopPriceCountList.json')
export const getGoodsStock = get('/goods/getGoodsStock.json')
