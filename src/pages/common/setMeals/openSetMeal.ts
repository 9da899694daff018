import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens the set meal `id`, or those that hold the dish `goodsId`. */
export const openSetMeal = (key: { id: Id } | { goodsId: Id }) => openPage('/packagesG/mealItem/main', key)
