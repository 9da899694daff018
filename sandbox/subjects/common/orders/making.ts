import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { day, newId, now, number, refuse } from '../../../core'
import { type Draft, kindOf, type Params } from './kind'
import { isUnpaid, nothingUsed, type Order } from './record'
import { isRefundedByLine, refundable } from './refunds'

const { unpaid, paid, shipped, signed, done, exchanging, exchanged, refunding, refunded } = orderStatus

export const hoursAfter = (date: Date, hours: number) => new Date(date.getTime() + hours * 3600_000)

export const usualCourier = ({ id }: Order) => ({ emsName: '云程速运', emsCode: `YC${88_000_000 + id * 37}` })

/** An order that waits to be paid, unless the draft says how far it has come. It is in no book yet. */
export function newOrder(kind: string, userId: number, draft: Draft): Order {
  const { id = newId(), createTime = now() } = draft
  const order: Order = {
    id,
    kind,
    userId,
    createTime,
    updateTime: createTime,
    status: unpaid,
    selfTaking: 0,
    fees: {},
    discounts: {},
    used: nothingUsed,
    voucherIds: [],
    refunds: [],
    orderNum: kindOf({ kind }).letters + day(createTime).replaceAll('-', '') + String(id).padStart(6, '0'),
    channel: 'app',
    ...draft,
    lines: draft.lines.map((item, place) => ({ ...item, id: (100_000 + id) * 100 + place })),
  }
  if (!isUnpaid(order)) addPast(order)
  return order
}

const sent: number[] = [shipped, signed, done, exchanging, exchanged, refunding]

/** The payment, shipment and refund that lie behind an order which has come so far. */
function addPast(order: Order) {
  const later = (hours: number) => {
    order.updateTime = new Date(Math.min(now().getTime(), hoursAfter(order.createTime, hours).getTime()))
    return order.updateTime
  }
  order.payTime = order.createTime
  if (order.selfTaking === 1 && sent.includes(order.status)) {
    order.postTime = later(5)
    order.ems ??= usualCourier(order)
  }
  const agreed = order.status === refunded
  if (!agreed && order.status !== refunding) return
  if (!agreed) order.statusBefore ??= order.ems ? shipped : paid
  const isByLine = isRefundedByLine(order)
  const lineIds = isByLine ? order.lines.slice(0, agreed ? undefined : 1).map(({ id }) => id) : [undefined]
  const times = { createTime: later(6), updateTime: later(agreed ? 7 : 6) }
  order.refunds = lineIds.map(lineId => ({
    lineId,
    agreed,
    amounts: refundable(order, lineId),
    ...times,
    reason: '其他',
    summary: '下错单了',
    goodsStatus: isByLine ? '未收到货' : undefined,
  }))
}

/** A list of records, sent as such or as JSON text. */
export function recordsIn(value: unknown): Params[] {
  const list = typeof value === 'string' ? JSON.parse(value) : value
  return Array.isArray(list) ? list : []
}

/** What is wanted of one goods; without `skuId`, its first variant. */
export interface Wish {
  goodsId: number
  skuId?: number
  stock: number
}

/** The `lines` that a control was given, else one unit of the usual goods. */
export function wishesIn(params: Params, usual: number | undefined): Wish[] {
  const wishes = recordsIn(params.lines).map(({ goodsId, skuId, stock }) => ({
    goodsId: number(goodsId),
    skuId: number(skuId),
    stock: number(stock) || 1,
  }))
  return wishes.length ? wishes : [{ goodsId: usual ?? refuse('该店铺没有商品'), stock: 1 }]
}
