/*
 * Supplies page addresses for handling goods orders, with shop 401, market 1 and order 2003 in
 * their queries, as a new list on each call.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/packagesB/supplyMyWorkbench/main?shopId=401&navs=3' },
  { address: '/subShopPages/pages/supplyMyWorkbench/supplyMyWorkbench?shopId=401&navs=3' },
  { address: '/packagesG/marketDataSupplyWorkbench/main?marketId=1' },
  { address: '/subShopPages/pages/marketDataSupplyWorkbench/marketDataSupplyWorkbench?marketId=1' },
  { address: '/packagesC/supplyStoreHandling/main?id=2003' },
]
