/** The shop's sales figures. */
import { get } from './actionCalls'

/** What a shop took in and whom it served, within a range of days. */
export interface CoreFigures {
  /** The amount collected, in yuan. */
  payPrice: number
  payUserNum: number
  visitUserNum: number
  orderNum: number
  visitNum: number
}

export interface GoodsStock {
  /** The units in stock by category. */
  goodsStockList: { id: number; name: string; totalStock: number }[]
  /** How many of the shop's goods are on sale, and how many wait for it. */
  sellStock: number
  downStock: number
}

export const getPriceCount = get<Partial<CoreFigures>>('/order/getPriceCount.json')
export const get7DayPriceCountList = get('/order/get7DayPriceCountList.json')
export const getYearPriceCountList = get('/order/getYearPriceCountList.json')
export const getDayPriceCountListPage = get('/order/getDayPriceCountListPage.json')
export const getYearShopPriceCountList = get('/order/getYearShopPriceCountList.json')
export const getGoodsStock = get<GoodsStock>('/goods/getGoodsStock.json')
