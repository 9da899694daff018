/** The mall's cart. It keeps what is wanted; prices are always those of the day. */
import { assign } from '../../../../src/utils/assign'
import {
  type Call,
  type Controls,
  fen,
  type Handlers,
  newId,
  number,
  part,
  refuse,
  sum,
  text,
  yuan,
} from '../../../core'
import type { Sku } from '../../common/goods/variants'
import { mallOf, sellerOf, shopOf } from '../../common/malls/shops'
import { type Wish, wishesIn } from '../../common/orders/making'
import { accountIn, signedIn } from '../../common/people/accounts'
import { quantityIn } from '../../outlet/restock/cart'
import { discounted, pricingView, reductionOn } from '../checkout/promotions'
import { findWare, toldPrice, unitsSold, type Ware } from '../goods/goods'

/**
 * A wish with nothing left out, tied to its owner. The stored object itself is handed about, so a
 * change to a found line changes the cart.
 */
interface Line extends Required<Wish> {
  id: number
  userId: number
}

/**
 * The goods id is the variant id without its last two digits: 50301 / 100 rounds down to 503.
 */
const lines = part((): Line[] =>
  [50101, 50301, 50501, 51401, 52301].map((skuId, nth) => ({
    id: nth + 1,
    userId: 101,
    skuId,
    goodsId: Math.floor(skuId / 100),
    stock: skuId === 50301 ? 2 : 1,
  })),
)

/**
 * The array is new but its lines are the stored ones, which add relies on to raise a stock.
 * Without a user id nothing matches.
 */
const cartOf = (userId?: number) => lines().filter(line => line.userId === userId)

/**
 * Counts lines, not units: user 101 starts with five lines that hold six units, and gets 5.
 */
export const cartCount = (userId?: number) => cartOf(userId).length

/**
 * Empty pieces go before Number would make them 0, so '3,,5' gives [3, 5] and an empty text gives
 * no ids.
 */
export const idsIn = (joined: unknown) => text(joined).split(',').filter(Boolean).map(Number)

/**
 * Keeps the order of the ids, and one id that is not in this user's cart refuses the whole call.
 * An id named twice gives the same object twice, which createCartOrder looks for.
 */
export const cartLines = (call: Call, ids: unknown) =>
  idsIn(ids).map(
    id => cartOf(signedIn(call).id).find(line => line.id === id) ?? refuse('购物车已变更，请刷新后重试'),
  )

/**
 * Needs the stored lines themselves: for a copy, indexOf gives -1 and splice would drop the last
 * line of the whole list. The Set keeps a line that is named twice from doing the same.
 */
export function removeLines(gone: Line[]) {
  for (const line of new Set(gone)) lines().splice(lines().indexOf(line), 1)
}

/** Refuses what this user cannot buy in such quantities. */
export function checkSale(userId: number, wishes: Wish[]) {
  for (const { goodsId, skuId, stock } of wishes) {
    const { ware, sku } = findWare(goodsId, skuId)
    // The limit is per goods, so all its variants among the wishes count together, while stock is
    // compared variant by variant.
    const wanted = sum(wishes, one => (one.goodsId === goodsId ? one.stock : 0))
    if (ware.offSale) refuse(`${ware.name}已下架`)
    if (stock > sku.stock) refuse(`${ware.name}库存不足，仅剩${sku.stock}件`)
    // With a limit of 2 and one unit in a standing order, wanting 2 makes 3 and is refused;
    // wanting 1 passes.
    if (ware.buyNum && wanted + unitsSold(goodsId, userId) > ware.buyNum)
      refuse(`${ware.name}每人限购${ware.buyNum}件`)
  }
}

/**
 * The variant id is taken from the variant that findWare settles on, not from the call, so it can
 * be compared with a line's id by ===.
 */
export const wishIn = ({ goodsId, skuId, stock }: Call['params']) => ({
  goodsId: number(goodsId),
  skuId: findWare(goodsId, skuId).sku.id,
  stock: quantityIn(stock),
})

/**
 * A user has one line per variant, so adding again raises it. The total is checked before anything
 * changes: 2 in the cart and 1 more are checked as 3.
 */
function add(userId: number, wish: Required<Wish>) {
  const line = cartOf(userId).find(({ skuId }) => skuId === wish.skuId)
  const stock = wish.stock + (line?.stock ?? 0)
  checkSale(userId, [{ ...wish, stock }])
  if (line) line.stock = stock
  else lines().push({ ...wish, id: newId(), userId })
}

