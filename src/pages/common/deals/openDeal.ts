/*
 * Sends a deal to the page that fits its source.
 */
import type { Deal } from '@/backend/records/common/deals'
import { goodsSources } from '@/backend/records/common/goodsCodes'
import { openGoods } from '../goods/openGoods'
import { openDish } from '../meals/openDish'

export function openDeal({ goodsType, goodsId }: Deal) {
  // Whatever is not a dish, a missing `goodsType` included, opens as goods.
  if (goodsType === goodsSources.dish) openDish(goodsId)
  else openGoods(goodsId)
}
