import type { Flag, Id, Paging } from './common'
import type { VoucherOffer } from './coupons'
import type { LinkItem } from './links'
import type { PayParams } from './payments'

export interface OrderLine {
  id: number
  goodsId: number
  goodsName: string
  goodsImg: string
  price?: number
  point?: number
  /** The chosen variant. */
  skuVal?: string
  stock: number
  /** "Y" when the line has a service code. */
  serviceFlag?: Flag
  /** The picture of that code. */
  sCode?: string
}

/** An order of any kind, with optional fields for what only some kinds have. Flags tell what may be done with it. */
export interface OrderInfo {
  id: number
  orderNum: string
  status: number
  shopName: string
  shopImg: string
  orderExtList: OrderLine[]
  totalStock: number
  totalPrice?: number
  totalPoint?: number
  postPrice: number
  equityFundsBalance: number
  goodsReplenishmentBalance: number
  balance: number
  realPrice: number
  createTime: string
  payTime?: string
  postTime?: string
  /** 1 by post, 2 fetched at the shop. */
  selfTaking: number
  appointmentTime?: string
  remarks?: string
  addrUser?: string
  addrPhone?: string
  addr?: string
  /** Seconds left to pay. */
  timeLong?: number
  /** Set for orders of a group buy; `groupFlag` tells the team. */
  groupId?: number | string
  groupFlag?: string
  user?: { headImg?: string }
  /** The picture of the code that has the whole order verified. */
  qrCode?: string
  hxFlag?: Flag
  fwFlag?: Flag
  wlFlag?: Flag
  shFlag?: Flag
  celFlag?: Flag
  pjFlag?: Flag
}

/** An order with all that its page shows beside it. */
export interface OrderReply {
  order: OrderInfo
  shopAddr?: string
  servicePhone?: string
  voucherList?: VoucherOffer[]
  indexList?: LinkItem[]
}

/** How the goods were sent, or the codes to exchange for them. */
export interface OrderPost {
  emsName?: string
  emsCode?: string
  /** The codes, joined by ",". */
  remarks?: string
  codeImg?: string
}

declare module '../calls' {
  interface Calls {
    '/order/getOrderList.json': {
      asks: Paging & { orderType?: number; status?: Id; orderNum?: string }
      answers: { orderList?: OrderInfo[] }
    }
    '/order/getOrder.json': { asks: { id?: Id; type?: number }; answers: OrderReply }
    '/order/getOrderByOrderNum.json': { asks: { orderNum: string }; answers: { order: OrderInfo } }
    '/order/getOrderPost.json': {
      asks: { orderNum: string; type?: number }
      answers: { orderPost?: OrderPost }
    }
    '/order/payPointOrder.json': { asks: { id: Id; payType?: string }; answers: PayParams }
    '/order/updateOrderStatus.json': { asks: { id?: Id; status: number } }
    '/order/comfirmOrderPost.json': { asks: { orderNum: string } }
    '/order/delOrder.json': { asks: { id: Id } }
  }
}
