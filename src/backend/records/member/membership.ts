import type { Id, Paging, Plain } from '../basics'
import type { GoodsRow } from '../common/goodsLists'
import type { PayParams } from '../common/payments'

/** The equity card that a user holds. */
export interface EquityCard {
  id: number
  name: string
  /** 0 valid; any other has expired. */
  status: number
  endTime?: string
  createTime?: string
  /** Its benefits, as markup. */
  notes?: string
  /** How it was obtained. */
  getRemark?: string
}

/** A card that the user can reach, by any one of the conditions that have a describing text. */
export interface EquityCardOffer {
  id: number
  name: string
  notes?: string
  pointDesc?: string
  nowPoint?: number
  point?: number
  dealDesc?: string
  nowDeal?: number
  deal?: number
  consumerDesc?: string
  nowConsumer?: number
  consumer?: number
  /** Its price, where it can be bought. */
  priceDesc?: string
}

export const giftStatus = { expired: 0, redeemable: 1, redeemed: 2 } as const

/** Goods that come with a paid card. */
export interface ComplimentaryGift {
  id: number
  /** The goods' id and name. */
  mainId: number
  mainName?: string
  showEndTime?: string
  status: number
}

/** The operator's text about what members enjoy. */
export interface MemberEnjoy {
  id: number
  title?: string
  content?: string
}

declare module '../../calls' {
  interface Calls {
    /** Answers with `checkMembers` beside `state`, not in `data`. */
    '/equityCard/checkMembers.json': Plain
    '/equityCard/getUserEquityCard.json': { answers: { equityCard?: EquityCard } }
    '/equityCard/pageEquityCard.json': { asks: Paging; answers: { equityCardList?: EquityCardOffer[] } }
    '/equityCard/buyEquityCard.json': { asks: { id: Id }; answers: PayParams }
    /** `id` is the purchase's `orderId`. */
    '/equityCard/cancelEquityCard.json': { asks: { id: Id } }
    '/equityCard/getComplimentary.json': {
      asks: Paging
      answers: { payEquityCardGetList?: ComplimentaryGift[]; totalCount?: number }
    }
    '/point/findmemenjoy.json': { answers: { MemberEnjoy?: MemberEnjoy } }
    /** Tells the server on which page that text is shown. */
    '/point/find8UpDatamemenjoy.json': { asks: { enjoyId: Id; remarks2: string } }
    '/framework/getMembersList.json': {
      asks: Paging & { goodsKeyword?: string }
      answers: { goodsList?: GoodsRow[] }
    }
  }
}
