/*
 * Leads to a held coupon by its id: one function opens its page, the other reads its details as
 * the user and unwraps `UserVoucher`.
 */
import { myCouponDetails } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import { needed } from '@/backend/reply'
import { openPage } from '@/host'
import { asUser } from '@/session'

/** Opens a coupon that the user holds. */
export const openVoucher = (id: Id) => openPage('/packagesB/getDiscount/main', { id })

export const readVoucher = async (id?: Id) => needed((await asUser(myCouponDetails, { id })).UserVoucher)
