import { getShopGoodsPage, goodsDetail } from '@/backend/backOffice'
import type { Id } from '@/backend/records/basics'
import type { GoodsInfo } from '@/backend/records/common/goods'
import { goodsStatus } from '@/backend/records/common/goodsCodes'
import type { ShopGoodsFilter } from '@/backend/records/outlet/ownGoods'
import { needed } from '@/backend/reply'
import { asUser } from '@/session'

export const isOnSale = ({ status }: { status: number }) => status === goodsStatus.onSale

export async function listGoods(filter: ShopGoodsFilter) {
  const { page } = await asUser(getShopGoodsPage, { ...filter, curPage: 1, pageSize: 100 })
  return needed(page).dataList ?? []
}

/** The goods as their shop sees them, whatever their review and shelf state. */
export async function readGoods(id: Id) {
  const info = await asUser(goodsDetail, { id, previewFlag: 1 })
  needed(info.goods)
  return info
}

/** The errand fee as the forms hold it. The server has two places for the flag, and 0 for "no limit". */
export const errandFeeOf = ({ goods, containErrandExpenses }: GoodsInfo) => ({
  containErrandExpenses: [containErrandExpenses, goods.containErrandExpenses].map(Number).includes(1) ? 1 : 0,
  errandExpensesUpperLimit: goods.errandExpensesUpperLimit || '',
})