/**
 * For one unit. What a shop takes off for spending enough is not in it, as that depends on all the
 * lines bought together.
 */
function priceTag(ware: Ware, sku: Sku) {
  const { off, goodsType } = reductionOn(ware, sku)
  return {
    price: toldPrice(sku.price),
    point: ware.point,
    discountPrice: toldPrice(sku.price - off),
    goodsType,
  }
}

const valuesOf = ({ attrVal }: Sku) => attrVal.replaceAll('-', '+')

/**
 * A limitNum of 0 means no limit. In skuList the price tag is spread after the variant, so that
 * the told price replaces the one in fen.
 */
function lineView({ id, userId, goodsId, skuId, stock }: Line) {
  const { ware, sku } = findWare(goodsId, skuId)
  const { shopId, goodsKind, emsType, keyList } = ware
  return {
    id,
    goodsId,
    skuId,
    stock,
    shopId,
    goodsKind,
    emsType,
    keyList,
    ...priceTag(ware, sku),
    goodsName: ware.name,
    goodsImg: ware.headImgUrl,
    shopName: shopOf(shopId).name,
    totalStock: sku.stock,
    limitNum: ware.buyNum ?? 0,
    buyedNum: unitsSold(goodsId, userId),
    skuAttrVal: valuesOf(sku),
    skuList: ware.skuList.map(one => ({ ...one, ...priceTag(ware, one), attrVal: valuesOf(one) })),
  }
}

function shopView(shopId: number) {
  const { shopName, shopImg, shopAddr } = sellerOf(shopId)
  const { lat, lon } = mallOf(shopOf(shopId).marketId)
  return { shopId, shopName, shopImg, takeAddr: shopAddr, lat, lon }
}

export const handlers: Handlers = {
  '/shoppingcart/getShoppingCartList.json'(call) {
    const all = cartOf(signedIn(call).id).map(lineView)
    // A Set keeps the order of first appearance, so shops come in the order of their first lines
    // in the cart.
    const list = [...new Set(all.map(({ shopId }) => shopId))].map(shopId => ({
      ...shopView(shopId),
      shoppingCartList: all.filter(line => line.shopId === shopId),
    }))
    return { list }
  },
  '/shoppingcart/addShoppingCart.json': call => add(signedIn(call).id, wishIn(call.params)),
  '/shoppingcart/updateShoppingCart.json'(call) {
    const line = cartLines(call, call.params.id)[0] ?? refuse('请选择商品')
    // What the call leaves out stays as it is on the line. The wish has neither id nor owner, so
    // the line keeps both.
    const wish = wishIn({ ...line, ...call.params })
    // A line that is too large for what is left may always shrink.
    if (wish.skuId !== line.skuId || wish.stock > line.stock) checkSale(line.userId, [wish])
    return { shoppingCart: lineView(assign(line, wish)) }
  },
  '/shoppingcart/delShoppingCart.json': call => removeLines(cartLines(call, call.params.ids)),
  '/order/getOrderPrice.json'(call) {
    const chosen = discounted(cartLines(call, call.params.shoppingCartIds))
    // Here cuponPrice covers the line's whole quantity, while discountPrice is for one unit.
    const shoppingCartList = chosen.map(({ id, ware, sku, member, sale, full }) => ({
      id,
      ...priceTag(ware, sku),
      cuponPrice: yuan(member + sale + full),
    }))
    return chosen.length ? { ...pricingView(chosen), shoppingCartList } : {}
  },
}

export const panelTitle = '购物车'

export const controls: Controls = {
  fillCart: {
    label: '放进购物车',
    about: '把商品放进用户的商城购物车',
    example: { phone: '13800000001', lines: [{ goodsId: 511, skuId: 51102, stock: 2 }] },
    run({ params }) {
      for (const wish of wishesIn(params, 503)) add(accountIn(params).id, wishIn({ ...wish }))
    },
  },
  changePrice: {
    label: '商品改价',
    about: '改变一件商城商品的单价（元），购物车里的也跟着变',
    example: { goodsId: 501, price: 150 },
    run({ params }) {
      findWare(params.goodsId, params.skuId).sku.price = fen(params.price)
    },
  },
}
