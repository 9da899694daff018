import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const soldOrdersPath = '/packagesB/supplyMyWorkbench/main'

interface Filter {
  shopId?: Id
  status: Id
  /** "ps" lists what an outlet delivers to the shops below it. */
  channel?: 'ps'
}

/** Opens the goods orders that a shop has sold. */
export const openSoldOrders = (filter: Filter) => openPage(soldOrdersPath, { ...filter, navs: 3 })
