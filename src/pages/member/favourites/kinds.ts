import type { FavouriteRow } from '@/backend/records/common/favourites'
import { openGoods } from '@/pages/common/goods/openGoods'
import { openDish } from '@/pages/common/meals/openDish'
import { openNotice } from '@/pages/common/notices/openNotice'
import { openRestaurant } from '@/pages/common/shops/openRestaurant'

export const goodsTab = 2

export const goodsTypes = { mall: 1, dish: 2 }

function openGoodsOrDish({ id, goodsType }: FavouriteRow) {
  if (goodsType === goodsTypes.mall) openGoods(id)
  if (goodsType === goodsTypes.dish) openDish(id, { collectPage: 1 })
}

/** The tabs, by the server's code for each kind of favourite, and where their rows lead. */
export const kinds = [
  { text: '商品', value: goodsTab, open: openGoodsOrDish },
  { text: '商铺', value: 3, open: ({ id }: FavouriteRow) => openRestaurant(id) },
  { text: '热门推荐', value: 4, open: ({ id }: FavouriteRow) => openNotice(id) },
]
