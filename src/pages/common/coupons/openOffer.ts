import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens a coupon that can be claimed. */
export const openOffer = (id: Id, more?: { shopid?: Id; hotId?: Id }) =>
  openPage('/packagesB/discountDetail/main', { id, ...more })
