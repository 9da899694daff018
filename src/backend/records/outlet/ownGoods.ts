import type { Id, Page, Paging } from '../basics'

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

/** A figure as it is stored, or as it was typed. */
export type Typed = number | string

export interface VariantRow {
  id?: number
  attrVal: string
  price?: Typed
  underlinedPrice?: Typed
  code?: string
  conversion?: Typed
}

/** What a shop may change without a new review. */
export interface GoodsChanges {
  id?: Id
  stock: Typed
  skuList: VariantRow[]
  /** 1 or 0. */
  containErrandExpenses: number
  /** Empty for no limit. */
  errandExpensesUpperLimit: Typed
}

/** With `id`, it replaces goods that the shop has. */
export interface GoodsApplication extends GoodsChanges {
  name: string
  catalogId: Id
  catalogName: string
  /** Joined by "|". */
  goodsLables: string
  headImgList: string[]
  content: string
  /** The picture that proves the shop's right to sell the goods. */
  authorizationContract: string
  showType: string
  imageContent: string[]
  authorizationContractImg: string[]
}

declare module '../../calls' {
  interface Calls {
    '/goods/getShopGoodsPage.json': { asks: Paging & ShopGoodsFilter; answers: { page: Page<ShopGoodsRow> } }
    '/goods/applyNewGoods.json': { asks: GoodsApplication }
    '/goods/appUpdateGoods.json': { asks: GoodsChanges }
    /** Turns the shelf state over. */
    '/goods/updateGoodsStatus.json': { asks: { id: Id } }
    '/goodsCatalog/getCataolgList.json': {
      asks: { directSalesFlag: number }
      answers: { catalogList?: { id: number; name: string }[] }
    }
  }
}
