/*
 * Lists addresses of restaurant, dish and table pages to open directly, each with the customer's
 * phone.
 */
import type { Samples } from '../../../core'
import { customerPhone } from '../people/accounts'

/**
 * The ids must exist in the seeded data: tables 30106 and 30107 start with a party seated, while
 * 30108 has none. A page may go without a label.
 */
const pages: [address: string, label?: string][] = [
  ['/packagesB/diningroom-take/main?id=301&marketId=1', '商家'],
  ['/packagesB/diningroom-take/main?id=301&orderType=2', '菜单'],
  ['/packagesB/diningroom/main?id=301&marketId=1'],
  ['/packagesB/businessLicense/main?id=301'],
  ['/packagesB/foodDetails/main?itemId=701', '规格与套餐'],
  ['/packagesB/foodDetails/main?itemId=731', '团购'],
  ['/packagesB/foodDetails/main?itemId=732', '限时折扣'],
  ['/packagesB/foodDetails/main?itemId=714&bingoID=21', '奖品'],
  ['/packagesH/dinersNum/main?scene=30108'],
  ['/packagesH/diningroom/main?id=301&tableId=30106'],
  ['/packagesH/sureFoodTypeByTS/main?tableId=30107'],
]

export const samples: Samples = () =>
  pages.map(([address, label]) => ({ address, label, phone: customerPhone }))
