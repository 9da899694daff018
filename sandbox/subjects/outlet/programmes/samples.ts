/*
 * Lists ready-made page addresses with the query each page needs, some with a label.
 */
import type { Samples } from '../../../core'
import { giftPacks } from '../restock/wines'

const details = '/subShopPages/pages/commonPage/displayDetails?data='

/**
 * The gift pack's name is read from the catalogue because the shipment list matches goods by exact
 * name. Id 10101 is the first outlet of user 101: 101 * 100 + 1.
 */
export const samples: Samples = () => [
  {
    address: `${details}${JSON.stringify({ type: 'giftBag', value: giftPacks[1].name })}`,
    label: '礼包发货记录',
  },
  { address: `${details}{"type":"replenishment"}`, label: '补贴金明细' },
  {
    address: '/subShopPages/pages/marketing/index?data=[{"type":1,"quota":5},{"type":2,"quota":5}]',
    label: '营销支持',
  },
  { address: '/subShopPages/pages/marketingSupport/index?type=2' },
  { address: '/subShopPages/pages/subsidyRecord/index?type=1' },
  { address: '/subShopPages/pages/expandChannels/details?id=10101' },
]
