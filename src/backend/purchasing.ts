/** Ordering stock from the chain. */
import { get, post } from './actionCalls'
import type { Movement } from './mall'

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
  priceDraw: number
  /** Comes on top of the price. */
  promotionPrice: number
  stock: number
  /** "1" for brand goods, which staff price later. */
  classifyFlag: string | number
}

/** What the shop is about to order from the chain, as the server keeps it. */
export interface PurchaseCart {
  goodsInfo: CartLine[]
  totalCount: number
  totalPrice: number
  toatalPromotionPrice?: number
}

/** What a cart costs, and what the pots pay of it. */
export interface CartPrice {
  totalPrice: number
  /** What is left to pay. */
  realPrice: number
  totalPostPrice: number | ''
  /** From the equity funds. */
  balance: number
  goodsReplenishmentBalance: number
  /** From the platform balance. */
  remainderBalance: number
  /** The classes of goods in the cart: "1" brand goods, "2" those that the subsidy is for. */
  classifyFlagSet: string[]
  /** Together 1 and 2 when the shop may choose what its subsidy buys. */
  mainProductFlag?: number
  policyFlag?: number
}

export interface Catalogue {
  id: number
  name: string
  childrenVO: { id: number; name: string; cartItemCount: number }[]
}

/** Goods on the chain's shelves; the first variant is the one that the shelf offers. */
export interface ShelfGoods {
  id: number
  name: string
  headImgUrl: string
  barCode?: string
  shoppingCartNum: number
  skuList: { id: number; price: number; promotionPrice: number }[]
}

/** What came in by one sales channel on one day. */
export interface Collection {
  channel: string
  orderNum: string
  countDay: string
  realPrice: number
}

export const findOrderingInfo = get<PurchaseCart>('/dealer/findOrderingInfo.json')
export const ordering = get('/dealer/ordering.json')
export const emptyGoods = get('/dealer/emptyGoods.json')
export const getAllParentCataolgList = get<{ catalogList: Catalogue[] }>(
  '/dealer/getAllParentCataolgList.json',
)
export const goodsListPage = get<{ pageList: { dataList: ShelfGoods[] } }>('/dealer/goodsListPage.json')
export const createCartOrder = get<{ payFlag?: number; orderId?: number }>('/dealer/createCartOrder.json')
export const calculatePrice = post<Partial<CartPrice>>('/order/calculatePrice.json')
export const getDayPriceCounListPage = get<{
  orderPage: { dataList?: Collection[]; totalCount: number }
}>('/order/getDayPriceCountListPage.json')
export const balanceApplication = post('/userBalance/balanceApplication.json')
export const getGoodsReplenishmentRecordPage = get<{ page: { dataList?: Movement[] } }>(
  '/userBalance/getGoodsReplenishmentRecordPage.json',
)
export const addWithdrawal = post('/user/addWithdrawal.json')
export const withdrawalPage = get<{ page: { dataList?: Withdrawal[] } }>('/user/withdrawalPage.json')

export interface Withdrawal {
  cardHolder: string
  bankName: string
  cardNumber: string
  amount: number | string
  statusName: string
}
