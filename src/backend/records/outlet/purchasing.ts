import type { Id, Page, Paging, Plain } from '../basics'

export interface Catalogue {
  id: number
  name: string
  childrenVO?: { id: number; name: string; cartItemCount: number }[]
}

/** Goods on the chain's shelves; the first variant is the one that the shelf offers. */
export interface ShelfGoods {
  id: number
  name: string
  headImgUrl: string
  barCode?: string
  shoppingCartNum?: number
  skuList?: { id: number; price: number; promotionPrice: number }[]
}

/** One variant in the cart, and how many units of it. */
export interface CartLine {
  id: number
  goodsId: number
  skuId: number
  shopId: number
  goodsName: string
  goodsImg: string
  skuAttrVal: string
  price: number
  /** What it cost before a discount. */
  priceDraw?: number
  /** Comes on top of the price. */
  promotionPrice: number
  stock: number
  /** "1" for brand goods, which staff price later. */
  classifyFlag: string | number
}

/** What the shop is about to order from the chain, as the server keeps it. */
export interface PurchaseCart {
  goodsInfo?: CartLine[]
  totalCount?: number
  totalPrice?: number
  toatalPromotionPrice?: number
}

/** Which pots may pay: 2 opens one. In this order: equity funds, subsidy, platform balance. */
interface PotChoice {
  balanceFlag?: number
  goodsReplenishmentFlag?: number
  remainderFlag?: number
}

/** What a cart costs, and what the pots pay of it. */
export interface CartPrice {
  totalPrice: number
  /** What is left to pay. */
  realPrice: number
  totalPostPrice?: number
  /** From the equity funds. */
  balance: number
  goodsReplenishmentBalance: number
  /** From the platform balance. */
  remainderBalance: number
  /** The classes of goods in the cart: "1" brand goods, "2" those that the subsidy is for. */
  classifyFlagSet?: string[]
  /** Together 1 and 2 when the shop may choose what its subsidy buys. */
  mainProductFlag?: number
  policyFlag?: number
}

export interface CartOrder extends PotChoice {
  addrId?: Id
  remarks?: string
  /** What the subsidy buys. */
  policyFlag?: number
  selfTaking: number
  shoppingCartViewList: { shopId: Id; postPrice: number | string; vIds: string; shoppingCartIds: string }[]
}

declare module '../../calls' {
  interface Calls {
    '/dealer/getAllParentCataolgList.json': { answers: { catalogList?: Catalogue[] } }
    '/dealer/goodsListPage.json': {
      asks: Paging & { catalogId?: Id }
      answers: { pageList: Page<ShelfGoods> }
    }
    '/dealer/findOrderingInfo.json': { answers: PurchaseCart }
    /** `flag` 1 adds `stock` units and 2 takes them away; with `modifyNum`, `stock` is the new quantity. */
    '/dealer/ordering.json': { asks: { skuId?: Id; flag: number; stock: number | string; modifyNum?: 1 } }
    '/dealer/emptyGoods.json': Plain
    '/order/calculatePrice.json': {
      asks: PotChoice & { skuList: { id: number; stock: number }[]; vId?: Id; emsType?: number }
      answers: Partial<CartPrice>
    }
    '/dealer/createCartOrder.json': { asks: CartOrder; answers: { payFlag?: number; orderId?: number } }
  }
}
