import type { Id, Page } from '../basics'

export type SupportDraft = {
  /** 1 a trip, counted in persons; 2 a tasting event, counted in tables. */
  type: number
  applicationTime: string
  numberOfPeople: string
  location: string
  /** The chosen trip, or what is tasted. */
  dictionaryValue: string
  dictionaryName: string
}

/** Addresses of pictures are joined with "," in all of these. */
export interface MarketingSupportApplication {
  id: number
  statusName?: string
  dictionaryText?: string
  numberOfPeople?: number | string
  applicationTime?: number | string
  location?: string
  amount?: number
  imgUrl?: string
  /** "4" waits for the photos that prove the event. */
  verificationStatus?: string
}

export interface SubsidyApplication {
  typeName?: string
  statusName?: string
  amount?: number | string
  /** Photos of the renovation. */
  documentation?: string
  invoice?: string
}

export interface GiftShipment {
  postDate?: string
  stock?: number
  orderNum?: string
  logisticsNo?: string
  logisticsCompany?: string
  status?: string
}

export interface Replenishment {
  createTime?: number | string
  balance?: number
  typeName?: string
  oddNumbers?: string
}

type FirstPage = { curpage?: number; pageSize?: number }

declare module '../../calls' {
  interface Calls {
    '/marketingSupport/addSupport.json': { asks: SupportDraft }
    '/marketingSupport/list.json': {
      asks: FirstPage & { type?: Id }
      answers: { page?: Page<MarketingSupportApplication> }
    }
    '/marketingSupport/verification.json': { asks: { id: Id; imgUrl: string } }
    '/subsidyApplication/addSubsidy.json': {
      asks: { type: number; amount: string; numberOfPeople?: string; documentation: string; invoice: string }
    }
    '/subsidyApplication/list.json': {
      asks: FirstPage & { type?: Id }
      answers: { page?: Page<SubsidyApplication>; subsidyApplication?: SubsidyApplication }
    }
    '/market/getMarketGiftPageList.json': {
      asks: FirstPage & { marketId?: Id; giftName: string }
      answers: { giftPackList?: GiftShipment[] }
    }
    '/market/goodsReplenishmentPage.json': { answers: { page?: Page<Replenishment> } }
  }
}
