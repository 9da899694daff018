import type { GoodsRow } from '@/backend/records/common/goodsLists'
import { openPage } from '@/host'

export const isDish = ({ goodsType2 }: Pick<GoodsRow, 'goodsType2'>) => Number(goodsType2) !== 1

/** Opens the page of the goods or of the dish that a row stands for. */
export function openGoodsRow(row: Pick<GoodsRow, 'id' | 'goodsType2'>) {
  if (isDish(row)) openPage('/packagesB/foodDetails/main', { itemId: row.id })
  else openPage('/packagesC/conversionDetail/main', { id: row.id })
}

/** Deals rows into two columns, the first to the left. */
export const inColumns = <Row>(rows: Row[]) => ({
  leftList: rows.filter((_, nth) => nth % 2 === 0),
  rightList: rows.filter((_, nth) => nth % 2 === 1),
})
