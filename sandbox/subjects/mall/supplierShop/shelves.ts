/** A shop's own categories: those of the mall in which it has goods, under ids that name the shop too. */
import { type Handlers, number } from '../../../core'
import type { Ware } from '../goods/goods'
import { goodsOfMall } from '../goods/goodsRows'
import { categories, goodsIdsIn } from '../goods/shelving'

/**
 * Category 10 of shop 401 becomes 40110. This can be undone only while category ids stay below
 * 100.
 */
const shelfId = (shopId: number, categoryId: number) => shopId * 100 + categoryId

/**
 * Splits the id again: 40110 gives shop 401 and category 10. The shop is compared first, so goods
 * of another shop never match, even in the same category.
 */
export const isOnShelf = ({ id, shopId }: Ware, shelf: number) =>
  Math.floor(shelf / 100) === shopId && goodsIdsIn(shelf % 100).includes(id)

export const handlers: Handlers = {
  '/shop/getShopCatalogList.json'({ params }) {
    const shopId = number(params.shopId)
    const onSale = goodsOfMall(undefined)
    // Serves for categories and their children alike, so both vanish from the list when the shop
    // has nothing in them.
    const isStocked = ({ id }: { id: number }) => onSale.some(ware => isOnShelf(ware, shelfId(shopId, id)))
    return {
      shopCatalogList: categories.filter(isStocked).map(({ id, name, children }) => ({
        id: shelfId(shopId, id),
        name,
        children: children
          .filter(isStocked)
          .map(({ id, name, imgUrl }) => ({ id: shelfId(shopId, id), name, imgUrl })),
      })),
    }
  },
}
