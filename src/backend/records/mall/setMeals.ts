import type { Id } from '../basics'
import type { GoodsAttribute, SkuInfo } from '../common/goods'

export interface DishVariant extends SkuInfo {
  goodsId: number
}

/** One of the goods or dishes of a set meal. */
export interface MealDish {
  id: number
  name: string
  headImgUrl?: string
  price?: number | string
  jifen?: number
  stock?: number
  /** Goods list their variants; a restaurant's dish names its first one, and the attributes that lead to others. */
  skuList?: DishVariant[]
  skuMap?: { skuList?: DishVariant; keyList?: GoodsAttribute[] }
  shopId: number
  shopName: string
  goodsKind?: number
  emsType?: string
  takeAddr?: string
  lat?: number | string
  lon?: number | string
}

/** Goods or dishes of one shop that are sold together. */
export interface SetMeal {
  id: number
  price?: number | string
  point?: number
  /** What it saves. */
  cuponPrice?: number | string
  /** 1 the mall's goods, 2 a restaurant's dishes. */
  goodsType?: number
  goodsList?: MealDish[]
}

/** What a set meal comes to with the chosen variants. */
export interface MealPrice {
  /** -1 where it costs no money. */
  setMealPrice?: number | string
  point?: number
  cuponPrice?: number | string
  /** 1: no coupon may be used, and why. */
  isCoupon?: number
  couponMsg?: string
}

declare module '../../calls' {
  interface Calls {
    '/discountBetween/getDiscountBetweenList.json': {
      asks: { goodsIds?: Id; goodsType?: number }
      answers: { discountBetweenList?: SetMeal[] }
    }
    '/discountBetween/getDiscountBetween.json': {
      asks: { id?: Id }
      answers: { discountBetween?: SetMeal; shopImg?: string }
    }
    /** `goodList` is JSON text: a `{ skuId, goodsId }` for each dish. */
    '/discountBetween/getDiscountBetweenCuponPrice.json': {
      asks: { id: Id; goodList: string }
      answers: MealPrice
    }
  }
}
