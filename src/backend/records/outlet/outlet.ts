import type { Id } from '../basics'

/** The outlet that the signed-in user runs. */
export interface MarketInfo {
  name?: string
  logoImg?: string
  addr?: string
  lat?: number
  lon?: number
  /** The outlet's kind, 1 to 6. */
  type?: number
  /** 2 hides what the head office grants. */
  policyFlag?: number
}

export interface ShopDetails {
  shopAllName?: string
  shopName?: string
  servicePhone?: string
  /** The stored address of the logo. */
  shopLog?: string
}

declare module '../../calls' {
  interface Calls {
    '/market/getMarket.json': { asks: { id?: Id }; answers: { market?: MarketInfo } }
    '/shop/getShopInfo.json': { answers: ShopDetails }
    '/shop/upShopInfo.json': { asks: ShopDetails }
    '/shop/getUpShopAuditingList.json': {
      /** `status` 1 waits for its review. */
      answers: { list?: (ShopDetails & { status: number })[] }
    }
  }
}
