import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens a table's main order, where all is paid. Pass `replacePage` as `move` to leave the current page. */
export const openTableOrder = (orderId?: Id, move = openPage) =>
  move('/packagesH/orderDishesByTSFather/main', { orderId })

export const openAddOn = (orderId: Id, fatherOrderId?: Id, move = openPage) =>
  move('/packagesH/orderDishesByTS/main', { orderId, fatherOrderId })
