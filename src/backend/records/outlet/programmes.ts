import type { Id } from '../basics'

type GiftPack = `gift${1 | 2}`
type GiftFigure = 'Stock' | 'UnlockStock' | 'UsedStock' | 'SurplusStock'

/** What the chain grants an outlet this year, and how far it has come: gift packs in cases, money in yuan. */
export type MarketTask = Record<`${GiftPack}Name`, string> &
  Record<`${GiftPack}${GiftFigure}`, number> & {
    /** The annual task, and what of it is achieved, in units of 10,000 yuan. */
    taskPrice: number
    totalChargedBalance: number
    /** What is left of the subsidy. */
    balance: number
    rebateAmount: number
    /** The rebate in percent. */
    replenishPrice: number
    /** Outlets that have completed their annual task, and those that have not. */
    completedCount: number
    uncompletedCount: number
  }

export interface MarketingSupport {
  /** 1 counts persons, 2 counts tables. */
  type: number
  typeName?: string
  usedQuota?: number
  /** What is unlocked of `totalQuota`. */
  quota?: number
  totalQuota?: number
}

export interface Subsidy {
  /** "1" to "4"; it decides in what `totalPrice` is reckoned. */
  type: string
  typeName?: string
  arrivedAmount?: number
  totalPrice?: number
}

/** What an outlet has earned by opening up others. */
export interface AnnualRewards {
  serviceCharge: number
  deliveryCompletedCount: number
  deliveryUncompletedCount: number
  /** Cases of the first gift pack for each outlet. */
  giftNum: number
  branchCompletedCount: number
  branchUncompletedCount: number
}

declare module '../../calls' {
  interface Calls {
    '/market/getMarketTask.json': { asks: { marketId?: Id }; answers: Partial<MarketTask> }
    '/market/annualRewards.json': { answers: Partial<AnnualRewards> }
    '/market/getGiftQuota.json': { answers: { gift1Quota?: number; gift2Quota?: number } }
    '/marketingSupport/selectMarketingSupport.json': { answers: { list?: MarketingSupport[] } }
    '/subsidyApplication/selectSubsidyApplication.json': { answers: { list?: Subsidy[] } }
  }
}
