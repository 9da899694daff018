/*
 * Supplies example pages for one customer, whose phone goes with each address; the three that
 * share a page differ in their id and carry a label to tell them apart.
 */
import type { Samples } from '../../../core'
import { customerPhone as phone } from '../../common/people/accounts'

/**
 * Built anew on each call; allSamples joins it with the other files' lists.
 */
export const samples: Samples = () => [
  { address: '/packagesB/myCateringOrder/main', phone },
  { address: '/packagesB/readyToPay/main?id=3004', phone },
  { address: '/packagesH/tekeOrderInfor/main?id=3001', phone, label: '外卖' },
  { address: '/packagesH/tekeOrderInfor/main?id=3002', phone, label: '自取' },
  { address: '/packagesH/tekeOrderInfor/main?id=3006', phone, label: '堂食' },
  { address: '/packagesB/applyToRefund/main?id=3001', phone },
  { address: '/packagesB/refondingDetail/main?id=3005', phone },
  { address: '/packagesB/evaluation/main?orderid=3006&shopid=301&shopName=听雨楼·江南菜', phone },
  { address: '/packagesH/distributionMap/main?id=3001', phone },
]
