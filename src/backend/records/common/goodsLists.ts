import type { Id, Paging } from '../basics'

/** Goods or a dish, as lists and widgets show them. */
export interface GoodsRow {
  id: number
  name: string
  headImgUrl?: string
  goodsDesc?: string
  /** Labels joined by "|"; each list sends them under one of these names. */
  lables?: string
  goodsLables?: string
  /** Its promotions. */
  fullMinusFlag?: string[]
  /** Both together are what has been sold. */
  sellCount?: number
  sellCount1?: number
  city?: string
  /** The points that are paid on top of the price. */
  jifen?: number
  price?: number
  /** The list price, shown struck through. */
  priceDraw?: number
  discountPrice?: number
  /** 1 sold at `price`, all others at `discountPrice`. */
  goodsType?: number
  /** 1 goods for the mall's cart, all others a dish. */
  goodsType2?: number
  skuList?: { id: number; attrVal?: string; price?: number; point?: number }[]
}

export interface Brand {
  id: number
  name: string
}

export interface GoodsCategory {
  id: number
  name: string
  imgUrl?: string
  children?: GoodsCategory[]
}

/** What narrows a list of goods; empty text leaves it open. */
export interface GoodsScreen {
  /** Joined by ",". */
  brandIds: string
  minPrice: string
  maxPrice: string
  featuredFlag: '' | 1
  /** Free postage. */
  pinkageFlag: '' | 1
}

export interface GoodsOrder {
  /** 0 as recommended, 1 by sales, 2 newest first, 3 by price. */
  sortFlag: number
  orderBy: '' | 'asc' | 'desc'
}

declare module '../../calls' {
  interface Calls {
    /** `start` is the number of the page. */
    '/goods/goodsListNew.json': {
      asks: Partial<GoodsScreen & GoodsOrder> & {
        start: number
        marketId?: Id
        templateId?: Id
        catalogId?: Id
        goodsKeyword?: string
      }
      answers: { goodsList?: GoodsRow[] }
    }
    '/goods/getPointGoodsList.json': {
      asks: Paging & { goodsKeyword?: string; mainId?: Id; flag?: 'index'; shopId?: Id; shopCatalogId?: Id }
      answers: { goodsList?: GoodsRow[] }
    }
    '/goods/brandList.json': { answers: { brandList?: Brand[] } }
    '/goodsCatalog/getAllParentCataolgList.json': { answers: { catalogList?: GoodsCategory[] } }
  }
}
