import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const restaurantPath = '/packagesB/diningroom-take/main'

interface Approach {
  marketId?: Id
  location?: string
  /** Either of these starts on the menu. */
  orderType?: 2
  needNavChange?: 1
}

/** Opens a restaurant's menu. A `marketId` makes that mall the current one. */
export const openRestaurant = (id: Id, more?: Approach, move = openPage) =>
  move(restaurantPath, { id, ...more })
