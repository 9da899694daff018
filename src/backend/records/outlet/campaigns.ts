import type { Id, Page, Paging } from '../basics'

/** One run of the chain's limited-time discount. */
export interface Campaign {
  id: Id
  /** Begins with the first day, as "2024-05-06". */
  timeRange?: string
}

export interface CampaignGoods {
  goodsId: Id
  goodsName?: string
  goodsImg?: string
  goodsPrice?: number
  /** The price during the campaign. */
  promotion?: string | number
  /** 2 for the shop's own goods, whose price it sets. */
  directSalesFlag?: number
}

export interface CampaignRegistration extends Campaign {
  shopName?: string
  statusStr?: string
  /** 0 and 1 are still to come or running. */
  type?: number
  discountGoods?: CampaignGoods[]
}

export type RegistrationBody = { id: Id; list: Pick<CampaignGoods, 'goodsId' | 'promotion'>[] }

declare module '../../calls' {
  interface Calls {
    '/timeLimitDiscount/canParticipateTimeLimitList.json': { answers: { list?: Campaign[] } }
    '/timeLimitDiscount/myTimeLimitListPage.json': {
      asks: Paging & { status?: string }
      answers: { page?: Page<CampaignRegistration> }
    }
    '/timeLimitDiscount/myTimeLimitDetail.json': {
      asks: { id: Id }
      answers: { timeLimitDiscountVo?: CampaignRegistration }
    }
    /** `id` names the campaign. */
    '/api/timeLimitDiscount/submitRegistration.json': { asks: RegistrationBody }
    /** `id` names the registration. */
    '/timeLimitDiscount/updateTimeLimit.json': { asks: RegistrationBody }
  }
}
