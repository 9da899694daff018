import type { Id, Paging } from '../basics'
import type { LotteryRow } from '../common/activities'

export const prizeTypes = { goods: 1, coupon: 2, points: 3 }

export interface LotteryPrize {
  /** One of `prizeTypes`; a dish counts as goods. */
  type: number
  name: string
  goods?: { headImgUrl?: string }
}

export interface LotteryInfo extends LotteryRow {
  activityTimeEnd?: string
  /** The rules, as markup. */
  introduce?: string
  /** The draws that one user has; 0 is no limit. */
  extractNumber?: number
  /** 0 where they count per day. */
  participationNum?: number
  /** The draws that this user has left. */
  reCount?: number
  list?: LotteryPrize[]
  winningList?: { memberPhone?: string }[]
}

export interface DrawResult {
  /** 1 won. */
  isWinning?: number
  prizeName?: string
  /** How to claim it. */
  operationHint?: string
}

export const winningStatus = { open: 0, redeemed: 1, expired: 2 }

/** A prize that the user has won. */
export interface WinningRecord {
  id: number
  prizeName?: string
  /** The deadline for redeeming it, perhaps with a fraction of a second. */
  endTime?: string
  status: number
  /** 1 the mall's goods, 2 a dish. */
  goodsType?: number
  goodsId?: number
}

declare module '../../calls' {
  interface Calls {
    '/lottery/lotteryDetails.json': { asks: { id: Id }; answers: { lottery?: LotteryInfo } }
    '/lottery/beginLottery.json': { asks: { id: Id }; answers: { prize?: DrawResult } }
    '/lottery/getWinningResult.json': {
      asks: Paging
      answers: { page?: { dataList?: WinningRecord[]; totalCount?: number } }
    }
  }
}
