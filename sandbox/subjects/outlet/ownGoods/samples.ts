/*
 * Supplies sandbox entry points to the goods list and editor.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/subShopPages/pages/commodityList/index?type=1' },
  { address: '/subShopPages/pages/commodityList/editGoods?id=51101' },
]
