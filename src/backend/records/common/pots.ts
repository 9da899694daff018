import type { Id, Page, Paging } from '../basics'
import type { PaymentScope } from './orderCodes'

/** The shop's three money pots, in yuan. */
export interface ShopBalances {
  /** The platform balance, which may be withdrawn. */
  balance: number
  equityFundsBalance: number
  goodsReplenishmentBalance: number
}

/** A movement of one of the shop's money pots. */
export interface Movement {
  typeName: string
  createTime: string
  reviewStatusName?: string
  price: number | string
  /** "3" where a purchase has taken it. */
  type?: string
  /** The order that used the subsidy. */
  orderNum?: string
}

export interface Withdrawal {
  cardHolder: string
  bankName: string
  cardNumber: string
  amount: number | string
  statusName: string
}

declare module '../../calls' {
  interface Calls {
    '/userBalance/countUserBalance.json': {
      asks: { orderType?: PaymentScope; rangId?: Id }
      answers: Partial<ShopBalances>
    }
    '/userBalance/getBalanceRecordList.json': {
      asks: Paging & { typeFlag: 'in' | 'out'; fromId?: Id; equityFundsFlag?: 1 }
      answers: { balanceRecordList?: Movement[] }
    }
    '/userBalance/getGoodsReplenishmentRecordPage.json': {
      asks: Paging & { typeFlag: 1 | 2 }
      answers: { page: Page<Movement> }
    }
    '/userBalance/balanceApplication.json': { asks: { price: number | string; indexImgList: string[] } }
    '/user/getUserPoint.json': { answers: { point: number } }
    '/user/addWithdrawal.json': { asks: Omit<Withdrawal, 'statusName'> }
    '/user/withdrawalPage.json': { asks: Paging; answers: { page: Page<Withdrawal> } }
  }
}
