import { orderStatus, orderTypes } from '../../../../src/backend/records/common/orderCodes'
import { assign } from '../../../../src/utils/assign'
import { now, refuse, sum } from '../../../core'
import { changeStock, kindOf } from './kind'
import { costOf, isClosed, isUnpaid, type Order, type Refund, realPrice, totalPrice } from './record'

type Amounts = Refund['amounts']

/** Goods come back line by line, anything else as the whole order. */
export const isRefundedByLine = (order: Order) => kindOf(order).orderType === orderTypes.goods

/** Of one line, or without `lineId` of the whole order. */
export const refundOf = (order: Order, lineId?: number) => order.refunds.find(one => one.lineId === lineId)

/** What has gone back, with what is asked for. */
export const claimed = (refunds: Refund[], what: keyof Amounts) => sum(refunds, one => one.amounts[what])

const paidFor = (order: Order): Amounts => ({ ...order.used, cash: realPrice(order) })

/** A line's share of all that was paid, by its price. The shares add up to the fen. */
export function refundable(order: Order, lineId?: number): Amounts {
  const paid = paidFor(order)
  if (lineId === undefined) return paid
  const place = order.lines.findIndex(({ id }) => id === lineId)
  const line = order.lines[place] ?? refuse('订单中没有该商品')
  const total = totalPrice(order)
  const upTo = (lines: number) =>
    total ? costOf(order.lines.slice(0, lines)) / total : lines / order.lines.length
  const share = (amount: number) => Math.round(amount * upTo(place + 1)) - Math.round(amount * upTo(place))
  return {
    cash: share(paid.cash),
    subsidy: share(paid.subsidy),
    equity: share(paid.equity),
    balance: share(paid.balance),
    points: line.point * line.stock,
  }
}

export const mayRefund = (order: Order, lineId?: number) =>
  !isUnpaid(order) && !isClosed(order) && !refundOf(order) && !refundOf(order, lineId)

export function checkRefundable(order: Order, lineId?: number) {
  if (!mayRefund(order, lineId)) refuse(refundOf(order, lineId) ? '已申请过退款' : '该订单不能申请退款')
}

/** The order's status follows its refunds. */
function follow(order: Order) {
  order.updateTime = now()
  if (order.refunds.some(({ agreed }) => !agreed)) {
    order.statusBefore ??= order.status
    order.status = orderStatus.refunding
    return
  }
  const isAllBack =
    refundOf(order) || (order.lines.length && order.lines.every(({ id }) => refundOf(order, id)))
  order.status = isAllBack ? orderStatus.refunded : (order.statusBefore ?? order.status)
  order.statusBefore = undefined
}

export function askRefund(
  order: Order,
  lineId?: number,
  grounds: Pick<Refund, 'reason' | 'goodsStatus' | 'summary' | 'pictures'> = {},
) {
  checkRefundable(order, lineId)
  const amounts = refundable(order, lineId)
  order.refunds.push({ ...grounds, lineId, amounts, agreed: false, createTime: now(), updateTime: now() })
  follow(order)
}

function waiting(order: Order, lineId?: number) {
  const refund = refundOf(order, lineId)
  return refund && !refund.agreed ? refund : refuse('退款申请已处理或已撤销')
}

/** The buyer takes the request back, or the shop turns it down; it may be made again. */
export function dropRefund(order: Order, lineId?: number) {
  order.refunds.splice(order.refunds.indexOf(waiting(order, lineId)), 1)
  follow(order)
}

const tooMuch = { cash: '退款金额大于实付金额', balance: '退款余额大于实付余额' }

/** Gives back what was asked for, or the amounts that the shop names. Goods that never left are on sale again. */
export function agreeRefund(order: Order, lineId?: number, named: { cash?: number; balance?: number } = {}) {
  const refund = waiting(order, lineId)
  const others = order.refunds.filter(one => one !== refund)
  const amounts = { ...refund.amounts }
  if (named.cash === 0 && !named.balance && (amounts.cash || amounts.balance)) refuse('请输入退款金额')
  for (const what of ['cash', 'balance'] as const) {
    const left = paidFor(order)[what] - claimed(others, what)
    amounts[what] = named[what] ?? Math.min(amounts[what], left)
    if (amounts[what] < 0) refuse('请输入正确的退款金额')
    if (amounts[what] > left) refuse(tooMuch[what])
  }
  assign(refund, { amounts, agreed: true, updateTime: now() })
  const lines = order.lines.filter(({ id }) => lineId === undefined || id === lineId)
  if (order.statusBefore === orderStatus.paid) changeStock(order, lines, 1)
  follow(order)
}
