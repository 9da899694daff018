import { confirmCoupon, getUserCyVoucher } from '@/backend/mall'
import { couponTypes, type Voucher } from '@/backend/records/common/coupons'
import type { MallVoucher } from '@/backend/records/common/payments'
import { Failed, needed } from '@/backend/reply'
import { inform } from '@/host'
import { store, stored } from '@/platform/storage'
import { asUser } from '@/session'
import { parseJson } from '@/utils/json'
import { toMoney } from './deductions'

/** What the server says that these coupons take off an amount. */
export async function priceCoupons(ids: number[], totalPrice: number) {
  const { vPrice } = await asUser(confirmCoupon, { totalPrice: totalPrice.toFixed(2), vIds: ids.join() })
  return needed(vPrice)
}

export async function readMallVouchers(): Promise<MallVoucher[]> {
  const { UserVoucher } = await asUser(getUserCyVoucher)
  const vouchers = parseJson<MallVoucher[]>(UserVoucher || '[]')
  if (!Array.isArray(vouchers)) throw new Failed()
  return vouchers
}

/** A voucher of the mall as the picker draws it; its place in the list stands for its id. */
export const asCoupon = (voucher: MallVoucher, place: number): Voucher => ({
  id: place,
  vType: couponTypes.amountOff,
  overFlag: 1,
  price: toMoney(voucher.amount),
  summary: toMoney(voucher.summary),
  title: voucher.couponTypeName,
  starttime: voucher.beginDate,
  overtime: voucher.endDate,
})

/** Says once on this phone, whichever checkout comes first, that no coupon is chosen by itself. */
export async function showCouponHint(text = '请手动选择优惠券') {
  if (stored('giveMoneyVoucherFlag')) return
  await inform({ title: '温馨提示', text, confirmText: '我知道了' })
  store('giveMoneyVoucherFlag', '1')
}
