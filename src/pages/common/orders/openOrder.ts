import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens a buyer's order of mall goods. Pass `replacePage` as `move` to leave the current page. */
export const openOrder = (id: Id, move = openPage) => move('/packagesC/exchangeOrderDetail/main', { id })
