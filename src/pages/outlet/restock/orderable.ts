import type { CartLine, ShelfGoods } from '@/backend/records/outlet/purchasing'

/** What can be ordered, as a row on the shelf and in the cart shows it. */
export interface Orderable {
  /** Tells the row from all others, on the shelf and in the cart. */
  row: string
  goodsId: number
  skuId?: number
  name: string
  image: string
  variant?: string
  price?: number
  promotionPrice?: number
  quantity: number
  barCode?: string
}

/** A shelf offers the first variant of its goods. */
export const fromShelf = (goods: ShelfGoods): Orderable => {
  const sku = goods.skuList?.[0]
  return {
    row: `goods ${goods.id}`,
    goodsId: goods.id,
    skuId: sku?.id,
    name: goods.name,
    image: goods.headImgUrl,
    price: sku?.price,
    promotionPrice: sku?.promotionPrice,
    quantity: goods.shoppingCartNum ?? 0,
    barCode: goods.barCode,
  }
}

export const fromCart = (line: CartLine): Orderable => ({
  row: `line ${line.id}`,
  goodsId: line.goodsId,
  skuId: line.skuId,
  name: line.goodsName,
  image: line.goodsImg,
  variant: line.skuAttrVal,
  price: line.price,
  promotionPrice: line.promotionPrice,
  quantity: line.stock,
})
