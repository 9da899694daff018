import type { Deal } from '@/backend/records/common/deals'
import { openGoods } from '../goods/openGoods'
import { openDish } from '../meals/openDish'

export function openDeal({ goodsType, goodsId }: Deal) {
  if (goodsType === 2) openDish(goodsId)
  else openGoods(goodsId)
}
