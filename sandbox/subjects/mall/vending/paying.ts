import { fen, type Handlers, number, refuse, text } from '../../../core'
import { usableVoucher, worth } from '../../common/coupons/vouchers'
import type { Params } from '../../common/orders/kind'
import { findOrder } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { checkMeans, checkUnpaid, payOnTerms, place } from '../../common/orders/paying'
import { nothingUsed, type Order, totalPrice } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { idsIn } from '../cart/cart'
import { balanceFor, pointSettings } from '../checkout/means'
import { vendingShopId } from './orderKind'

/** What coupons, points and balance take off an order, in this order. */
function meansFor(order: Order, { vId, totalPoint, balance }: Params) {
  const amount = totalPrice(order)
  const voucherIds = idsIn(vId)
  const chosen = voucherIds.map(id => usableVoucher(order.userId, id, order))
  const vPrice = worth(chosen, amount, { scope: 'vending' })
  const points = number(totalPoint)
  if (!Number.isInteger(points) || points > pointSettings.maxPoint) refuse('使用的积分数量不正确')
  const pointPrice = Math.min(amount - vPrice, Math.floor(fen(points) / pointSettings.point_price))
  return {
    voucherIds,
    discounts: { vPrice, pointPrice },
    used: { ...nothingUsed, points, balance: balanceFor(amount - vPrice - pointPrice, balance) },
  }
}

export const handlers: Handlers = {
  /** One number is one order: a further scan takes up the unpaid order, and pays no other. */
  '/order/payAndCreateMachineOrder.json'(call) {
    const { id: userId } = signedIn(call)
    const orderNum = text(call.params.orderNum).trim()
    const amount = fen(call.params.totalPrice)
    if (!orderNum || amount <= 0) refuse('售货机订单不正确，请重新扫码')
    const known = findOrder({ orderNum })
    const order = known ?? newOrder('vending', userId, { orderNum, amount, shopId: vendingShopId, lines: [] })
    checkUnpaid(order)
    if (order.userId !== userId) refuse('该订单正由其他用户支付')
    if (order.amount !== amount) refuse('订单金额不一致，请重新扫码')
    const means = meansFor(order, call.params)
    if (!known) {
      // A refusal leaves no order behind.
      checkMeans([{ ...order, ...means }])
      place(order)
    }
    const { payFlag, pay } = payOnTerms(order, means)
    if (!pay) return { payFlag }
    const { appId, packageVal, ...signed } = pay
    return { payFlag, ...signed, package: packageVal }
  },
}
