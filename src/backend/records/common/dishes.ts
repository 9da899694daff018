import type { Id, Paging } from '../basics'
import type { VoucherOffer } from './coupons'
import type { GoodsAttribute } from './goods'
import type { GroupOffer } from './groupBuys'
import type { OrderedDish } from './meals'

/** How dishes are taken away: `orderDishesType` in pages and storage, `type` in calls. */
export const orderingModes = { delivery: 1, pickUp: 2 } as const

export type OrderingMode = (typeof orderingModes)[keyof typeof orderingModes]

export interface DishCategory {
  id: number
  name: string
}

export interface DishRow {
  id: number
  name: string
  headImgUrl?: string
  summary?: string
  catalogId?: number
  price: number
  /** What is charged, unless it is absent or below 0. */
  discountPrice?: number
  /** The commission in percent. */
  retailRatio1?: number
  /** The texts of its promotions. */
  fullMinusFlag?: string[]
  /** 1 where it has variants. */
  skuFlag?: number
  attrKeyList?: GoodsAttribute[]
  /** The most that one user may buy, 0 for any number, and the least. */
  purchase?: number
  minPurchase?: number
  stock?: number
  /** In a menu with a cart on the server, how many are in that cart; elsewhere, how many the user has bought. */
  buyedNum?: number
}

/** A variant of a dish. Where it is sold to groups, `discountPrice` is theirs, and `cuponPrice` is paid alone. */
export interface DishSku {
  id: number
  goodsId: number
  attrVal: string
  price: number
  discountPrice?: number
  cuponPrice?: number
  point?: number
  stock?: number
  groupStock?: number
  minPurchase?: number
}

/** All that a dish's page shows, but for the dish's id, which the page has asked with. */
export interface DishDetail extends GroupOffer {
  goods: Omit<DishRow, 'id'> & {
    shopId: number
    shopName: string
    describe?: string
    /** 3 with a discount until `endTimeStamp`, in seconds. */
    goodsType?: number
    endTimeStamp?: number
  }
  skuFlag?: number
  keyList?: GoodsAttribute[]
  phone?: string
  shopLogo?: string
  /** Neither empty nor 0 where members pay less. */
  goodsDiscount?: number | string
  voucherList?: VoucherOffer[]
}

export interface OrderingLine
  extends OrderedDish,
    Pick<DishRow, 'stock' | 'catalogId' | 'purchase' | 'buyedNum'> {
  /** Absent for a dish without variants. */
  skuId?: number
  num: number
}

/** A cart on the server: a user's at one restaurant, or a table's. */
export interface OrderingInfo {
  totalPrice?: number
  totalCount?: number
  goodsInfo?: OrderingLine[]
  /** 1 once the minimum for delivery is reached; `price` is what is missing to it. */
  flag?: number
  price?: number
}

export interface CartChange {
  shopGoodsId: Id
  skuId?: Id
  /** 1 adds, 2 removes: `num`, or else one step. */
  flag: 1 | 2
  num?: number
  /** Sets the line to `num`. */
  modifyNum?: 1
}

/** A category, with `flag` "index" the best sellers, or a search by `name`. */
export interface DishQuery {
  catalogId?: Id
  flag?: 'index'
  name?: string
}

/** A line of the older restaurant page's cart. `stock` is the quantity, `allStock` what the restaurant had. */
export interface LocalCartLine {
  name: string
  stock: number
  goodsId: number
  catalogId?: number
  price: number
  img?: string
  allStock: number
  purchase: number
}

export interface RestaurantCart {
  id: Id
  list: LocalCartLine[]
}

type DishList = { goodsList?: DishRow[] }

declare module '../../calls' {
  interface Calls {
    '/foodCatalog/getFoodCataolgList.json': {
      asks: { shopId: Id }
      answers: { catalogList?: DishCategory[] }
    }
    '/shopgoods/getGoodsList.json': { asks: DishQuery & Paging & { shopId: Id }; answers: DishList }
    '/shopgoods/getGoods.json': {
      asks: { id: Id; tableId?: Id; winningId?: Id; complimentary?: 0 }
      answers: DishDetail
    }
    /** `type` is 2 for a table, else 1. */
    '/takeOut/getSkuByAttrValId.json': {
      asks: { type: Id; attrValId: string; tableId?: Id; winningId?: Id; groupId?: Id }
      answers: { sku?: DishSku; groupId?: number }
    }
    '/takeOut/getGoodsList.json': { asks: DishQuery & { shopId: Id; type?: Id }; answers: DishList }
    '/takeOut/findOrderingInfo.json': { asks: { shopId: Id }; answers: OrderingInfo }
    '/takeOut/ordering.json': { asks: CartChange & { shopId: Id; type?: Id } }
    '/takeOut/emptyGoods.json': { asks: { shopId: Id; type?: Id } }
    /** In these four, `id` is the table's. */
    '/table/getGoodsList.json': { asks: DishQuery & { id: Id; shopId?: Id }; answers: DishList }
    '/table/findOrderingInfo.json': { asks: { id: Id }; answers: OrderingInfo }
    '/table/ordering.json': { asks: CartChange & { id: Id } }
    '/table/emptyGoods.json': { asks: { id: Id } }
  }
}
