/*
 * Gives two sample page addresses, one labelled with what to do first.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/subShopPages/pages/shoppingCartOrder/index', label: '先在“下单”里选酒' },
  { address: '/subShopPages/pages/productDetails/index?id=9' },
]
