/*
 * Turns the shelves of wine rows into goods with SKUs, stock and prices, and finds and prices them
 * for cart, checkout and detail pages. The list is built as shared state, so goods and shelves can
 * be compared by identity. Prices stay in fen up to priceTag, which gives the app yuan, and a
 * discount is judged anew at each pricing.
 */
import { dice, fen, now, number, part, refuse, yuan } from '../../../core'
import { type Attribute, type Sku, variantsOf } from '../../common/goods/variants'
import { catalogues, type Row, type Shelf } from './wines'

/** Who sells to the shops. */
export const chain = {
  shopId: 1,
  shopName: 'Orvessa总仓',
  shopImg: '/oss/static/image/z-logo.png',
  shopAddr: '浙江省杭州市萧山区江东一路600号',
  servicePhone: '4008800100',
}

export interface Goods extends Row {
  catalogId: number
  classifyFlag: string
  shelf: Shelf
  headImgUrl: string
  /**
   * In milliseconds. Goods without a discount get the moment at which the list was built.
   */
  discountEnd: number
  keyList: Attribute[]
  skuList: Sku[]
}

export const goodsList = part(() => {
  const rows = catalogues.flatMap(({ id: catalogId, classifyFlag, shelves }) =>
    shelves.flatMap(shelf => shelf.goods.map(row => ({ ...row, shelf, catalogId, classifyFlag }))),
  )
  return rows.map((row): Goods => {
    const { id } = row
    const roll = dice(`goods ${id}`)
    // A stock given in the row wins, even 0; otherwise it is 60 plus a roll.
    const { keyList, skuList } = variantsOf(row, () => row.stock ?? 60 + roll(200))
    // A SKU without attributes of its own is labelled with the shelf's unit.
    for (const sku of skuList) sku.attrVal ||= row.shelf.unit
    const discountEnd = now().getTime() + (row.discount?.hours ?? 0) * 3600_000
    return { ...row, keyList, skuList, discountEnd, headImgUrl: `/oss/static/goods/${id}.png` }
  })
})

export function findSku(id: unknown) {
  for (const goods of goodsList())
    for (const sku of goods.skuList) if (sku.id === number(id)) return { goods, sku }
  return refuse('商品规格不存在')
}

export const discountOf = ({ discount, discountEnd }: Goods) =>
  discountEnd > now().getTime() ? discount : undefined

/** What a unit costs now, what it cost before, and what comes on top of it. */
export function offer(goods: Goods, { price }: Sku) {
  // With a part of 0.8, 10,000 fen become 8000 and priceDraw keeps the 10,000; without a discount
  // priceDraw is 0.
  const discount = discountOf(goods)
  return {
    price: discount ? Math.round(price * discount.part) : price,
    priceDraw: discount ? price : 0,
    promotionPrice: fen(goods.promotion),
  }
}

/** The same as the app is told it. */
export function priceTag(goods: Goods, sku: Sku) {
  const { price, priceDraw, promotionPrice } = offer(goods, sku)
  return { price: yuan(price), priceDraw: yuan(priceDraw), promotionPrice: yuan(promotionPrice) }
}
