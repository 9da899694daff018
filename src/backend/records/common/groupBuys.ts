import type { Id, Paging } from '../basics'
import type { PriceFigures } from '../mall/goods'

export const groupStatuses = { open: 0, succeeded: 1, failed: 2 } as const

/** A group of people who buy together. */
export interface GroupBooking {
  groupFlag: string
  /** Of its leader. */
  userName?: string
  userImg?: string
  /** Its places, and those that are free. */
  offeredNumber?: number
  remainNumber?: number
  /** The seconds that it has left to fill up. */
  timeLong?: number
  /** One of `groupStatuses`. */
  groupStatus?: number
}

/** A group with what it buys. */
export interface GroupDetails extends GroupBooking {
  goodsName?: string
  goodsImg?: string
  skuVal?: string
  /** 2 for a dish. */
  goodsType?: number
  price?: number
  point?: number
  /** The price for one who buys alone. */
  drawPrice?: number
}

/** How somebody came into a group. */
export interface GroupRecord {
  userName?: string
  userImg?: string
  groupTime?: string
  /** The picture of a code by which they invite others. */
  groupCode?: string
}

export interface GroupMember {
  userName?: string
  userImg?: string
  /** 0 while they have not paid. */
  orderStatus?: number
}

/** The terms on which goods are sold to groups. */
export interface GroupOffer {
  /** Absent where they are not. */
  groupId?: Id
  /** 0 until it starts, in `timeLong` seconds; 1 from then on. */
  groupStatus?: number
  timeLong?: number
  /** In milliseconds. */
  activityTimeEnd?: number
  /** "1": the user may ask to be reminded of the start; "2": they have. */
  remindFlag?: string
  groupPrice?: number | string
  offeredNumber?: number
  /** The terms of each variant. */
  groupBookingGoodsList?: (PriceFigures & { skuId: number })[]
  groupBookingResList?: GroupBooking[]
}

declare module '../../calls' {
  interface Calls {
    '/groupBooking/getGroupBooking.json': {
      asks: { groupFlag?: string }
      answers: { groupBook: GroupDetails; groupList?: GroupRecord[] }
    }
    '/groupBooking/getGroupBookingUserList.json': {
      asks: Paging & { groupFlag?: string; status?: number }
      /** `flag` is 1 where the caller leads the group. */
      answers: { userList?: GroupMember[]; flag?: number }
    }
    /** `type` lists which of the two kinds of message the user has accepted. */
    '/groupBooking/addGroupBookingRemind.json': { asks: { groupId?: Id; type: string } }
    '/groupBooking/delGroupBookingRemind.json': { asks: { groupId?: Id } }
  }
}
