import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { assign } from '../../../../src/utils/assign'
import { now, refuse, sum } from '../../../core'
import { usableMallVoucher } from '../coupons/mallVouchers'
import { usableVoucher } from '../coupons/vouchers'
import { checkWallet, purseOf } from '../people/wallet'
import { walletPots } from '../people/walletEntries'
import { paymentSheet } from '../world/payments'
import { changeStock, kindOf } from './kind'
import { enter, findOrder, orders } from './ledger'
import { type Order, realPrice } from './record'

/** Refuses what the buyer's wallet and vouchers cannot bear; `held` is what the order has of them already. */
function checkMeans(wanted: Order[], held?: Order) {
  for (const order of wanted) {
    if (realPrice(order) < 0 || walletPots.some(pot => order.used[pot] < 0)) refuse('抵扣金额不正确')
    for (const id of order.voucherIds) if (!held?.voucherIds.includes(id)) usableVoucher(order.userId, id)
    if (order.mallVoucher) usableMallVoucher(order, order.mallVoucher)
    for (const pot of walletPots) {
      const needed = sum(wanted, ({ used }) => used[pot]) - (held?.used[pot] ?? 0)
      checkWallet(order.userId, pot, needed, order.cinemaId)
      if (order.kind === 'goods' && pot === 'balance' && needed > Math.max(0, purseOf(order.userId).balance))
        refuse('赠送金额不可用于购买商品')
    }
  }
}

function checkStock(wanted: Order[]) {
  const needs = wanted.flatMap(order =>
    order.lines.map(line => ({ line, shelf: kindOf(order).shelfOf?.(line) })),
  )
  for (const { line, shelf } of needs) {
    const units = sum(needs, other => (other.shelf === shelf ? other.line.stock : 0))
    if (shelf && units > shelf.stock) refuse(`${line.goodsName}库存不足，仅剩${shelf.stock}件`)
  }
}

/** Takes in one buyer's orders, all or none. From now on they hold their stock, vouchers, points and balance. */
export function place(...wanted: Order[]) {
  if (wanted.some(({ orderNum }) => findOrder({ orderNum }))) refuse('订单已存在')
  checkStock(wanted)
  checkMeans(wanted)
  for (const order of wanted) {
    enter(order)
    if (order.status !== orderStatus.cancelled) changeStock(order, order.lines, -1)
  }
}

export function checkUnpaid(order: Order) {
  if (order.status !== orderStatus.unpaid)
    refuse(order.status === orderStatus.cancelled ? '订单已取消，请重新下单' : '订单已支付')
}

export type Terms = Partial<
  Pick<Order, 'fees' | 'discounts' | 'used' | 'voucherIds' | 'mallVoucher' | 'userId'>
>

/** Changes what an unpaid order costs, or what pays for it. */
export function amend(order: Order, changes: Terms) {
  checkUnpaid(order)
  checkMeans([{ ...order, ...changes }], order)
  assign(order, changes)
}

/** Books the orders at once when nothing is left to pay, else when that is paid on one sheet. */
export const payFor = (...due: Order[]) => payTogether(() => due)

/** The same on terms that count only from the booking: a sheet that is closed holds nothing of the buyer's. */
export const payOnTerms = (order: Order, terms: Terms) =>
  payTogether(
    () => [order],
    () => terms,
  )

/** For a call that creates and pays in one: a refusal leaves no order behind. */
export function placeAndPay(order: Order, terms: Terms) {
  checkMeans([{ ...order, ...terms }])
  place(order)
  return payOnTerms(order, terms)
}

/**
 * One payment for all that is due, each order on its own terms. It is refused once the sum has changed. `booked` runs
 * when it is paid.
 */
export function payTogether(
  due: () => Order[],
  termsOf?: (order: Order) => Terms | undefined,
  booked?: () => void,
) {
  const onTerms = () => due().map(order => ({ ...order, ...termsOf?.(order) }))
  const cost = () => sum(onTerms(), realPrice)
  const amount = cost()
  function check() {
    // Reading the book lets an order run out of time while its sheet was open.
    orders()
    due().forEach(checkUnpaid)
    if (termsOf) checkMeans(onTerms(), due()[0])
    if (cost() !== amount) refuse('订单金额已变更，请重新支付')
  }
  function book() {
    check()
    for (const order of due())
      assign(order, { ...termsOf?.(order), status: orderStatus.paid, payTime: now(), updateTime: now() })
    booked?.()
  }
  check()
  if (amount) return { payFlag: 0, pay: paymentSheet(amount, book, check) }
  book()
  return { payFlag: 1 }
}
