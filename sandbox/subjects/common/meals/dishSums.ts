/** An order's dishes and their sums, as the checkouts and the details read them. */
import { yuan } from '../../../core'
import type { Draft } from '../orders/kind'
import { costOf, type Item } from '../orders/record'
import { findDish } from './dishes'

export const dishViews = (lines: Item[]) =>
  lines.map(line => ({
    shopGoodsId: line.goodsId,
    shopGoodsName: line.goodsName,
    shopGoodsImg: line.goodsImg,
    skuAttrVal: line.skuVal,
    price: yuan(line.price),
    num: line.stock,
    // The app reads it nowhere, and it moves with every guest's order.
    stock: findDish(line.goodsId, line.skuId).sku.stock,
  }))

/** An activity's saving is off the dishes' amount; the other discounts are named apart. */
export function dishSums({ lines, discounts = {}, savings = {}, couponMsg }: Draft) {
  const { sale = 0, activity = 0 } = savings
  return {
    totalPrice2: yuan(costOf(lines) - activity),
    cuponPrice1: yuan((discounts.cuponPrice ?? 0) - sale - activity),
    cuponPrice2: yuan(sale),
    cuponPrice3: yuan(discounts.fullCupon ?? 0),
    isCoupon: couponMsg ? 1 : 0,
  }
}
