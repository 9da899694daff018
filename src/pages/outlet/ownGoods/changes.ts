import type { Id } from '@/backend/records/basics'
import type { GoodsInfo } from '@/backend/records/common/goods'
import type { GoodsChanges, VariantRow } from '@/backend/records/outlet/ownGoods'
import { withChanges } from '@/utils/withChanges'
import { errandFeeOf } from './goods'

/** What a shop may change without a new review, as it is stored. */
export const changesOf = (id: Id, stored: GoodsInfo): GoodsChanges => ({
  id: stored.goods.id ?? id,
  stock: stored.goods.stock ?? 0,
  skuList: (stored.skuList ?? []).map(row => ({ ...row })),
  ...errandFeeOf(stored),
})

/** What `mine` has changed since `before`, upon what is stored `now`: variant by variant. */
export function renewed(mine: GoodsChanges, before: GoodsChanges, now: GoodsChanges): GoodsChanges {
  const skuList = now.skuList.map(row => {
    const isSame = ({ id }: VariantRow) => id === row.id
    return withChanges(row, mine.skuList.find(isSame), before.skuList.find(isSame))
  })
  return { ...withChanges(now, mine, before), skuList }
}

export const complaints = ({ skuList }: GoodsChanges) =>
  skuList.flatMap(({ attrVal, price }) => [
    !attrVal?.trim() && '规格值不能为空',
    (price ?? '') === '' && '原价不能为空',
  ])

/** Alike for changes that say the same, whether their figures were typed or come from the server. */
export const gistOf = ({ stock, containErrandExpenses, errandExpensesUpperLimit, skuList }: GoodsChanges) =>
  JSON.stringify([
    [stock, containErrandExpenses, errandExpensesUpperLimit].map(Number),
    skuList.map(({ attrVal, price, underlinedPrice }) => [
      attrVal?.trim(),
      Number(price),
      Number(underlinedPrice ?? 0),
    ]),
  ])
