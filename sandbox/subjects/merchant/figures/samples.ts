/*
 * Lists sample addresses of the statistics pages, with the ids and figure names that they take in
 * their query.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  {
    address: '/packagesA/statisticsDetail/main?shopId=201&orderType=1&checkType=totalPrice&typeName=总成交额',
  },
  { address: '/packagesA/supplyStatisticsDetail/main?shopId=401&checkType=totalPrice&typeName=总成交额' },
  { address: '/packagesG/dataDetails/main?title=已支出总额&type=2&shopId=401&vType=commissionCheckedPrice' },
  { address: '/packagesG/marketData/main?id=1' },
  { address: '/subShopPages/pages/marketData/marketData?id=1' },
]
