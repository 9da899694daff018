import type { Flag, Id, Paging } from '../basics'
import type { VoucherOffer } from './coupons'
import type { LinkItem } from './links'
import type { Commission } from './meals'
import type { OrderStatus, OrderType } from './orderCodes'
import type { PayParams } from './payments'

export interface OrderLine {
  id: number
  goodsId: number
  skuId?: number
  /** Of a delivery: tells which cases belong to it. */
  goodsCode?: string
  goodsName: string
  goodsImg: string
  price?: number
  point?: number
  /** The chosen variant. */
  skuVal?: string
  /** The quantity that was ordered, not what is in stock. */
  stock: number
  /** "Y" when the line has a service code. */
  serviceFlag?: Flag
  /** The picture of that code. */
  sCode?: string
  selfTaking?: number
  /** 1 where the shop has a service to confirm. */
  downSet?: number
  /** 9 while its refund waits, 10 when it was made. */
  status?: number
  /** The buyer may ask for a refund. */
  reFlag?: Flag
  /** A refund is under way. */
  reingFlag?: Flag
  /** To the buyer: it was refunded. To the shop: a request waits for an answer. */
  retyFlag?: Flag
  /** It has a refund to look at. */
  reckFlag?: Flag
}

/** An order of any kind, with optional fields for what only some kinds have. Flags tell what may be done with it. */
export interface OrderInfo extends Commission {
  id: number
  orderNum: string
  status: number
  shopId?: number
  shopName: string
  shopImg: string
  orderExtList: OrderLine[]
  totalStock?: number
  totalPrice?: number
  totalPoint?: number
  postPrice: number
  servicePrice?: number
  equityFundsBalance: number
  goodsReplenishmentBalance: number
  balance: number
  /** Taken off by the shop's coupons, by coupons across shops, by discounts, and for spending enough. */
  vPrice?: number
  acrossVPrice?: number
  cuponPrice?: number
  fullCupon?: number
  /** The coupons' ids, joined by ",". */
  vId?: string
  realPrice: number
  /** Money and balance that went back, with what is asked for. */
  refundPrice?: number
  refundBalance?: number
  createTime: string
  updateTime?: string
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
  /** Set for orders of a group buy; `groupFlag` tells the group. */
  groupId?: number | string
  groupFlag?: string
  /** 0 for a gift, which cannot be returned. */
  giftOrder?: number
  user?: { headImg?: string; nickName?: string; phone?: string }
  /** Of a delivery: the shop downstream. */
  marketName?: string
  /** 1 once it is reviewed. */
  assess?: number
  /** The picture of the code that has the whole order verified. */
  qrCode?: string
  hxFlag?: Flag
  fwFlag?: Flag
  wlFlag?: Flag
  shFlag?: Flag
  celFlag?: Flag
  pjFlag?: Flag
  /** The shop may post the goods, or send their codes. */
  fhFlag?: Flag
  xfhFlag?: Flag
  /** Of a meal: 2 a bill, 6 at a table, 7 delivered, 8 picked up. */
  foodType?: number
  /** 1 unless it was added to the order `hostOrderId` of a table. */
  hostOrderFlag?: number
  hostOrderId?: number
  diningNum?: number
  /** 1 being prepared, 2 served. */
  mealPreparationFlag?: number
  /** The buyer of a meal may ask for a refund. */
  refundFlag?: Flag
  /** "N" while that request waits. */
  refundStatus?: Flag
}

/** The refund of one line of goods, or of a whole meal. */
export interface OrderReturn {
  orderNum: string
  price: number
  balance: number
  /** Points. */
  jifen: number
  reason?: string
  goodsStatus?: string
  summary?: string
  imgList?: { imgUrl: string }[]
  createTime: string
  updateTime: string
}

interface OrderFilter extends Paging {
  orderType?: OrderType
  /** One status, or "exc" for those that are closed. */
  status?: Id
  assess?: Id
  orderNum?: string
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

declare module '../../calls' {
  interface Calls {
    '/order/getOrderList.json': { asks: OrderFilter; answers: { orderList?: OrderInfo[] } }
    '/order/getFoodOrderList.json': {
      asks: OrderFilter & { shopId?: Id; marketId?: Id; channel?: string; flag?: number }
      answers: { orderList?: OrderInfo[] }
    }
    '/order/getOrder.json': { asks: { id?: Id; type?: number; marketId?: Id }; answers: OrderReply }
    '/order/getShopOrder.json': { asks: { id?: Id; type?: number }; answers: { order: OrderInfo } }
    '/order/getOrderByOrderNum.json': {
      asks: { orderNum: string }
      answers: { order: Pick<OrderInfo, 'id' | 'orderNum'> & Partial<OrderInfo> }
    }
    '/order/getOrderPost.json': {
      asks: { orderNum: string; type?: number }
      answers: { orderPost?: OrderPost }
    }
    /** `type` 1 is a shipment by post, 2 one of codes. `extids` names the lines, where several go by post. */
    '/order/addOrderPost.json': { asks: OrderPost & { orderId: Id; extids: string; type: number } }
    '/order/updateOrderPost.json': { asks: OrderPost & { orderNum: string; type: number } }
    '/order/hxPointOrderByOrderNum.json': { asks: { orderNum: string } }
    '/order/payPointOrder.json': {
      asks: {
        id: Id
        payType?: string
        vId?: string
        balance?: number | string
        giftOrder?: 0
        winningOrder?: 1
      }
      answers: PayParams
    }
    '/order/updateOrderStatus.json': { asks: { id?: Id; status: OrderStatus } }
    '/order/comfirmOrderPost.json': { asks: { orderNum: string } }
    '/order/delOrder.json': { asks: { id: Id } }
  }
}
