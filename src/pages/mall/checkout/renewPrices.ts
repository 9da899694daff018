import { getCartList, integralGoodsDetail } from '@/backend/mall'
import { ignoreFailed, needed } from '@/backend/reply'
import { toMoney } from '@/pages/common/payment/deductions'
import { asUser } from '@/session'
import { Sub } from '@/utils/decimals'
import { figuresOf, groupFiguresOf } from '../goods/terms'
import type { Purchase } from './purchase'

async function renewCart({ lines }: Purchase) {
  const { list = [] } = await asUser(getCartList)
  for (const { id, price, point, stock } of list.flatMap(shop => shop.shoppingCartList ?? []))
    for (const line of lines) if (line.id === id) Object.assign(line, { price, point, stock })
}

async function renewGoods({ first, mode }: Purchase) {
  const data = await asUser(integralGoodsDetail, { id: first.goodsId })
  const info = { ...data, goods: needed(data.goods) }
  const variant = info.skuList?.find(({ id }) => id === Number(first.skuId))
  const { price, point, priceDraw } = (mode === 'group' ? groupFiguresOf : figuresOf)(info, variant)
  const discountDraw = Math.max(0, Sub(toMoney(priceDraw), toMoney(price)))
  Object.assign(first, { price, point, priceDraw }, mode === 'group' && { groupPrice: price, discountDraw })
}

/**
 * The pricing calls name no unit prices, so those that were handed over are read where they came from. Tells whether
 * the answer came. A set meal is priced as a whole, and a gift has no price.
 */
export async function renewPrices(purchase: Purchase) {
  if (purchase.mode === 'meal' || purchase.mode === 'gift') return true
  return (purchase.mode === 'cart' ? renewCart : renewGoods)(purchase).then(() => true, ignoreFailed)
}
