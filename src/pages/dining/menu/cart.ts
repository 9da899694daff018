import type { CartChange, DishRow, OrderingInfo, OrderingLine } from '@/backend/records/common/dishes'
import type { Reading } from '@/composables/useLoaded'

export type CartLine = OrderingLine & Pick<DishRow, 'minPurchase'>

/** What goes into a cart. */
export type Addition = Pick<CartChange, 'shopGoodsId' | 'skuId' | 'num'>

/** What the menu asks of a cart, wherever that is kept. */
export interface MenuCart {
  /** Nothing until they are known. */
  readonly lines: CartLine[] | undefined
  readonly totalPrice: number | undefined
  step(line: CartLine, by: 1 | -1): unknown
  clear(): Promise<boolean>
  /** Only a cart on the server takes variants and typed quantities. */
  readonly server?: ServerSide
}

export interface ServerSide {
  readonly reading: Reading<OrderingInfo>
  /** Whether the total has yet to follow a change. */
  isBehind(): boolean
  reload(): Promise<boolean>
  /** These two return whether it is done. */
  addDish(addition: Addition): Promise<boolean>
  setCount(line: CartLine, num: number): Promise<boolean>
}

export const keyOf = ({ shopGoodsId, skuId }: Pick<CartChange, 'shopGoodsId' | 'skuId'>) =>
  `${shopGoodsId} ${skuId || ''}`

export const unitsIn = (lines: OrderingLine[] = [], counts: (line: OrderingLine) => boolean = () => true) =>
  lines.reduce((units, line) => units + (counts(line) ? line.num : 0), 0)

export const chargedPrice = ({ price, discountPrice = -1 }: Pick<DishRow, 'price' | 'discountPrice'>) =>
  discountPrice >= 0 ? discountPrice : price

/** The line that a dish has, or would have, with so many of it in the cart. */
export const lineOf = (dish: DishRow, num: number): CartLine => ({
  shopGoodsId: dish.id,
  shopGoodsName: dish.name,
  shopGoodsImg: dish.headImgUrl,
  price: chargedPrice(dish),
  num,
  stock: dish.stock,
  catalogId: dish.catalogId,
  purchase: dish.purchase,
  minPurchase: dish.minPurchase ?? 1,
  buyedNum: dish.buyedNum,
})

/** Why a quantity cannot be had; each returns nothing where it can. */
export const whyNot = {
  tooFew: (num: number, least = 0) => (num < least ? `该商品${least}件起购` : undefined),
  overStock: (num: number, stock = Infinity) => (num > stock ? `该商品库存只有${stock}件` : undefined),
  overLimit: (num: number, limit = 0) => (limit && num > limit ? `该商品每人限购${limit}件` : undefined),
  overGroupStock: (num: number, stock = Infinity) => (num > stock ? '开团没那么多库存~' : undefined),
}
