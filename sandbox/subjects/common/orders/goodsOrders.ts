/** What all orders of goods share, be it the chain that sells, an outlet or a mall's supplier. */
import { orderStatus, orderTypes } from '../../../../src/backend/records/common/orderCodes'
import { assign } from '../../../../src/utils/assign'
import { flag, now, number, refuse, text } from '../../../core'
import { isAt, may, type Params, type Side, type Step } from './kind'
import { commonSteps } from './ledger'
import { usualCourier } from './making'
import { isClosed, isUnpaid, type Order, type OrderLine } from './record'
import { mayRefund, refundOf } from './refunds'
import { lineView, orderCode } from './view'

const { paid, shipped, done, verified, cancelled, refunding, refunded } = orderStatus

/**
 * `selfTaking` tells how a paid order leaves: 0 by codes, 1 by post, 2 by pick-up at the shop.
 */
const waitsFor = (selfTaking: number) => (order: Order) =>
  order.status === paid && order.selfTaking === selfTaking

/**
 * A refund that is merely asked for already closes the line's service.
 */
const isServable = (order: Order, line: OrderLine) =>
  line.service === 'open' && !isUnpaid(order) && !isClosed(order) && !refundOf(order, line.id)

/** Codes that were bought together with other goods are sent apart from them, before or after. */
const owesCodes = (order: Order) =>
  !order.codes &&
  isAt(paid, shipped, done, verified)(order) &&
  order.lines.some(({ id, isCode }) => isCode && !refundOf(order, id))

/** An order leaves in one parcel: who names its lines must name all that are posted, and no others. */
function checkLines({ lines }: Order, extids: string) {
  if (!extids) return
  const named = extids.split(',').map(number)
  if (named.some(id => !lines.some(line => line.id === id))) refuse('订单中没有该商品')
  if (lines.some(({ id, isCode }) => !isCode && !named.includes(id))) refuse('订单中的商品须一并发货')
}

/**
 * Each field falls back by itself to the usual courier; order 2001 gets YC88074037, from 88000000
 * + 2001 * 37.
 */
function notePost(order: Order, { emsName, emsCode }: Params) {
  const usual = usualCourier(order)
  order.ems = { emsName: text(emsName ?? usual.emsName), emsCode: text(emsCode ?? usual.emsCode) }
}

/**
 * `A1,B2` becomes two codes, and order 2001 without remarks gets `DH2001`. Once `codes` is set,
 * the order owes none and `amendCodes` opens.
 */
function noteCodes(order: Order, { remarks = `DH${order.id}`, codeImg }: Params) {
  order.codes = text(remarks).split(',')
  order.codeImg = text(codeImg)
}

const steps: Record<string, Step> = {
  ...commonSteps,
  ship: {
    when: waitsFor(1),
    otherwise: '订单不是待发货状态',
    // The lines are checked before anything is written, so a refusal leaves the order as it was.
    run(order, params) {
      checkLines(order, text(params.extids))
      notePost(order, params)
      assign(order, { status: shipped, postTime: now() })
    },
  },
  sendCodes: {
    when: order => waitsFor(0)(order) || owesCodes(order),
    otherwise: '订单不是待发货状态',
    run(order, params) {
      noteCodes(order, params)
      // An order that is also posted keeps its status, or it could no longer be shipped or
      // received.
      if (!order.selfTaking) assign(order, { status: done, postTime: now() })
    },
  },
  amendPost: { when: ({ ems }) => Boolean(ems), otherwise: '订单还未发货', run: notePost },
  amendCodes: { when: ({ codes }) => Boolean(codes), otherwise: '订单还未发货', run: noteCodes },
  receive: {
    when: isAt(shipped),
    otherwise: '订单还未发货或已确认收货',
    run(order) {
      order.status = done
    },
  },
  verify: {
    when: waitsFor(2),
    otherwise: '订单已核销或不能核销',
    run(order) {
      order.status = verified
    },
  },
  /** At the counter, all that a verified order still owes is confirmed at once. */
  complete: {
    when: order => order.status === verified && order.lines.some(line => isServable(order, line)),
    otherwise: '订单没有待确认的服务',
    run(order) {
      for (const line of order.lines) if (isServable(order, line)) line.service = 'given'
      order.status = done
    },
  },
  serve: {
    when: order => order.lines.some(line => isServable(order, line)),
    otherwise: '服务码已使用或已失效',
    // `when` only proves that some line is open. A named line that isn't is refused here in the
    // same words, and without `lineId` the first open one is served. `this` works because `take`
    // calls `run` on the step itself.
    run(order, { lineId }) {
      const open = order.lines.filter(line => isServable(order, line))
      const line = open.find(({ id }) => !lineId || id === number(lineId)) ?? refuse(this.otherwise)
      line.service = 'given'
    },
  },
}

/** `retyFlag` tells the buyer that the money is back, and the shop that a request waits. */
function goodsLineView(order: Order, line: OrderLine, side: Side) {
  // While one line's refund makes the whole order `refunding`, the other lines show
  // `statusBefore`, so a paid order with one request reads refunding on that line and paid on the
  // rest.
  const refund = refundOf(order, line.id)
  const waits = refund && !refund.agreed
  const hasCode = isServable(order, line)
  return {
    ...lineView(line),
    selfTaking: line.isCode ? 0 : order.selfTaking,
    status: refund ? (waits ? refunding : refunded) : (order.statusBefore ?? order.status),
    serviceFlag: flag(hasCode),
    downSet: hasCode ? 1 : 0,
    sCode: hasCode ? orderCode(order, 'fw', line.id) : null,
    reFlag: flag(mayRefund(order, line.id)),
    reingFlag: flag(waits),
    retyFlag: flag(side === 'seller' ? waits : refund?.agreed),
    reckFlag: flag(refund),
  }
}

/**
 * The flags taken from `may` ask the same conditions that `take` enforces, so they can't promise a
 * step that would be refused for the order's state.
 */
const view = (order: Order, side: Side) => ({
  orderExtList: order.lines.map(line => goodsLineView(order, line, side)),
  wlFlag: flag(order.ems),
  fwFlag: flag(order.codes),
  fhFlag: flag(may(order, 'ship')),
  xfhFlag: flag(may(order, 'sendCodes')),
  hxFlag: flag(may(order, 'verify')),
  shFlag: flag(may(order, 'receive')),
  celFlag: flag(may(order, 'delete')),
  pjFlag: flag(may(order, 'review')),
})

/**
 * Asking for `done` lists verified orders too, and asking for `cancelled` lists refunded ones.
 */
const tabs = { [done]: [done, verified], [cancelled]: [cancelled, refunded] }

export const goodsOrders = { orderType: orderTypes.goods, tabs, steps, view }
