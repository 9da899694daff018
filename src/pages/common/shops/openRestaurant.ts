import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens a restaurant's menu. A `marketId` makes that mall the current one. */
export const openRestaurant = (id: Id, more?: { marketId?: Id; location?: string }) =>
  openPage('/packagesB/diningroom-take/main', { id, ...more })
