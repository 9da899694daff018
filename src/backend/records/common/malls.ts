import type { Id, Paging } from '../basics'
import type { VoucherOffer } from './coupons'
import type { LinkItem } from './links'

export type Weekday = 'sun' | 'mon' | 'tues' | 'wed' | 'thur' | 'fri' | 'sat'

/** When a mall opens (1) and closes (2) on each day. */
export type WeeklyHours = Partial<Record<`${Weekday}Time${1 | 2}`, string>>

export interface MallInfo {
  id: number
  name?: string
  province?: string
  city?: string
  /** The district. */
  country?: string
  addr?: string
  lat?: number
  lon?: number
  logoImg?: string
  /** Joined by "|". */
  marketLables?: string
  /** Absent where it is open all day. */
  marketTime?: WeeklyHours | string
  /** The address of its own home page. */
  marketLink?: string
  indexList?: LinkItem[]
}

/** A car park as lists show it. */
export interface CarParkRow {
  parkID?: number
  marketId: number
  parkName?: string
  /** Widgets read the one, the parking pages the other. */
  address?: string
  addr?: string
  /** Free spaces. */
  spaceCount?: number
  /** Longitude and latitude; not every car park has them. */
  coordinateX?: number
  coordinateY?: number
}

/** The kinds of shops, as widgets and links name them. */
export const shopKinds = { shop: 1, restaurant: 2, supplier: 3, ownSupplier: 4 }

/** A shop as lists and widgets show it. */
export interface ShopRow {
  id: number
  name?: string
  logoUrl?: string
  /** The wide cover. */
  indexImg?: string
  /** The name of its mall. */
  market?: string
  addr?: string
  floor?: string
  mainGoods?: string
  /** Its tags, joined by "|". */
  keyWord?: string
  /** Good ratings, in percent. */
  shopScore?: number
  perAvg?: number
  feature?: string
  fullMinusFlag?: string[]
  voucherList?: (Pick<VoucherOffer, 'type'> & Partial<Pick<VoucherOffer, 'targetMoney' | 'minusMoney'>>)[]
  goodsViewList?: { id: number; name: string; headImgUrl?: string }[]
}

/** The only values that are sent as `orderBy`; the server takes them as they are, spaces included. */
export const restaurantOrders = {
  智能排序: '',
  按销量从高到低: 'TOTAL_ORDER DESC',
  按销量从低到高: 'TOTAL_ORDER ASC',
  按评分从高到低: 'SHOP_SCORE  DESC',
  按评分从低到高: 'SHOP_SCORE ASC',
  按人均消费从高到低: 'PER_AVG   DESC',
  按人均消费从低到高: 'PER_AVG  ASC',
}

export interface ShopTag {
  id: number
  name: string
}

export interface Floor {
  id: number
  name: string
  shopViewList?: Pick<ShopRow, 'id' | 'name' | 'logoUrl'>[]
}

/** `mainId` names records that the operator has grouped behind a link. */
declare module '../../calls' {
  interface Calls {
    '/market/getMarketList.json': {
      asks: Paging & { city?: string; name?: string; keyWord?: string; mainId?: Id }
      answers: { marketList?: MallInfo[] }
    }
    '/market/getMarketCityList.json': { answers: { cityList?: string[] } }
    '/market/getMarketIndexImgList.json': {
      asks: { marketId: Id }
      answers: { marketIndexList?: { imgUrl: string }[] }
    }
    '/marketfloor/getMarketFloorList.json': { asks: { marketId: Id }; answers: { marketFloorList?: Floor[] } }
    '/ttPark/getParkingList.json': {
      asks: Paging & { parkName?: string; mainId?: Id }
      answers: { parkingList?: CarParkRow[] }
    }
    '/shop/getShopFlagList.json': { asks: { marketId?: Id }; answers: { shopFlagList?: ShopTag[] } }
    '/shop/getMarketMainGoodsList.json': { asks: { marketId: Id }; answers: { list?: string[] } }
    '/shop/getShopList.json': {
      asks: Paging & {
        marketId?: Id
        keyWord?: string
        name?: string
        mainId?: Id
        shopFlagIds?: Id
        /** 1 shops, 2 restaurants. */
        shopType?: Id
        /** 1 for restaurants that take orders in the app. */
        shopType1?: Id
        /** One of `restaurantOrders`, and a cuisine. */
        orderBy?: string
        mainGoods?: string
      }
      answers: { shopList?: ShopRow[] }
    }
  }
}
