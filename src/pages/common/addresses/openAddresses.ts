import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens the address book; with `shopId` it tells which addresses that restaurant delivers to. */
export const openAddresses = (of?: { type: number; shopId: Id }) =>
  openPage('/packagesC/addressList/main', of)
