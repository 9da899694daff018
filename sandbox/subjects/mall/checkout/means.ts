/** Coupons, points and balance as means to pay for the mall's goods. */
import { fen, type Handlers, number, page, refuse, text, yuan } from '../../../core'
import { mealScopesOf } from '../../common/coupons/voucherOffers'
import { usableVoucher, vouchersOf, voucherView, worth } from '../../common/coupons/vouchers'
import type { Params } from '../../common/orders/kind'
import { balanceFor } from '../../common/orders/means'
import { amend } from '../../common/orders/paying'
import { costOf, type Order, payable } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { idsIn } from '../cart/cart'

declare module '../../common/orders/record' {
  interface Order {
    /** The amount that its coupons are reckoned on, where that is not its goods and postage. */
    couponBase?: number
    /** Why it takes no coupon. */
    couponMsg?: string
  }
}

export const couponBase = (order: Order) =>
  order.couponBase ?? costOf(order.lines) + (order.fees.postPrice ?? 0)

/** What the named coupons take off these orders; without `shopId`, across shops. */
export function couponsFor(orders: Order[], ids: number[], amount: number, shopId?: number) {
  const [first] = orders
  if (!first || !ids.length) return 0
  for (const { couponMsg } of orders) if (couponMsg) refuse(couponMsg)
  return worth(
    ids.map(id => usableVoucher(first.userId, id, first)),
    amount,
    { scope: 'goods', shopId },
  )
}

/** An order of one shop is made first; its coupons and balance come with the call to pay. */
export function beforePaying(order: Order, { vId, balance }: Params) {
  if (vId === undefined && balance === undefined) return
  const voucherIds = idsIn(vId)
  const left = payable(order) + (order.discounts.vPrice ?? 0)
  const vPrice = Math.min(left, couponsFor([order], voucherIds, couponBase(order), order.shopId))
  amend(order, {
    voucherIds,
    discounts: { ...order.discounts, vPrice },
    used: { ...order.used, balance: balanceFor(left - vPrice, balance) },
  })
}

const filters = ['status', 'vType', 'vRang1', 'vRang2', 'vRang3', 'vRang4'] as const

export const handlers: Handlers = {
  '/voucher/getUserVoucherList.json'(call) {
    const { params } = call
    const isForShops = number(params.shopId) || text(params.nolimit) === 'false'
    const found = vouchersOf(signedIn(call).id)
      .filter(
        ({ offer }) => !number(params.vRangExt3) || mealScopesOf(offer).includes(number(params.vRangExt3)),
      )
      .map(voucherView)
      .filter(held => filters.every(field => !text(params[field]) || held[field] === number(params[field])))
      .filter(({ vRangExt }) => !isForShops || !vRangExt || vRangExt === text(params.shopId))
      .filter(({ id }) => !idsIn(params.isUseCouponIds).includes(id))
    return { voucherList: page(found, params).dataList }
  },
  '/order/getVPrice.json'(call) {
    const chosen = idsIn(call.params.vIds).map(id => usableVoucher(signedIn(call).id, id))
    return { vPrice: yuan(worth(chosen, fen(call.params.totalPrice))) }
  },
}
