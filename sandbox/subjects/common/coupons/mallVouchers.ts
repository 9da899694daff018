/** The mall's own vouchers for meals. One is used while an order that stands names its code. */
import { day, daysAgo, type Handlers, part, refuse } from '../../../core'
import { ordersOf } from '../orders/ledger'
import { isClosed, type Order } from '../orders/record'
import { signedIn } from '../people/accounts'

/**
 * A row's position becomes the end of its code: user 121 holds GC12101 and GC12102. Orders refer
 * to vouchers by that code, so new rows belong at the end.
 */
const rows: [name: string, amount: number, summary: number][] = [
  ['广场餐饮20元代金券', 20, 100],
  ['广场会员10元礼券', 10, 0],
]

const holders = [101, 121]

const mallVouchers = part(() =>
  holders.flatMap(userId =>
    rows.map(([couponTypeName, amount, summary], nth) => ({
      userId,
      couponCode: `GC${userId}0${nth + 1}`,
      couponTypeName,
      amount,
      summary,
      beginDate: day(daysAgo(20)),
      endDate: day(daysAgo(-40)),
    })),
  ),
)

/**
 * No voucher is marked as used; that is worked out from the orders, so closing an order frees its
 * voucher by itself. Without `apartFrom` no order is skipped, as no id equals undefined.
 */
function unusedOf(userId: number, apartFrom?: number) {
  const standing = ordersOf(userId).filter(order => order.id !== apartFrom && !isClosed(order))
  return mallVouchers().filter(
    voucher => voucher.userId === userId && !standing.some(order => order.mallVoucher === voucher.couponCode),
  )
}

/** The buyer's own unused voucher; the order may hold it already. */
export const usableMallVoucher = ({ userId, id }: Order, code: string) =>
  unusedOf(userId, id).find(({ couponCode }) => couponCode === code) ?? refuse('优惠券不存在或已使用')

export const handlers: Handlers = {
  '/voucher/getUserCyVoucher.json'(call) {
    const unused = unusedOf(signedIn(call).id).map(({ userId, ...voucher }) => voucher)
    // The list travels as JSON text within the answer, and an empty list as an empty string, not
    // as "[]".
    return { UserVoucher: unused.length ? JSON.stringify(unused) : '' }
  },
}
