import type { Id, Paging } from '../basics'
import type { OrderType } from '../common/orderCodes'
import type { OrderInfo } from '../common/orders'

/** "0" 员工, "1" 财务, "2" 副店长. Records name the role instead, and know "店长" as well. */
export type StaffRole = '0' | '1' | '2'

interface Person {
  realName?: string
  /** The work number. */
  userCode?: string
  userTypeName?: string
  phone?: string
}

/** The signed-in member, as their restaurant or their supplier knows them. */
export interface StaffProfile extends Person {
  market?: string
  shop?: string
  addr?: string
  mainGoods?: string
  qrUrl?: string
  headImgUrl?: string
}

export interface StaffMember extends Person {
  /** The membership's, not the user's. */
  id: number
  headImg?: string
}

export interface Post {
  realName: string
  userCode: string
  userType: StaffRole
}

declare module '../../calls' {
  interface Calls {
    '/user/getShopUserInfo.json': { answers: StaffProfile }
    '/user/getShopUserInfo1.json': { answers: StaffProfile }
    /** `user` is the caller, `list` the others. State 201 is success too. */
    '/user/getShopUserList.json': {
      asks: Paging & { searchKeyWord: string; shopId?: Id; shopId1?: Id }
      answers: { user?: StaffMember; list?: StaffMember[] }
    }
    '/user/addShopUser.json': { asks: Post & { shopId: Id; phone: string } }
    '/user/updateShopUser.json': { asks: Post & { id: Id; phone?: string } }
    '/user/delShopUser.json': { asks: { id: Id } }
    /** The orders that the caller has seen to. */
    '/order/getMyHxFoodOrderList.json': {
      asks: Paging & { orderType: OrderType }
      answers: { orderList?: OrderInfo[] }
    }
  }
}
