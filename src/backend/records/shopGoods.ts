import type { Id, Page, Paging } from './common'

/** One of the goods that a shop sells, as its lists and pickers show it. */
export interface ShopGoodsRow {
  id: number
  goodsId: Id
  goodsName: string
  headImgUrl?: string
  catalogName?: string
  price?: number
  /** 1 on sale. */
  status: number
  /** 1 waits for the chain's review, 2 approved, 3 rejected. */
  reviewStatus: number
  /** 2 for goods that the shop has applied for itself. */
  directSalesFlag: number
  stock: number
  sellCount: number
  skuList?: { id: number; attrVal: string; price?: number }[]
}

export interface ShopGoodsFilter {
  catalogId?: Id
  /** 1 on sale, 2 waiting for it. */
  status?: Id
  goodsName?: string
  /** 2 for goods that can be booked into stock. */
  showType?: number
  directSalesFlag?: number
}

declare module '../calls' {
  interface Calls {
    '/goods/getShopGoodsPage.json': { asks: Paging & ShopGoodsFilter; answers: { page: Page<ShopGoodsRow> } }
  }
}
