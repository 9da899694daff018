import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const tableMenuPath = '/packagesH/diningroom/main'

/** Opens the page that a table's code leads to. Pass `replacePage` as `move` to leave the current page. */
export const openTableCode = (scene: Id, move = openPage) => move('/packagesH/dinersNum/main', { scene })

/** `id` is the restaurant's. */
export const openTableMenu = (
  table: { id?: Id; marketId?: Id; location?: string; tableId: Id },
  move = openPage,
) => move(tableMenuPath, table)
