/*
 * Offers two addresses of one web view, told apart by type.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/subShopPages/pages/index/readWebView?type=1', label: '服务协议' },
  { address: '/subShopPages/pages/index/readWebView?type=2', label: '隐私政策' },
]
