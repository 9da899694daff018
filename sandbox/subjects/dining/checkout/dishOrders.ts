/** How chosen dishes become an order. Amounts are fen. */
import { refuse } from '../../../core'
import { dishLine } from '../../common/meals/dishes'
import { checkDishes, discountsOn } from '../../common/meals/pricing'
import { checkOpen, type Restaurant } from '../../common/meals/restaurants'
import type { Wish } from '../../common/orders/making'

/** The dishes at their list prices, with the restaurant's own discounts. */
export function dishesDraft(userId: number, restaurant: Restaurant, wishes: Wish[]) {
  const { id: shopId } = restaurant
  checkOpen(restaurant)
  if (!wishes.length) refuse('还没有选择菜品')
  checkDishes(userId, shopId, wishes)
  return { shopId, lines: wishes.map(dishLine), ...discountsOn(shopId, wishes) }
}
