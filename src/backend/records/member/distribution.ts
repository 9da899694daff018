import type { Id, Paging, Plain } from '../basics'

/** `roleId` in a shared path and in a team. */
export const teamRoles = { partner: 1, sharer: 2, customer: 3 } as const

export const commissionStatus = { unsettled: 0, settled: 1, refunded: 2 } as const

/** `none` is the app's own, for a user who has not applied. Any other status is told by the server's words alone. */
export const applicationStatus = { submitted: 0, inReview: 1, refused: 2, none: 3 } as const

/** Amounts are in yuan. */
export interface CommissionSummary {
  /** What can be withdrawn now. */
  commission?: number
  /** All that was ever settled. */
  commissionAll?: number
  /** What is not settled yet. */
  commissionNo?: number
  /** Whether the ranking is open. */
  phbFlag?: boolean
  /** The smallest withdrawal. */
  minTx?: number
  /** The fee on a withdrawal of 100. */
  feeTx?: number
}

export interface PartnerApplication {
  status?: number
  /** Why it was refused, or how it stands. */
  msg?: string
}

export interface TeamMember {
  id: number
  headImg?: string
  nickName?: string
  roleId?: number
  createTime?: string
  /** What the member has earned for the team's head. */
  commission?: number
}

export interface CommissionRecord {
  orderNum: string
  buyerName?: string
  buyerHeadImg?: string
  /** When the order was paid. */
  createTime?: string
  /** The amount on which the commission is counted. */
  totalRetailPrice?: number
  userRetailPrice?: number
  status?: number
}

export interface CashOutRecord {
  id: number
  price?: number
  createTime?: string
  statusName?: string
}

export interface BankCard {
  bankName: string
  bankNo: string
  /** The holder's name, which is never changed. */
  name: string
  /** Where the SMS code of a withdrawal goes. */
  phone: string
  /** The number of the holder's identity card. */
  cardNo: string
}

declare module '../../calls' {
  interface Calls {
    '/user/getUserReply.json': { answers: PartnerApplication }
    '/user/addUserReply.json': Plain
    '/retail/getMyCommission.json': { answers: CommissionSummary }
    '/retail/pageUserTeam.json': { asks: Paging & { id?: Id }; answers: { userList?: TeamMember[] } }
    '/retail/getUserPhb.json': { answers: { userList?: { headImg?: string; nickName?: string }[] } }
    '/retail/pageUserCommission.json': { asks: Paging; answers: { userCommissionList?: CommissionRecord[] } }
    '/retail/getUserAccount.json': { answers: { userAccount?: Partial<BankCard> } }
    '/retail/addUserAccount.json': { asks: BankCard }
    '/retail/updateUserAccount.json': { asks: Omit<BankCard, 'name'> }
    '/retail/userReplyTx.json': { asks: { price: string } }
    '/retail/getMyTxList.json': { asks: Paging; answers: { billRecordList?: CashOutRecord[] } }
  }
}
