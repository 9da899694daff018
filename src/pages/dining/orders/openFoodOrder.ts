import type { Id } from '@/backend/records/basics'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { openPage } from '@/host'
import { kindOf } from '@/pages/common/meals/mealOrder'
import { openAddOn, openTableOrder } from '../tableOrders/openTableOrder'
import type { FoodOrder } from './foodOrder'

export const openBillOrder = (id: Id, move = openPage) => move('/packagesB/readyToPay/main', { id })

/** Opens the page that shows a guest an order of this kind. Pass `replacePage` as `move` to leave the current page. */
export function openFoodOrder(order: FoodOrder, move = openPage) {
  const { id, status, hostOrderFlag, hostOrderId } = order
  const kind = kindOf(order)
  if (kind === 'bill') return openBillOrder(id, move)
  if (kind !== 'table' || status !== orderStatus.unpaid) return move('/packagesH/tekeOrderInfor/main', { id })
  if (hostOrderFlag === 1) return openTableOrder(id, move)
  return openAddOn(id, hostOrderId, move)
}

export const openFoodOrders = (query?: { type: number }) => openPage('/packagesB/myCateringOrder/main', query)
