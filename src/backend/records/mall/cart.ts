import type { Id } from '../basics'
import type { GoodsAttribute, SkuInfo } from '../common/goods'
import type { CheckoutLine, CheckoutShop } from './checkout'

/** What one unit costs. */
export interface CartPriceTag {
  price?: number | string
  point?: number
  discountPrice?: number | string
}

export interface CartLine extends CheckoutLine, CartPriceTag {
  id: number
  skuId?: number
  /** The variant's values, joined by "+". */
  skuAttrVal?: string
  /** How many the shop has of the variant. */
  totalStock: number
  /** The most that one user may buy, 0 for any number, and how many this one has bought. */
  limitNum?: number
  buyedNum?: number
  /** 1 and 4 are sold at `price`, all others at `discountPrice`. */
  goodsType?: number
  /** What comes off the whole line under the present selection. */
  cuponPrice?: number
  skuList?: (Pick<SkuInfo, 'id' | 'attrVal' | 'attrPath'> & CartPriceTag & { stock: number })[]
  keyList?: GoodsAttribute[]
}

/** One shop's part of the mall's cart, and where its goods are picked up. */
export interface CartShop
  extends Omit<CheckoutShop, 'goodsList'>,
    Pick<CheckoutLine, 'takeAddr' | 'lat' | 'lon'> {
  shoppingCartList?: CartLine[]
}

type Choice = Pick<CartLine, 'stock' | 'price' | 'point' | 'skuId' | 'skuAttrVal'>

declare module '../../calls' {
  interface Calls {
    '/shoppingcart/getShoppingCartList.json': { answers: { list?: CartShop[] } }
    '/shoppingcart/addShoppingCart.json': { asks: Choice & { goodsId: Id } }
    '/shoppingcart/updateShoppingCart.json': {
      asks: Choice & { id: Id }
      answers: { shoppingCart?: CartLine }
    }
    '/shoppingcart/delShoppingCart.json': { asks: { ids: string } }
  }
}
