/*
 * Lists sample addresses of the staff pages, two for shop 201 and one for 401.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/packagesA/myWorker/main?shopId=201&navs=5' },
  { address: '/subShopPages/pages/myWorker/myWorker?shopId=201&navs=5' },
  { address: '/subShopPages/pages/supplyMyWorker/supplyMyWorker?shopId=401&navs=5' },
]
