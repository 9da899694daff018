import type { Flag, Id } from '../basics'
import type { FavouriteMark } from './favourites'
import type { GoodsCategory } from './goodsLists'
import type { RestaurantDetails } from './restaurants'

/** What a supplier's own pages tell. Its ratings are in percent. */
interface SupplierDetails {
  shopStars?: number
  goodsStars?: number
  serviceStars?: number
  logisticsStars?: number
  /** Its favourite mark. */
  storeFlag1?: Flag
  storeId1?: number | ''
  mainGoods?: string
  /** When it opened. */
  createTime?: string
}

/** A restaurant or a supplier in a mall. */
export interface ShopRecord extends RestaurantDetails, SupplierDetails, FavouriteMark {
  id: number
  name?: string
  marketId?: number
  marketName?: string
  logoUrl?: string
  /** The picture of the code that leads customers to it. */
  extqrUrl?: string
  addr?: string
  /** What it mainly sells. */
  keyWord?: string
  supplier?: number
  /** The definition of its page of widgets. */
  frameworkId?: number
  lat?: number
  lon?: number
  /** Its opening hours. */
  sellTime?: string
  servicePhone?: string
  /** "1" for a restaurant that takes orders in the app. */
  shopType1?: string
  /** Its description, as markup. */
  content?: string
  shopIndexList?: { imgUrl: string }[]
}

type OrderState =
  'noPay' | 'payed' | 'accept' | 'posted' | 'refund' | 'complete' | 'close' | 'assess' | 'assessed'

/** A shop's orders by their state, and its goods on sale, in store and recommended. */
export type ShopCounts = Partial<Record<`${OrderState}Order` | 'upNum' | 'storeNum' | 'indexNum', number>>

/** The ways in which a restaurant takes orders; 1 is on. */
export type OrderingFlags = Record<'dineInFlag' | 'helpOneselfFlag' | 'takeOutFlag', number>

declare module '../../calls' {
  interface Calls {
    '/shop/getShop.json': { asks: { id: Id; type?: number }; answers: { shop?: ShopRecord } }
    '/shop/getShopCatalogList.json': { asks: { shopId: Id }; answers: { shopCatalogList?: GoodsCategory[] } }
    /** `type` 1 is a restaurant, 2 a supplier. */
    '/shop/getShopOrderStatusList.json': { asks: { id: Id; type: Id }; answers: ShopCounts }
    '/takeOut/getFlagByShopId.json': { asks: { id: Id }; answers: Partial<OrderingFlags> }
    '/takeOut/updateFlagByShopId.json': { asks: OrderingFlags & { id: Id } }
    /** Confirms a service, by the id in its code. */
    '/order/hxOrderExt.json': { asks: { id: Id } }
  }
}
