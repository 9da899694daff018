import type { Id } from '@/backend/records/basics'
import { showSection } from '../shared/showSection'

/** The tabs of the meal lists, by the numbers under which other pages ask for them. */
export const mealTabs = {
  all: 1,
  unpaid: 2,
  paid: 3,
  refunding: 4,
  closed: 5,
  completed: 6,
  reviewed: 7,
  /** On a restaurant's list. */
  accepted: 8,
  /** On a mall's list. */
  unreviewed: 8,
}

/**
 * Shows a restaurant's orders in place of the current page. `nav` is one of `mealTabs`, and `navs` the marked item of
 * the bar.
 */
export const showMealOrders = (query: { shopId?: Id; nav?: Id; navs?: number }) =>
  showSection('/packagesB/myWorkbench/main', query)
