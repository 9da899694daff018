import type { Id } from '../basics'
import type { PayParams } from '../common/payments'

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
  /** The struck price; of an item of a set meal, what it costs alone. */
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

/** What the server takes off the goods, and how they may be delivered. */
export interface GoodsPricing {
  /** For members, for a limited time, and for spending enough. */
  cuponPrice1?: number
  cuponPrice2?: number
  cuponPrice3?: number
  /** Joined by ",": "1" by post, "2" picked up. */
  emsType?: string
  /** 1 when no coupon may be used, and why. */
  isCoupon?: number
  couponMsg?: string
}

/** How an order of one shop is delivered; `selfTaking` is 1 by post, 2 picked up, and empty for other goods. */
export interface OrderDelivery {
  addrId: Id
  selfTaking: number | ''
  appointmentTime?: string
  remarks: string
}

interface Wish {
  goodsId: Id
  skuId: Id
  stock: number
}

type Created = { order: { id: number } }

declare module '../../calls' {
  interface Calls {
    '/order/getGoodsPrice.json': { asks: Wish; answers: GoodsPricing }
    '/order/getOrderPrice.json': {
      asks: { shoppingCartIds: string }
      answers: GoodsPricing & {
        shoppingCartList?: { id: number; goodsType?: number; cuponPrice?: number; discountPrice?: number }[]
      }
    }
    '/order/getPostPrice.json': {
      /** JSON text: each shop's `shopId`, and as `shoppingCartList` the `goodsId` and `stock` of its lines. */
      asks: { addrId?: Id; shoppingCartViewList: string }
      answers: { ShopPostPriceViewList?: { shopId: Id; postPrice: number }[] }
    }
    '/order/createPointOrder.json': {
      asks: Wish & OrderDelivery & { giftOrder?: 0; giftId?: Id; winningOrder?: 1; winningId?: Id }
      answers: Created
    }
    '/order/createGroupOrder.json': {
      asks: Wish & OrderDelivery & { groupId?: Id; groupFlag?: string }
      answers: Created
    }
    '/order/createDiscountBetweenOrder.json': {
      asks: OrderDelivery & { disdiscountBetweenId?: Id; goodsList?: string }
      answers: Created
    }
    '/order/createCartOrder.json': {
      asks: Pick<OrderDelivery, 'addrId' | 'selfTaking'> & {
        balance: string
        payType: string
        /** The coupons that hold across shops. */
        vIds?: string
        /** JSON text: each shop's `shopId`, `postPrice`, `vIds`, `shoppingCartIds` and `remarks`. */
        shoppingCartViewList: string
      }
      answers: PayParams
    }
    '/sys/getSysConfig.json': {
      asks: { shopId?: Id; orderType?: number; type?: Id }
      /** The most points that one order may spend (0 for any number), how many are worth one yuan, and the fee in percent. */
      answers: { maxPoint?: number; point_price?: number; settle_fee?: number | string }
    }
  }
}
