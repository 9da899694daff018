import type { CartLine, ShelfGoods } from '@/backend/records/purchasing'

/** What can be ordered, as a row on the shelf and in the cart shows it. */
export interface Orderable {
  goodsId: number
  skuId: number
  name: string
  image: string
  variant?: string
  price: number
  promotionPrice: number
  quantity: number
  barCode?: string
}

/** A shelf offers the first variant of its goods. */
export const fromShelf = (goods: ShelfGoods): Orderable => {
  const sku = goods.skuList[0]
  return {
    goodsId: goods.id,
    skuId: sku?.id ?? 0,
    name: goods.name,
    image: goods.headImgUrl,
    price: sku?.price ?? 0,
    promotionPrice: sku?.promotionPrice ?? 0,
    quantity: goods.shoppingCartNum,
    barCode: goods.barCode,
  }
}

export const fromCart = (line: CartLine): Orderable => ({
  goodsId: line.goodsId,
  skuId: line.skuId,
  name: line.goodsName,
  image: line.goodsImg,
  variant: line.skuAttrVal,
  price: line.price,
  promotionPrice: line.promotionPrice,
  quantity: line.stock,
})
