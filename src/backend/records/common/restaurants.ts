import type { Id, Paging } from '../basics'

/** What a restaurant's record holds beyond that of any shop. Scores run from 0 to 100. */
export interface RestaurantDetails {
  bgImg?: string
  mainGoods?: string
  perAvg?: number
  shopScore?: number
  tasteScore?: number
  serviceScore?: number
  environScore?: number
  /** 1 where a bill can be paid in the app, and where dishes can be ordered in it. */
  payFlag?: number
  foodFlag?: number
  /** The texts of its promotions. */
  fullMinusFlag?: string[]
  /** Its notice. */
  shopDes?: string
  /** The opening hours; they contain "休息" while it rests. */
  sellTime?: string
  feature?: string
  lat?: number
  lon?: number
  servicePhone?: string
  /** How many restaurants its mall has. */
  shopNum?: number
  /** Its introduction, as markup. */
  content?: string
  /** Its licences. */
  zzList?: { imgUrl: string }[]
  /** Comes on top of dishes that are eaten in. */
  servicePrice?: number
}

export interface ShopReview {
  userImg?: string
  userName?: string
  createTime: string
  averageScore?: number
  content?: string
  imgList?: { imgUrl: string }[]
}

export interface DeliveryTerms {
  /** The fee that is struck through, and the one that is charged. */
  linePrice?: number
  distributionFee?: number
  minimumDeliveryAmount?: number
}

export const tableStatus = { free: 1, open: 2, ordered: 3 } as const

export interface TableInfo {
  tableName: string
  shopId?: number
  shopName: string
  marketId?: number
  /** Any but `free` and `open` means that it has an order. */
  status: number
  /** Its seats. */
  number?: number
  orderId?: number
}

declare module '../../calls' {
  interface Calls {
    '/discuss/getDiscussList.json': { asks: Paging & { shopId: Id }; answers: { list?: ShopReview[] } }
    '/takeOut/getDistributionFee.json': { asks: { shopId: Id }; answers: DeliveryTerms }
    '/table/getTableInfoById.json': { asks: { id: Id }; answers: TableInfo }
    /** `number` is the size of the party. */
    '/table/openTable.json': { asks: { id: Id; number: number | string } }
  }
}
