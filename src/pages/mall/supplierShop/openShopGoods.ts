import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

type Wanted = { goodsKeyword: string } | { catalogId: Id; title: string }

/** Opens the shop's goods that a word finds, or those of one of its categories. */
export const openShopGoods = (shopId: Id, wanted: Wanted) =>
  openPage('/packagesF/supplierGoodsList/main', { ...wanted, shopId })
