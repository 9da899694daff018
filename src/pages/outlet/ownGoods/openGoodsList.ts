import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens the outlet's goods of the category `id`, or those of the shelf state `type`. */
export const openGoodsList = (filter: { id: Id } | { type: Id }) =>
  openPage('/subShopPages/pages/commodityList/index', filter)
