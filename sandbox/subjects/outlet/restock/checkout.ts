/*
 * Prices a restocking order and turns chosen cart lines into one. Both steps limit the user's
 * purse to the pots opened in the request and hand it on with the wine lines, in fen. An order
 * must be covered by those pots in full, since creating it refuses any remainder instead of asking
 * for another payment.
 */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { type Call, type Handlers, number, refuse, text, yuan } from '../../../core'
import { newOrder, recordsIn } from '../../common/orders/making'
import { place } from '../../common/orders/paying'
import { realPrice } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { chosenReceiver } from '../../common/people/addresses'
import { purseOf } from '../../common/people/wallet'
import { cartOf, checkSale, quantityIn, removeLines } from './cart'
import { chain, findSku } from './catalogue'
import { purchaseDraft } from './orderKind'
import { eachPot, potNames, pots, settle } from './pricing'
import { giftQuota } from './trade'
import { wineLine } from './wineLines'
import { classes } from './wines'

/** What the order may take: a flag of 2 opens a pot. */
function purseFor(call: Call) {
  // A closed pot counts as empty rather than absent, so pricing gets an amount for each pot.
  const purse = purseOf(signedIn(call).id)
  return eachPot(pot => (number(call.params[pots[pot].flag]) === 2 ? purse[pot] : 0))
}

export const handlers: Handlers = {
  '/order/calculatePrice.json'(call) {
    const lines = recordsIn(call.params.skuList).map(({ id, stock }) => wineLine(id, quantityIn(stock)))
    // Here realPrice is the sum from settle, in fen, and hides the imported function of that name,
    // which the handler below uses.
    const { totalPrice, postPrice, realPrice, used } = settle(lines, purseFor(call))
    const hasChoice = lines.some(({ skuId }) => findSku(skuId).goods.policy)
    return {
      totalPrice: yuan(totalPrice),
      totalPostPrice: yuan(postPrice),
      realPrice: yuan(realPrice),
      ...Object.fromEntries(potNames.map(pot => [pots[pot].deduction, yuan(used[pot])])),
      classifyFlagSet: [...new Set(lines.map(({ classifyFlag }) => classifyFlag))],
      mainProductFlag: hasChoice ? 1 : 0,
      policyFlag: hasChoice ? 2 : 1,
    }
  },
  '/dealer/createCartOrder.json'(call) {
    const { id: userId } = signedIn(call)
    const [view] = recordsIn(call.params.shoppingCartViewList)
    const ids = text(view?.shoppingCartIds).split(',').map(Number)
    const chosen = cartOf(userId).filter(({ id }) => ids.includes(id))
    // Catches lines removed since the page was opened. It also refuses a repeated id: "5,5" gives
    // two ids but one line. An empty text still gives one id, 0, which has to match a line like
    // any other.
    if (chosen.length !== ids.length) refuse('购物车已变更，请返回重新确认')
    // Checked again because stock, quota or sale may have changed since the line entered the cart.
    for (const { skuId, stock } of chosen) checkSale(userId, skuId, stock)
    const lines = chosen.map(({ skuId, stock }) => wineLine(skuId, stock))
    // A single brand line sends the whole order to discussion; otherwise it starts as paid.
    const isBrand = lines.some(({ classifyFlag }) => classifyFlag === classes.brand)
    const order = newOrder('purchase', userId, {
      ...purchaseDraft(lines, purseFor(call)),
      status: isBrand ? orderStatus.toDiscuss : orderStatus.paid,
      receiver: chosenReceiver(call, chain.shopId),
      remarks: text(call.params.remarks),
    })
    // What the opened pots leave uncovered. Refusing comes before place and removeLines, so a shop
    // that is short of funds keeps its cart.
    const missing = realPrice(order)
    if (missing) refuse(`可用金额不足，还差${yuan(missing)}元`)
    place(order)
    removeLines(chosen)
    return { payFlag: 1, orderId: order.id }
  },
  '/market/getGiftQuota.json'(call) {
    const [gift1Quota, gift2Quota] = giftQuota(signedIn(call).id)
    return { gift1Quota, gift2Quota }
  },
}
