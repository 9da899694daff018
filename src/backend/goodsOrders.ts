/** Goods orders, their delivery, returns and verification. */
import { get } from './apiCalls'
import type { LinkItem, VoucherOffer } from './records'

type Flag = 'Y' | 'N'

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
}

/** An order of goods. The server decides by flags what may be done with it. */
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
  remarks?: string | null
  addrUser?: string
  addrPhone?: string
  addr?: string
  /** Seconds left to pay. */
  timeLong?: number
  /** Set for orders of a group buy; `groupFlag` tells the team. */
  groupId?: number | string
  groupFlag?: string
  user?: { headImg?: string }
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

export const userInfo = get('/user/getUserInfo.json')
export const getOrderReturnPrice = get('/order/getOrderReturnPrice.json')
export const comfirmOrderPost = get('/order/comfirmOrderPost.json')
export const hxOrderExt = get('/order/hxOrderExt.json')
export const hxPointOrderByOrderNum = get('/order/hxPointOrderByOrderNum.json')
export const userOrderInfo = get<{ orderList?: OrderInfo[] | null }>('/order/getOrderList.json')
export const orderInfo = get<OrderReply>('/order/getOrder.json')
export const workOrderInfo = get('/order/getShopOrder.json')
export const updateOrderStatus = get('/order/updateOrderStatus.json')
export const getOrderPost = get<{ orderPost?: OrderPost | null }>('/order/getOrderPost.json')
export const saveOrderReturn = get('/order/saveOrderReturn.json')
export const delOrder = get('/order/delOrder.json')
export const help = get('/help/getHelpList.json')
export const myCollection = get('/store/getStoreList.json')
