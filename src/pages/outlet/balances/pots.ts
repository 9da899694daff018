import type { ShopBalances } from '@/backend/records/common/pots'

/** The shop's three money pots, wherever they are shown side by side. */
export const pots: { key: keyof ShopBalances; name: string; page: string; note: string }[] = [
  {
    key: 'balance',
    name: '余额',
    page: '/subShopPages/pages/balance/index',
    note: '可以提现，可以购买主品，Orvo品',
  },
  {
    key: 'equityFundsBalance',
    name: '权益金',
    page: '/subShopPages/pages/balanceEquity/index',
    note: '不可提现，可以购买主品，Orvo品',
  },
  {
    key: 'goodsReplenishmentBalance',
    name: '补贴金',
    page: '/subShopPages/pages/replenRecord/index',
    note: '不可提现，只能购买主品',
  },
]
