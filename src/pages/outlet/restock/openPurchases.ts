import { openPage } from '@/host'

export const purchaseList = '/subShopPages/pages/purchaseOrder/orderList'

/** Opens the outlet's orders from the chain; the empty `status` lists all. */
export const openPurchases = (status: string) => openPage(purchaseList, { status })
