import type { Flag, Id, Paging } from '../basics'

/** `type` in the calls about favourites. The list of goods holds the dishes too. */
export const favouriteTypes = { goods: 2, restaurant: 3, news: 4, supplier: 5, dish: 6 }

/** How a thing stands with the signed-in user: whether it is a favourite, and the entry to remove then. */
export interface FavouriteMark {
  storeFlag?: Flag
  storeId?: number | ''
  /** How many users hold it. */
  storeNum?: number
}

/** A favourite in the user's list: goods or a dish, a restaurant, or an article. */
export interface FavouriteRow {
  id: number
  storeId: number
  /** One of `goodsSources`. */
  goodsType?: number
  name?: string
  headImgUrl?: string
  price?: number
  /** The price in points. */
  jifen?: number
  logoUrl?: string
  floor?: string
  title?: string
  summary?: string
}

declare module '../../calls' {
  interface Calls {
    /** `goodsId` names the thing, whatever its `type`. */
    '/store/addStore.json': { asks: { goodsId: Id; type: number }; answers: { storeId: number } }
    '/store/delStore.json': { asks: { ids?: Id } }
    '/store/getStoreList.json': {
      asks: Paging & { type: number }
      answers: { dataList?: FavouriteRow[] }
    }
  }
}
