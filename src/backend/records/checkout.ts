import type { Id } from './common'

/** So many units of one variant, as the opener of the checkout has shown them. */
export interface CheckoutLine {
  goodsId: Id
  goodsImg?: string
  goodsName: string
  /** The values of the chosen variant. */
  tagList?: string[]
  /** 0 or absent without a variant. */
  skuId?: Id
  /** How many. */
  stock: number
  /** Of one unit; the dishes of a set meal have no `price`. */
  price?: number | string
  point?: number
  /** Shown in place of `price`. */
  priceDraw?: number | string
  /** 1 posted or picked up, 2 taken at the shop, 3 neither. */
  goodsKind?: number
  /** Holds "1" where it may be posted, and "2" where it may be picked up. */
  emsType?: string
  /** Where it is picked up. */
  shopName?: string
  takeAddr?: string
  lat?: number | string
  lon?: number | string
  /** From a cart: the id of the cart's line. */
  id?: number
  /** For a group buy: the chosen variant's group price, what one unit saves by it, and the offer. */
  groupPrice?: number | string
  discountDraw?: number | string
  goodsData?: { groupId?: Id; offeredNumber?: number }
}

export interface CheckoutShop {
  shopId: Id
  shopImg?: string
  shopName: string
  /** 1 on the first shop: no coupon may be used. */
  isCoupon?: number
  goodsList: CheckoutLine[]
  /** For a set meal: its price with the chosen variants, and the request by which it was priced. */
  setMealPrice?: number | string
  getDiscountBetweenCuponPriceParams?: { id: Id; goodList: string }
}

/** The goods that the checkout is to confirm, shop by shop. */
export type GoodsListInfo = CheckoutShop[]
