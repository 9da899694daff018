/** The shop's answer to a request for a refund. */
import { orderTypes } from '../../../../src/backend/records/common/orderCodes'
import {
  type Call,
  type Controls,
  fen,
  type Handlers,
  later,
  number,
  part,
  refuse,
  text,
} from '../../../core'
import { soldOrder } from '../../common/orders/access'
import { kindOf } from '../../common/orders/kind'
import { agreeRefund, dropRefund } from '../../common/orders/refunds'
import { refunded } from '../../common/orders/returns'

/** The order's kind decides: goods go back line by line, everything else as a whole. */
function requestIn(call: Call) {
  const { id, orderNum } = call.params
  // An id stands for the whole order; without one, the key and perhaps a line are worked out from
  // the other parameters, and an undefined lineId again means the whole order.
  const { key, lineId } = id ? { key: { id }, lineId: undefined } : refunded(call.params)
  const order = soldOrder(call, key)
  const goesByLine = kindOf(order).orderType === orderTypes.goods
  // Both sides must agree: order 2005 holds goods, so asking for it by id alone, without a line,
  // is refused.
  if (goesByLine !== (lineId !== undefined)) refuse('订单类型不正确')
  if (orderNum && orderNum !== order.orderNum) refuse('订单中没有该商品')
  return { order, lineId }
}

/**
 * Turns yuan into fen and keeps an amount that was not given apart from 0. "10" and "10.5" pass;
 * "", "-1" and "1.234" are refused.
 */
function named(amount: unknown) {
  if (amount === undefined) return undefined
  return /^\d+(\.\d\d?)?$/.test(text(amount)) ? fen(amount) : refuse('请输入正确的退款金额')
}

/** An order's status may follow only when the money has gone back. */
const payback = part(() => ({ ms: 0 }))

export const handlers: Handlers = {
  '/order/comfirmOrderReturn.json'(call) {
    const { order, lineId } = requestIn(call)
    const { status: before } = order
    // Runs before any delay, so a refusal still reaches the caller.
    agreeRefund(order, lineId, { cash: named(call.params.price), balance: named(call.params.balance) })
    const { status: after } = order
    if (!payback().ms) return
    // With a delay of 8000 the order shows its old status for eight seconds and then the new one;
    // only the status is held back.
    order.status = before
    later(payback().ms, () => {
      order.status = after
    })
  },
  '/order/refuseOrderReturn.json'(call) {
    const { order, lineId } = requestIn(call)
    dropRefund(order, lineId)
  },
}

export const panelTitle = '商户的退款'

export const controls: Controls = {
  refundTime: {
    label: '设定退款到账时间',
    about: '此后商家同意的退款要过多少毫秒才到账，订单状态随之更新',
    example: { ms: 8000 },
    run({ params }) {
      payback().ms = number(params.ms)
    },
  },
}
