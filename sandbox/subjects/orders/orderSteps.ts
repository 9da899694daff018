/*
 * Carries a purchase order from one status to the next: the handlers serve the buyer, who pays,
 * cancels, confirms receipt or deletes, and the controls play the chain, which quotes and ships.
 * Buyers reach only their own orders through ownOrder(), while the controls search all purchases
 * with waiting(). Each step checks the present status first and then changes the order object
 * itself.
 */
import { type Call, type Controls, type Handlers, now, number, refuse, text } from '../../core'
import { potNames } from '../chain/pricing'
import { purseOf } from '../outlet/purse'
import { paymentSheet } from '../world/payments'
import { type Order, realPrice, ship, status } from './orderRecord'
import { cancel, orders, ownOrder } from './orders'
import { mayDelete } from './purchases'

const { unpaid, paid, shipped, done, cancelled, toDiscuss, toQuote } = status

/**
 * The sheet receives this check as well as pay(), which repeats it, since the status or the pots
 * may have changed after the sheet was opened.
 */
function checkPayable(order: Order) {
  if (order.status !== unpaid) refuse(order.status === cancelled ? '订单已取消，请重新下单' : '订单已支付')
  const purse = purseOf(order.userId)
  if (potNames.some(pot => order.used[pot] > purse[pot])) refuse('账户余额不足')
}

/** Takes what the order wants from the pots, the rest having been paid on the sheet. */
function pay(order: Order) {
  checkPayable(order)
  Object.assign(order, { status: paid, payTime: now() })
}

export const handlers: Handlers = {
  '/order/payPointOrder.json'(call) {
    const order = ownOrder(call, 'id')
    // While money is still due, the order stays unpaid until the sheet runs pay().
    if (order.status === unpaid && realPrice(order))
      return {
        payFlag: 0,
        pay: paymentSheet(
          () => pay(order),
          () => checkPayable(order),
        ),
      }
    // Orders that are no longer unpaid also come here, and checkPayable() refuses them with the
    // fitting message.
    pay(order)
    return { payFlag: 1 }
  },
  '/order/updateOrderStatus.json'(call) {
    const order = ownOrder(call, 'id')
    if (number(call.params.status) !== cancelled) refuse('不支持的操作')
    // Cancelling a cancelled order again is silently accepted, but cancel() runs only from unpaid,
    // so the stock is returned once.
    if (order.status === unpaid) cancel(order)
    else if (order.status !== cancelled) refuse('订单已支付，不能取消')
  },
  '/order/comfirmOrderPost.json'(call) {
    const order = ownOrder(call, 'orderNum')
    if (order.status !== shipped) refuse('订单还未发货或已确认收货')
    order.status = done
  },
  '/order/delOrder.json'(call) {
    const order = ownOrder(call, 'id')
    if (!mayDelete(order)) refuse('进行中的订单不能删除')
    // Only a mark: the buyer no longer finds the order, but tradeOf() still counts it.
    order.deleted = true
  },
}

/** The purchase order with the id that is given, else the newest, of those that wait for this step. */
function waiting({ params: { id } }: Call, isWaiting: (order: Order) => boolean) {
  const open = orders().filter(order => order.kind === 'purchase' && isWaiting(order))
  // orders() has the newest first, so without an id the first match is the newest.
  return open.find(order => !id || order.id === number(id)) ?? refuse('没有待处理的订单')
}

export const controls: Controls = {
  quoteOrder: {
    about: '总部与门店沟通品牌酒订单，再按一次即报价；不填 id 取最新一单',
    run(call) {
      const order = waiting(call, ({ status }) => status === toDiscuss || status === toQuote)
      // The first press turns toDiscuss into toQuote, the second toQuote into paid.
      order.status = order.status === toDiscuss ? toQuote : paid
    },
  },
  shipOrder: {
    about: '总仓发货；不填 id 取最新一单',
    example: { emsName: '云程速运', emsCode: 'YC88000001' },
    run(call) {
      // Orders with selfTaking 2 are passed over, as they are not posted.
      const order = waiting(call, ({ status, selfTaking }) => status === paid && selfTaking === 1)
      const { emsName, emsCode } = call.params
      order.status = shipped
      // Blank text becomes undefined so that the defaults of ship() apply: order 3 then gets
      // YC88000111.
      ship(order, now(), text(emsName) || undefined, text(emsCode) || undefined)
    },
  },
}
