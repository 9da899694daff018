/*
 * Ties each tab of the favourites to the server's type code and to the function that opens a row.
 * Goods and dishes share a tab, so there the row's goodsType decides.
 */
import { type FavouriteRow, favouriteTypes } from '@/backend/records/common/favourites'
import { goodsSources } from '@/backend/records/common/goodsCodes'
import { openGoods } from '@/pages/common/goods/openGoods'
import { openDish } from '@/pages/common/meals/openDish'
import { openNotice } from '@/pages/common/notices/openNotice'
import { openRestaurant } from '@/pages/common/shops/openRestaurant'

/**
 * A row with any other goodsType opens nothing.
 */
function openGoodsOrDish({ id, goodsType }: FavouriteRow) {
  if (goodsType === goodsSources.mall) openGoods(id)
  if (goodsType === goodsSources.dish) openDish(id, { collectPage: 1 })
}

/** The tabs, by the server's code for each kind of favourite, and where their rows lead. */
export const kinds = [
  { text: '商品', value: favouriteTypes.goods, open: openGoodsOrDish },
  { text: '商铺', value: favouriteTypes.restaurant, open: ({ id }: FavouriteRow) => openRestaurant(id) },
  { text: '热门推荐', value: favouriteTypes.news, open: ({ id }: FavouriteRow) => openNotice(id) },
]
