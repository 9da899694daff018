/*
 * Turns order and refund records into what the app reads, with fen given as yuan and dates as
 * text. `orderView` first picks the version of the order that the given side sees, then fills in
 * the common fields, and lets the order's kind add or replace fields last. It also embeds the QR
 * code by which a shop finds the order again.
 */
import type { OrderInfo, OrderReturn } from '../../../../src/backend/records/common/orders'
import { codeAddress } from '../../../codes'
import { moment, type Sent, sum, yuan } from '../../../core'
import { personOf } from '../people/passersBy'
import { kindOf, type Side } from './kind'
import { secondsLeft } from './ledger'
import { type Order, type OrderLine, type Refund, realPrice, totalPrice } from './record'
import { claimed } from './refunds'

/**
 * A date not yet set stays undefined, so unpaid or unposted orders carry no time.
 */
const time = (date?: Date) => date && moment(date)

const allInYuan = (amounts: Record<string, number>) =>
  Object.fromEntries(Object.entries(amounts).map(([name, amount]) => [name, yuan(amount)]))

/** What a shop scans: "hx" has the whole order verified, "fw" the service for one line confirmed. */
export function orderCodeText(order: Order, type: 'hx' | 'fw' = 'hx', id = order.id) {
  // `foodType` defaults to empty text because `JSON.stringify` would drop an undefined key from
  // the code.
  const { shopId, foodType = '' } = order
  return JSON.stringify({ data: { orderType: kindOf(order).orderType, shopId, foodType, id, type } })
}

export const orderCode = (...code: Parameters<typeof orderCodeText>) =>
  codeAddress('qr', orderCodeText(...code))

/**
 * `service` and `isCode` are taken out here and do not reach the app with the line.
 */
export const lineView = ({ service, isCode, ...line }: OrderLine) => ({ ...line, price: yuan(line.price) })

/**
 * Falls back to the order itself for sellers, for kinds without `asBought`, and when that returns
 * nothing.
 */
export const seenBy = (order: Order, side: Side) =>
  (side === 'buyer' && kindOf(order).asBought?.(order)) || order

/** An order as the app reads it: what all kinds have, and over it what its own kind brings. */
export function orderView(own: Order, side: Side): Sent<OrderInfo> {
  const order = seenBy(own, side)
  const { id, orderNum, status, shopId, lines, used, refunds, selfTaking } = order
  const kind = kindOf(order)
  const { shopName, shopImg } = kind.seller(order)
  // The order of the spreads matters: `postPrice: 0` stands unless the fees bring their own, and
  // the kind's view overrides everything above it. The refund sums include requests still waiting:
  // 300 fen agreed and 200 fen asked for count as 500.
  return {
    id,
    orderNum,
    status,
    shopId,
    shopName,
    shopImg,
    selfTaking,
    user: personOf(order.userId),
    ...order.receiver,
    appointmentTime: order.appointmentTime,
    remarks: order.remarks || undefined,
    orderExtList: lines.map(lineView),
    totalStock: sum(lines, ({ stock }) => stock) || undefined,
    totalPrice: yuan(totalPrice(order)),
    postPrice: 0,
    ...allInYuan({ ...order.fees, ...order.discounts }),
    vId: order.voucherIds.join() || undefined,
    totalPoint: used.points,
    balance: yuan(used.balance),
    equityFundsBalance: yuan(used.equity),
    goodsReplenishmentBalance: yuan(used.subsidy),
    realPrice: yuan(realPrice(order)),
    refundPrice: yuan(claimed(refunds, 'cash')),
    refundBalance: yuan(claimed(refunds, 'balance')),
    createTime: moment(order.createTime),
    updateTime: moment(order.updateTime),
    payTime: time(order.payTime),
    postTime: time(order.postTime),
    timeLong: secondsLeft(order),
    assess: order.reviewed ? 1 : 0,
    groupId: order.groupId,
    groupFlag: order.groupFlag,
    qrCode: orderCode(order),
    ...kind.view(order, side),
  }
}

/**
 * Whether the shop has agreed is not part of this view, nor are the subsidy and equity shares of
 * the amounts.
 */
export const refundView = ({ orderNum }: Order, { amounts, pictures, ...refund }: Refund): OrderReturn => ({
  orderNum,
  price: yuan(amounts.cash),
  balance: yuan(amounts.balance),
  jifen: amounts.points,
  reason: refund.reason,
  goodsStatus: refund.goodsStatus,
  summary: refund.summary,
  imgList: pictures?.map(imgUrl => ({ imgUrl })),
  createTime: moment(refund.createTime),
  updateTime: moment(refund.updateTime),
})
