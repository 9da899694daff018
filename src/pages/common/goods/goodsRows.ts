import { goodsSources } from '@/backend/records/common/goodsCodes'
import type { GoodsRow } from '@/backend/records/common/goodsLists'
import { openDish } from '../meals/openDish'
import { openGoods } from './openGoods'

export const isDish = ({ goodsType2 }: Pick<GoodsRow, 'goodsType2'>) => goodsType2 !== goodsSources.mall

/** Opens the page of the goods or of the dish that a row stands for. */
export function openGoodsRow(row: Pick<GoodsRow, 'id' | 'goodsType2'>) {
  if (isDish(row)) openDish(row.id)
  else openGoods(row.id)
}

/** Deals rows into two columns, the first to the left. */
export const inColumns = <Row>(rows: Row[]) => ({
  leftList: rows.filter((_, nth) => nth % 2 === 0),
  rightList: rows.filter((_, nth) => nth % 2 === 1),
})
