import type { Id, Paging } from '../basics'

/** A shop's settlement account, and the bank account that it pays out to. */
export interface SettlementAccount {
  cashBalance?: number | string
  bank?: string
  account?: string
  /** The holder's name. */
  bankName?: string
  /** "0" while there is no transaction password. */
  mm?: number | string
}

export interface BillRecord {
  id: number
  /** "提现" for a payout. */
  orderTypeName?: string
  statusName?: string
  price?: number | string
  fee?: number | string
  createTime?: string
  /** When it was booked. */
  updateTime?: string
  /** Where a withdrawal of commission goes. */
  bank?: string
  account?: string
}

export type BillFilter = '' | 'in' | 'out'

declare module '../../calls' {
  interface Calls {
    '/shop/getShopBalance.json': { asks: { id: Id }; answers: SettlementAccount }
    '/order/getBillRecordList.json': {
      asks: Paging & { shopId: Id; flag?: ''; qflag?: BillFilter }
      answers: { billRecordList?: BillRecord[] }
    }
    '/order/getBillRecord.json': { asks: { id?: Id }; answers: { billRecord?: BillRecord } }
    '/shop/setDealPwd.json': { asks: { id: Id; checkCode: string; dealPwd: string } }
    '/shop/checkDealPwd.json': { asks: { id: Id; dealPwd: string } }
    '/shop/shopReplyTx.json': { asks: { shopId: Id; price: string } }
  }
}
