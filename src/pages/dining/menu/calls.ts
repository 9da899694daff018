import type { Id } from '@/backend/records/basics'
import type { CartChange, DishQuery, DishRow, OrderingInfo } from '@/backend/records/common/dishes'
import * as restaurants from '@/backend/restaurants'
import * as tables from '@/backend/tableService'
import { asUser } from '@/session'

/** The calls of a cart that lives on the server. */
export interface CartCalls {
  dishes(query: DishQuery): Promise<{ goodsList?: DishRow[] }>
  read(): Promise<OrderingInfo>
  change(change: CartChange): Promise<unknown>
  empty(): Promise<unknown>
  /** What is asked before it is emptied. */
  emptyQuestion: string
}

/** The user's own cart at a restaurant. The mode is empty until one is chosen. */
export const takeOutCalls = (shopId: Id, mode: () => Id): CartCalls => ({
  dishes: query => asUser(restaurants.getGoodsLists, { ...query, shopId, type: mode() }),
  read: () => asUser(restaurants.findOrderingInfo, { shopId }),
  change: change => asUser(restaurants.ordering, { ...change, shopId, type: mode() }),
  empty: () => asUser(restaurants.emptyGoods, { shopId, type: mode() }),
  emptyQuestion: '确定要清空购物车吗？',
})

/** The cart that all at a table share. */
export const tableCalls = (id: Id, shopId: Id): CartCalls => ({
  dishes: query => asUser(tables.getGoodsList, { ...query, id, shopId }),
  read: () => asUser(tables.findOrderingInfo, { id }),
  change: change => asUser(tables.tableOrdering, { ...change, id }),
  empty: () => asUser(tables.emptyGoods, { id }),
  emptyQuestion: '同桌选的菜品会一起清空，确定吗？',
})
