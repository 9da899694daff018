import { getCartList, integralGoodsDetail } from '@/backend/mall'
import { Failed, ignoreFailed, needed } from '@/backend/reply'
import { inform } from '@/host'
import { asUser } from '@/session'
import { assign } from '@/utils/assign'
import { isSameId } from '@/utils/ids'
import { lineFigures } from '../goods/checkoutGoods'
import { figuresOf, groupFiguresOf } from '../goods/terms'
import type { Purchase } from './purchase'

/** What another phone has removed or ordered meanwhile can't be bought here: `leave` leads back to what is left. */
async function renewCart({ lines }: Purchase, leave: () => void) {
  const { list = [] } = await asUser(getCartList)
  const inCart = list.flatMap(shop => shop.shoppingCartList ?? [])
  for (const line of lines) {
    const present = inCart.find(({ id }) => id === line.id)
    if (!present) {
      void inform({ title: '提示', text: '部分商品已不在购物车中，请重新选择' }).then(leave)
      throw new Failed()
    }
    const { price, point, stock, skuId, skuAttrVal } = present
    assign(line, { price, point, stock, skuId, tagList: skuAttrVal?.split('+') })
  }
}

async function renewGoods({ first, mode }: Purchase) {
  const data = await asUser(integralGoodsDetail, { id: first.goodsId })
  const info = { ...data, goods: needed(data.goods) }
  const variant = info.skuList?.find(({ id }) => isSameId(id, first.skuId))
  const inGroup = mode === 'group'
  const figures = inGroup ? groupFiguresOf(info, variant) : figuresOf(info, variant)
  assign(first, lineFigures(figures, inGroup))
}

/**
 * The pricing calls name no unit prices, so those that were handed over are read where they came from. Tells whether
 * the answer came. A set meal is priced as a whole, and a gift has no price.
 */
export async function renewPrices(purchase: Purchase, leave: () => void) {
  if (purchase.mode === 'meal' || purchase.mode === 'gift') return true
  const renewal = purchase.mode === 'cart' ? renewCart(purchase, leave) : renewGoods(purchase)
  return renewal.then(() => true, ignoreFailed)
}
