/*
 * Pays for what a vending machine has rung up. The scanned number either creates an order or takes
 * up the one already known, and the checks run before any payment is made.
 */
import { fen, type Handlers, refuse, text } from '../../../core'
import { findOrder } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { termsFor } from '../../common/orders/means'
import { checkUnpaid, payOnTerms, placeAndPay } from '../../common/orders/paying'
import { signedIn } from '../../common/people/accounts'
import { flat } from '../../common/world/payments'
import { vendingShopId } from './orderKind'

export const handlers: Handlers = {
  /** One number is one order: a further scan takes up the unpaid order, and pays no other. */
  '/order/payAndCreateMachineOrder.json'(call) {
    const { id: userId } = signedIn(call)
    const orderNum = text(call.params.orderNum).trim()
    const amount = fen(call.params.totalPrice)
    // Without a number, further scans couldn't find the order again.
    if (!orderNum || amount <= 0) refuse('售货机订单不正确，请重新扫码')
    const known = findOrder({ orderNum })
    const order = known ?? newOrder('vending', userId, { orderNum, amount, shopId: vendingShopId, lines: [] })
    // Comes before the check of the user, so an order already paid is reported as such to
    // everyone.
    checkUnpaid(order)
    if (order.userId !== userId) refuse('该订单正由其他用户支付')
    // The amount comes from the caller on each scan, so it must equal the one that the order was
    // made with.
    if (order.amount !== amount) refuse('订单金额不一致，请重新扫码')
    const terms = termsFor(order, call.params, { place: 'vending' })
    // A known order is in the ledger already and is only paid; a new one has to be placed as well.
    return flat(known ? payOnTerms(order, terms) : placeAndPay(order, terms))
  },
}
