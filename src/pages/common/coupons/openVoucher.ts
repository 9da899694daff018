import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens a coupon that the user holds. */
export const openVoucher = (id: Id) => openPage('/packagesB/getDiscount/main', { id })
