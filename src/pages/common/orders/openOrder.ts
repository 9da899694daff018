import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const orderPath = '/packagesC/exchangeOrderDetail/main'
export const purchasePath = '/subShopPages/pages/purchaseOrder/index'
export const orderListPath = '/packagesC/exchangeOrder/main'

/** Opens a buyer's order of mall goods. Pass `replacePage` as `move` to leave the current page. */
export const openOrder = (id: Id, move = openPage) => move(orderPath, { id })

/** Opens an outlet's order from the chain. */
export const openPurchase = (id: Id, move = openPage) => move(purchasePath, { id })

/** The code that verifies an order, the codes that it has bought, or the code for one line's service. */
export type OrderCode = 'hexiao' | 'duihuan' | 'fuwu'

export const openOrderCode = (id: Id, from: OrderCode, lineId?: Id) =>
  openPage('/packagesB/showEwm/main', { id, from, goodsId: lineId })
