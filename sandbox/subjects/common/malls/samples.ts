/*
 * Lists page addresses to try out, each with the phone of the sample customer. The ids must exist
 * in the neighbouring tables: 15401 is the first chain's branch in mall 54, and 901 to 906 are the
 * keys in `selections`.
 */
import type { Samples } from '../../../core'
import { customerPhone } from '../people/accounts'

const addresses: [address: string, label?: string][] = [
  ['/packagesB/liveList/main?id=54', '榕江汇'],
  ['/packagesB/liveList/main?id=83', '刚开业的商场'],
  ['/packagesB/floorGuidelines/main?nowId=54'],
  ['/packagesB/shopDetails/main?sId=15401', '商铺'],
  ['/packagesB/shopDetails/main?sId=301', '餐厅'],
  ['/packagesB/discountDetail/main?id=41', '可领取'],
  ['/packagesB/discountDetail/main?id=13', '已抢空'],
  ['/packagesB/getDiscount/main?id=12131'],
  ['/packagesE/searchCommotdity/main?mainId=901'],
  ['/packagesE/searchInfor/main?mainId=902'],
  ['/packagesE/searchMarket/main?mainId=903'],
  ['/packagesE/searchPark/main?mainId=904'],
  ['/packagesE/searchShop/main?mainId=905'],
  ['/packagesE/searchCoupon/main?mainId=906'],
]

export const samples: Samples = () =>
  addresses.map(([address, label]) => ({ address, label, phone: customerPhone }))
