/*
 * Supplies four ready-made page addresses with their queries, for shops 201 and 401, as a new list
 * on each call.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/packagesA/forGive/main?shopId=201&navs=4' },
  { address: '/packagesA/supplyForGive/main?shopId=401&navs=4' },
  { address: '/subShopPages/pages/supplyForGive/supplyForGive?shopId=401&navs=4' },
  { address: '/packagesA/giveRecod/main?shopId=201&type=1' },
]
