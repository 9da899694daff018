/*
 * Supplies page addresses for the statistics and coupon pages of shops 201 and 401, anew on each
 * call.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/packagesA/businessStatistics/main?shopId=201&navs=1' },
  { address: '/packagesA/supplyStatistics/main?shopId=401&navs=1' },
  { address: '/subShopPages/pages/supplyStatistics/supplyStatistics?shopId=401&navs=1' },
  { address: '/packagesA/shopCoupon/main?shopId=201&type=1' },
]
