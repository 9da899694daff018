import type { Id } from '@/backend/records/basics'
import { showSection } from '../shared/showSection'

/** Shows a restaurant's orders in place of the current page. `nav` is the tab, `navs` the marked item of the bar. */
export const showMealOrders = (query: { shopId?: Id; nav?: Id; navs?: number }) =>
  showSection('/packagesB/myWorkbench/main', query)
