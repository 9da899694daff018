/*
 * Supplies page addresses for a restaurant's work on its orders, anew on each call. The two
 * storeHandling addresses carry labels, since they differ only in the order's id.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/packagesB/myWorkbench/main?shopId=201&nav=1&navs=3' },
  { address: '/subShopPages/pages/myWorkbench/myWorkbench?shopId=201&nav=1&navs=3' },
  { address: '/packagesG/marketDataWorkbench/main?marketId=1&nav=1' },
  { address: '/subShopPages/pages/marketDataWorkbench/marketDataWorkbench?marketId=1&nav=1' },
  { address: '/packagesB/storeHandling/main?id=3002', label: '自取' },
  { address: '/packagesB/storeHandling/main?id=2008', label: '待确认的服务' },
  { address: '/packagesH/orderDetailByTS/main?id=3003&orderType=5' },
  { address: '/packagesH/tsChangeFood/main?orderId=3003' },
]
