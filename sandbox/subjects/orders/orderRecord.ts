import { day, newId, sum } from '../../core'
import { findSku, offer } from '../chain/catalogue'
import { type Money, settle } from '../chain/pricing'

export interface OrderLine {
  id: number
  skuId: number
  goodsId: number
  goodsName: string
  goodsImg: string
  skuVal: string
  price: number
  stock: number
  classifyFlag: string
}

/** Amounts are in fen; the totals follow from the lines, the postage and what the pots gave. */
export interface Order {
  id: number
  orderNum: string
  /** Bought from the chain, delivered to a shop downstream, or sold to a consumer. */
  kind: keyof typeof kinds
  channel: 'xcx' | 'app' | 'sy'
  status: number
  userId: number
  shopId: number
  lines: OrderLine[]
  postPrice: number
  used: Money
  createTime: Date
  payTime?: Date
  postTime?: Date
  refundTime?: Date
  selfTaking: 1 | 2
  appointmentTime?: string
  remarks?: string
  receiver?: { addrUser: string; addrPhone: string; addr: string }
  ems?: { emsName: string; emsCode: string }
  /** To be exchanged for goods. */
  codes?: string[]
  groupFlag?: string
  deleted?: boolean
}

export const status = {
  unpaid: 0,
  paid: 1,
  shipped: 2,
  signed: 3,
  done: 4,
  verified: 5,
  cancelled: 6,
  exchanging: 7,
  exchanged: 8,
  refunding: 9,
  refunded: 10,
  toDiscuss: 12,
  toQuote: 13,
  transferring: 14,
}

/** Each kind with the letters that its order numbers begin with. */
const kinds = { purchase: 'JH', delivery: 'PS', sale: 'XS' }

/** So many units at today's price, with what comes on top of it. */
export function orderLine(skuId: unknown, stock: number, id = newId()): OrderLine {
  const { goods, sku } = findSku(skuId)
  const { price, promotionPrice } = offer(goods, sku)
  return {
    id,
    skuId: sku.id,
    skuVal: sku.attrVal,
    price: price + promotionPrice,
    stock,
    goodsId: goods.id,
    goodsName: goods.name,
    goodsImg: goods.headImgUrl,
    classifyFlag: goods.classifyFlag,
  }
}

export type Plan = Partial<Order> &
  Pick<Order, 'id' | 'kind' | 'status' | 'userId' | 'shopId' | 'createTime' | 'lines'>

export function newOrder(plan: Plan, purse: Money): Order {
  const { id, kind, createTime, lines } = plan
  const { postPrice, used } = settle(lines, purse)
  const date = day(createTime).replaceAll('-', '')
  return {
    orderNum: `${kinds[kind]}${date}${String(id).padStart(6, '0')}`,
    channel: 'app',
    selfTaking: 1,
    postPrice,
    used,
    payTime: isUnpaid(plan) ? undefined : createTime,
    ...plan,
  }
}

export const isUnpaid = (order: Pick<Order, 'status'>) =>
  order.status === status.unpaid || order.status === status.cancelled

export function ship(
  order: Order,
  postTime: Date,
  emsName = '云程速运',
  emsCode = `YC${88_000_000 + order.id * 37}`,
) {
  Object.assign(order, { postTime, ems: { emsName, emsCode } })
}

export const totalPrice = ({ lines }: Order) => sum(lines, ({ price, stock }) => price * stock)

export const realPrice = (order: Order) =>
  totalPrice(order) + order.postPrice - order.used.subsidy - order.used.equity - order.used.balance
