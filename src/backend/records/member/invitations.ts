import type { Id, Paging } from '../basics'
import type { Voucher } from '../common/coupons'

export interface InviteCampaign {
  invitationShareName?: string
  /** The subtitle. */
  invitationShareTitle?: string
  /** The rules, as markup. */
  invitationShare?: string
  /** 0 while it runs. */
  isOpen?: number
}

export const awardTypes = { points: 1, cash: 2, voucher: 3 } as const

/** How an award has turned out; 3 is missed too. */
export const outcomes = { won: 0, missed: 1, oldUser: 2 } as const

export interface InviteAward {
  /** One of `outcomes`. */
  type: number
  awardType?: number
  /** Points or yuan. */
  reward?: number
  voucher?: Voucher
  createTime?: string
  inviteeImg?: string
}

declare module '../../calls' {
  interface Calls {
    '/invitation/getInvitation.json': { answers: InviteCampaign }
    /** `awardFlag` is "true" while the inviter has nothing to open. */
    '/invitation/getLatestAwardRecord.json': {
      answers: { awardTips?: string; awardFlag?: string; awardList?: InviteAward[] }
    }
    /** What the user's friends have won. */
    '/invitation/getAwardRecordList.json': { asks: Paging; answers: { awardList?: InviteAward[] } }
    /** Opens the user's gift. */
    '/invitation/getInviteeAwardRecord.json': { answers: { award?: InviteAward } }
    '/refer/getUserInfoById.json': { asks: { id: Id }; answers: { nickName?: string } }
  }
}
