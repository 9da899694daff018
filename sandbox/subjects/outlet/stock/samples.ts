/*
 * Lists links into the stock pages; the last one traces the first case of the newest stock-out,
 * looked up at each call.
 */
import { at, type Samples } from '../../../core'
import { codesIn, stockOuts } from './books'

export const samples: Samples = () => [
  { address: '/subShopPages/pages/purchaseWarehousing/purchaseRequest', label: '新的入库单' },
  {
    address: '/subShopPages/pages/purchaseWarehousing/purchaseRequest?id=20101&type=edit',
    label: '已有的入库单',
  },
  { address: `/subShopPages/pages/traceability/index?logisticsCode=${at(codesIn(at(stockOuts(), 0)), 0)}` },
]
