import { type Voucher, voucherStatus } from '@/backend/records/common/coupons'
import { isUnused } from '../verification/writeOff'
import type { Counter } from './homes'

const barred = 2

const scopes = { 1: ['vRang3', '餐饮'], 2: ['vRang1', '兑换'] } as const

/** Why this shop can't take the voucher, if there is a reason. */
export function objectionTo(voucher: Partial<Voucher> | undefined, { shopId, type }: Counter) {
  if (!voucher) return '该优惠券不存在!'
  const [flag, kind] = scopes[type]
  if (voucher.status === voucherStatus.expired) return '该优惠券已过期!'
  if (!isUnused(voucher)) return '该优惠券已核销过了,请勿重复核销!'
  if (Number(voucher[flag]) === barred) return `该优惠券不能在${kind}店铺使用!`
  if (voucher.vRang === 'shop' && !String(voucher.vRangExt).split(',').includes(shopId))
    return '您的店铺不在该优惠券指定的店铺!'
}

/** The code in a scanned text, which may be JSON; empty where there is none. A number keeps all its digits. */
export function voucherCodeIn(text: string) {
  try {
    const value: unknown = JSON.parse(text)
    return typeof value === 'string' ? value : value ? text.trim() : ''
  } catch {
    return text
  }
}
