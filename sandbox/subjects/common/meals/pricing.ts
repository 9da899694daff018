/** What dishes cost a guest, and how many of them may be had. Amounts are fen. */
import { assign } from '../../../../src/utils/assign'
import { refuse, sum } from '../../../core'
import { unitsSold } from '../../mall/goods/goods'
import type { Wish } from '../orders/making'
import { costOf, type Order } from '../orders/record'
import { type Dish, dishSaving, findDish } from './dishes'
import { addOnsOf, wholeTable } from './meals'
import { restaurantOf } from './restaurants'

/** The list price of the dishes, and what the restaurant takes off before any coupon. */
export function priceDishes(shopId: number, wishes: Wish[]) {
  const lines = wishes.map(({ goodsId, skuId, stock }) => ({ ...findDish(goodsId, skuId), stock }))
  const listed = sum(lines, ({ sku, stock }) => sku.price * stock)
  const sale = sum(lines, ({ dish, sku, stock }) => dishSaving(dish, sku) * stock)
  const member = sum(lines, ({ dish, sku, stock }) =>
    dish.forMembers ? Math.round(sku.price / 10) * stock : 0,
  )
  const rule = restaurantOf(shopId).spendAndSave
  const full = rule && listed - sale - member >= rule.from ? rule.off : 0
  return { listed, sale, member, full }
}

/** The same as an order holds it. */
export function discountsOn(shopId: number, wishes: Wish[]) {
  const { sale, member, full } = priceDishes(shopId, wishes)
  return { discounts: { cuponPrice: sale + member, fullCupon: full }, savings: { sale } }
}

/** After a table's dishes have changed. What is spent for a reduction counts over all its orders. */
export function repriceTable(host: Order) {
  const all = [host, ...addOnsOf(host)]
  let { full } = priceDishes(host.shopId, wholeTable(host).lines)
  for (const order of all) {
    const { discounts, savings } = discountsOn(host.shopId, order.lines)
    const fullCupon = Math.min(full, costOf(order.lines) - discounts.cuponPrice)
    full -= fullCupon
    assign(order, { savings, discounts: { ...order.discounts, ...discounts, fullCupon } })
  }
}

export const whyTooFew = ({ name, minPurchase }: Dish, stock: number) =>
  stock < minPurchase ? `${name}${minPurchase}件起购` : undefined

/** Why the user cannot have these dishes at this restaurant; nothing where they can. */
export function whyNotDishes(userId: number, shopId: number, wishes: Wish[]) {
  for (const { goodsId, skuId, stock } of wishes) {
    const { dish, sku } = findDish(goodsId, skuId)
    const { name, purchase } = dish
    const wanted = sum(wishes, wish => (wish.goodsId === goodsId ? wish.stock : 0))
    if (dish.shopId !== shopId) return '菜品不存在'
    if (!Number.isInteger(stock) || stock < 1) return '菜品数量不正确'
    if (stock > sku.stock) return sku.stock ? `${name}库存不足，仅剩${sku.stock}件` : `${name}已售罄`
    const tooFew = whyTooFew(dish, stock)
    if (tooFew) return tooFew
    if (purchase && wanted + unitsSold(goodsId, userId) > purchase) return `${name}每人限购${purchase}件`
  }
}

export function checkDishes(userId: number, shopId: number, wishes: Wish[]) {
  const reason = whyNotDishes(userId, shopId, wishes)
  if (reason) refuse(reason)
}
