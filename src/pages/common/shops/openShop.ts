import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens the home page of a supplier's shop. */
export const openShop = (shopId: Id) => openPage('/packagesF/supplierShopIndex/main', { shopId })

/** Opens the page that describes a shop on a mall's floors. */
export const openShopDetails = (sId: Id) => openPage('/packagesB/shopDetails/main', { sId })
