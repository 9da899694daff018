import { getShopGoodsPage } from '@/backend/backOffice'
import type { ShopGoodsFilter } from '@/backend/records/outlet/ownGoods'
import { asUser } from '@/session'

/** The `load` of a `GoodsPicker` that offers the shop's goods. */
export const shopGoodsPages = (filter: ShopGoodsFilter) => async (curPage: number, goodsName: string) => {
  const { page } = await asUser(getShopGoodsPage, { goodsName, curPage, pageSize: 10, ...filter })
  return { rows: page?.dataList, total: page?.totalCount }
}
