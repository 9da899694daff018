import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

interface Origin {
  /** From a table's menu. */
  tableId?: Id
  /** From an order's dishes: 1 for a table's order, 2 for any other. */
  orderPage?: 1 | 2
  /** From the user's prizes: the one to redeem. */
  bingoID?: Id
  /** From the user's favourites. */
  collectPage?: number | string | boolean
}

export const dishPath = '/packagesB/foodDetails/main'

export const openDish = (itemId: Id, origin?: Origin) => openPage(dishPath, { itemId, ...origin })
