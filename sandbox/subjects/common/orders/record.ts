import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { sum } from '../../../core'

/** So many units of one variant, as they were priced when ordered. */
export interface Item {
  goodsId: number
  skuId: number
  goodsName: string
  goodsImg: string
  skuVal: string
  price: number
  point: number
  stock: number
  /** The shop owes a service for it, against a code. */
  service?: 'open' | 'given'
  /** Sent as a code, whatever way the rest of its order takes. */
  isCode?: boolean
}

export interface OrderLine extends Item {
  id: number
}

/** What the buyer's wallet gave: fen, but for the points. */
export type Used = Record<'subsidy' | 'equity' | 'balance' | 'points', number>

export const nothingUsed: Used = { subsidy: 0, equity: 0, balance: 0, points: 0 }

export interface Refund {
  /** Absent when it is for the whole order. */
  lineId?: number
  agreed: boolean
  amounts: Used & { cash: number }
  reason?: string
  goodsStatus?: string
  summary?: string
  pictures?: string[]
  createTime: Date
  updateTime: Date
}

/** Fees and discounts go by the names under which the app reads them. */
type Fee = 'postPrice' | 'servicePrice' | 'coverCharge' | 'balingCharges' | 'distributionFee'
type Discount = 'vPrice' | 'acrossVPrice' | 'cuponPrice' | 'fullCupon' | 'pointPrice'

/** Amounts are in fen. A kind adds fields of its own with `declare module`. */
export interface Order {
  id: number
  orderNum: string
  kind: string
  status: number
  userId: number
  /** Others who may see and pay it: the guests at one table. */
  party?: number[]
  shopId: number
  channel: 'xcx' | 'app' | 'sy'
  lines: OrderLine[]
  /** The sum of an order that has no lines. */
  amount?: number
  fees: Partial<Record<Fee, number>>
  discounts: Partial<Record<Discount, number>>
  /** Held from the moment of ordering, like the vouchers; the rest is paid on the sheet. */
  used: Used
  /** Set where `used.balance` comes from the buyer's balance at this cinema, not from the platform's. */
  cinemaId?: number
  voucherIds: number[]
  /** The code of the mall's own voucher, in place of those. */
  mallVoucher?: string
  refunds: Refund[]
  /** Where it goes back to when no refund waits any more. */
  statusBefore?: number
  createTime: Date
  updateTime: Date
  payTime?: Date
  postTime?: Date
  /** 1 by post, 2 picked up, 0 neither. */
  selfTaking: number
  appointmentTime?: string
  remarks?: string
  receiver?: { addrUser: string; addrPhone: string; addr: string }
  ems?: { emsName: string; emsCode: string }
  /** To be exchanged for goods. */
  codes?: string[]
  codeImg?: string
  groupId?: number
  groupFlag?: string
  /** The member of staff who saw to it. */
  servedBy?: number
  reviewed?: boolean
  /** Gone from the buyer's lists; the shop keeps it. */
  deleted?: boolean
}

export const isUnpaid = (order: Pick<Order, 'status'>) =>
  order.status === orderStatus.unpaid || order.status === orderStatus.cancelled

export const isClosed = (order: Order) =>
  order.status === orderStatus.cancelled || order.status === orderStatus.refunded

export const costOf = (items: Item[]) => sum(items, ({ price, stock }) => price * stock)

export const totalPrice = (order: Order) => order.amount ?? costOf(order.lines)

const total = (amounts: Record<string, number>) => sum(Object.values(amounts), amount => amount)

/** What the order comes to, however it is paid. */
export const payable = (order: Order) => totalPrice(order) + total(order.fees) - total(order.discounts)

/** What is left for the payment sheet. */
export const realPrice = (order: Order) =>
  payable(order) - order.used.subsidy - order.used.equity - order.used.balance
