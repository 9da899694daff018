import { getCouponList } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import type { VoucherOffer } from '@/backend/records/common/coupons'
import { useOffers } from '@/pages/common/coupons/useOffers'
import { asUser } from '@/session'

const scopeNames: Record<string, string> = { 1: '买单', 2: '外卖', 3: '自取', 4: '堂食' }

/** Where a coupon holds among meals; nothing for one that the app cannot use. */
export function scopeOf({ rang3Ext = '' }: VoucherOffer) {
  const scopes = rang3Ext.split(',').filter(Boolean)
  return scopes.length > 1 ? '局部' : scopeNames[scopes.join()]
}

/** The coupons that a restaurant offers; `forIndex` asks for all that it shows on its page. */
export function useMealOffers(shopId: Id, { forIndex = true } = {}) {
  const index = forIndex && { pageSize: 200, shopIndex: 1 }
  return useOffers(() => asUser(getCouponList, { status: '1', shopId, rang3: 1, ...index }), '领取成功')
}
