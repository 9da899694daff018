import type { Id } from '@/backend/records/basics'
import { replacePage } from '@/host'

/** Shows a restaurant's orders in place of the current page. `nav` is the tab, `navs` the marked item of the bar. */
export const showMealOrders = (query: { shopId?: Id; nav?: Id; navs?: number }) =>
  replacePage('/packagesB/myWorkbench/main', query)
