import type { Id, Paging } from '../basics'
import type { PayParams } from '../common/payments'

/** The user's money, in yuan. */
export interface UserBalance {
  /** Paid in to the platform. */
  balance?: number
  /** Gift money on the platform. */
  zsbalance?: number
  /** At all cinemas together. */
  yybalance?: number
}

export interface CinemaBalance {
  cinemaId: number
  cinemaName: string
  balance?: number
  chargeNotes?: string
}

/** A top-up that can be bought. */
export interface BalancePackage {
  id: number
  price: number
  /** Gift money, on top of the price. */
  zsPrice?: number
  /** Gift points. */
  point?: number
  /** Its notes, as markup. */
  remarke?: string
  voucherList?: { title: string }[]
}

export interface PointsRecord {
  typeName: string
  createTime: string
  /** The change, with its sign. */
  jifen?: number
  /** What the lists of income and of expense show in its place. */
  remaining?: number
}

declare module '../../calls' {
  interface Calls {
    '/user/getUserBalance.json': { answers: UserBalance }
    '/userBalance/getUserCinemaBalanceList.json': { answers: { cinemaList?: CinemaBalance[] } }
    /** `createId` names a cinema; without it the packages are the platform's. */
    '/balance/getBalanceList.json': { asks: { createId?: Id }; answers: { balanceList?: BalancePackage[] } }
    '/userBalance/buyBalance.json': { asks: { id: Id }; answers: PayParams }
    /** `flag` is "1" for income, "0" for expense, and empty for both. */
    '/point/getJifenRecordList.json': {
      asks: Paging & { flag: string }
      answers: { jifenRecordList?: PointsRecord[] }
    }
    '/voucher/exchangeUserVoucher.json': { asks: { vCode: string } }
  }
}
