/** The figures by which restaurants are listed and sorted. */
import { refuse, text, yuan } from '../../../core'
import { orders } from '../orders/ledger'
import { promotionLabels, restaurantOf } from './restaurants'
import { reviewsOf, scoresOf } from './reviews'

export function restaurantFigures(id: number) {
  const restaurant = restaurantOf(id)
  return {
    shopScore: scoresOf(id).shopScore,
    perAvg: yuan(restaurant.perAvg),
    fullMinusFlag: promotionLabels(restaurant),
  }
}

/** The ledger has no meals of the restaurants that were reviewed before it began. */
const sales = (id: number) => orders().filter(({ shopId }) => shopId === id).length || reviewsOf(id).length
const score = (id: number) => scoresOf(id).shopScore
const price = (id: number) => restaurantOf(id).perAvg

/** `orderBy` looks like SQL, but is only ever looked up here. */
const rankings = new Map<string, (id: number) => number>([
  ['', () => 0],
  ['TOTAL_ORDER DESC', id => -sales(id)],
  ['TOTAL_ORDER ASC', sales],
  ['SHOP_SCORE  DESC', id => -score(id)],
  ['SHOP_SCORE ASC', score],
  ['PER_AVG   DESC', id => -price(id)],
  ['PER_AVG  ASC', price],
])

export function sorted<Row extends { id: number }>(rows: Row[], orderBy: unknown) {
  const rank = rankings.get(text(orderBy)) ?? refuse('排序方式不正确')
  return rows.toSorted((one, other) => rank(one.id) - rank(other.id))
}
