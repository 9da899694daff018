import type { Page, Paging } from '../basics'

/** Purchase, delivery and sales orders that wait to be shipped, and those on their way. */
export type OrderCounts = Record<
  'toBShipped' | 'shipped' | 'deliveryToBShipped' | 'deliveryShipped' | 'salesToBShipped' | 'salesShipped',
  number
>

/** What a shop took in and whom it served, within a range of days. */
export interface CoreFigures {
  /** The amount collected, in yuan. */
  payPrice: number
  payUserNum: number
  visitUserNum: number
  orderNum: number
  visitNum: number
}

/** What came in by one sales channel on one day. */
export interface Taking {
  channel: string
  orderNum: string
  countDay: string
  realPrice?: number
}

export interface GoodsStock {
  /** The units in stock by category. */
  goodsStockList?: { id: number; name: string; totalStock?: number }[]
  /** How many of the shop's goods are on sale, and how many wait for it. */
  sellStock?: number
  downStock?: number
}

declare module '../../calls' {
  interface Calls {
    '/order/getOrderNum.json': { answers: Partial<OrderCounts> }
    '/order/getPriceCount.json': {
      asks: { queryDate1: string; queryDate2: string }
      answers: Partial<CoreFigures>
    }
    '/order/getDayPriceCountListPage.json': {
      asks: Paging & { total?: number }
      answers: { orderPage: Page<Taking> }
    }
    '/goods/getGoodsStock.json': { answers: GoodsStock }
  }
}
