import type { Id } from '../basics'
import type { MallExtras, MallTerms, PriceFigures } from '../mall/goods'
import type { FavouriteMark } from './favourites'
import type { GroupOffer } from './groupBuys'

/** One sellable variant of goods. */
export interface SkuInfo extends PriceFigures {
  id: number
  /** Its attribute values, joined by "-". */
  attrVal: string
  /** The ids of these values in any order, joined by ",". */
  attrPath?: string
  /** What a shop's own forms call `priceDraw`. */
  underlinedPrice?: number
  /** What the chain adds to the price. */
  promotionPrice?: number
  code?: string
  /** Units of stock in one of it. */
  conversion?: number
}

export interface GoodsAttribute {
  attrName: string
  /** A value's `price` is what it adds to that of a dish. */
  attrValList: { id: number; attrValue: string; price?: number }[]
}

export interface GoodsRecord extends PriceFigures, MallTerms, FavouriteMark {
  name: string
  goodsDesc?: string
  /** Joined by "|". */
  goodsLables?: string
  /** One of `goodsStatus`. */
  status: number
  /** One of `goodsReviews`. */
  reviewStatus?: number
  /** One of `goodsTypes`. */
  goodsType?: number
  /** When its discount ends, in seconds. */
  endTimeStamp?: number
  /** One of `goodsKinds`. */
  goodsKind?: number
  /** The ways of delivery as digits; 1 is by post. */
  emsType?: string
  content?: string
  catalogId?: number
  catalogName?: string
  /** 1 where the price includes the errand fee. */
  containErrandExpenses?: number | string
  errandExpensesUpperLimit?: number
}

/** All that a goods page shows. */
export interface GoodsInfo extends MallExtras, GroupOffer {
  goods: GoodsRecord
  skuList?: SkuInfo[]
  keyList?: GoodsAttribute[]
  goodsIndexList?: { imgUrl: string }[]
  goodsNatureList?: { goodsNatureName: string; goodsNatureVal: string }[]
  shopAddr?: string
  postPrice?: number | string
  containErrandExpenses?: number | string
}

declare module '../../calls' {
  interface Calls {
    /** `complimentary` 0 asks for the terms of a member's gift or a prize. */
    '/goods/getGoods.json': { asks: { id?: Id; previewFlag?: Id; complimentary?: 0 }; answers: GoodsInfo }
  }
}
