/** Goods or dishes of one shop that cost less together, whichever of their variants are chosen. */
import { goodsSources } from '../../../../src/backend/records/common/goodsCodes'
import { fen, type Handlers, number, refuse, sum, yuan } from '../../../core'
import type { Sku } from '../../common/goods/variants'
import { mallOf, sellerOf, shopOf } from '../../common/malls/shops'
import { dishLine, findDish } from '../../common/meals/dishes'
import type { Draft } from '../../common/orders/kind'
import { recordsIn, type Wish } from '../../common/orders/making'
import { costOf } from '../../common/orders/record'
import { findWare, type Ware, wareLine } from '../goods/goods'
import { goodsDraft } from '../goods/orderKind'

/**
 * The two kinds a set meal can have. They decide whether its `goodsIds` are looked up as wares or
 * as dishes.
 */
const { mall: ofGoods, dish: ofDishes } = goodsSources

/** `off` is what it saves, in yuan. */
const setMeals = [
  { id: 601, goodsType: ofGoods, goodsIds: [501, 502, 503], off: 40 },
  { id: 602, goodsType: ofGoods, goodsIds: [501, 505], off: 10, barsCoupons: true },
  { id: 603, goodsType: ofGoods, goodsIds: [511, 512], off: 13 },
  { id: 651, goodsType: ofDishes, goodsIds: [701, 705, 707], off: 9.8 },
  { id: 652, goodsType: ofDishes, goodsIds: [701, 702, 703, 706], off: 22 },
]

/**
 * Derived from the table, so a new field in any row shows up here by itself.
 */
type SetMeal = (typeof setMeals)[number]

const setMealOf = (id: unknown) => setMeals.find(meal => meal.id === number(id)) ?? refuse('套餐不存在')

/** One of each of its dishes, in the variants that the JSON text names. */
function wishesFor({ goodsIds }: SetMeal, goodList: unknown): Wish[] {
  const chosen = recordsIn(goodList)
  // Joined as text, so ids may arrive as numbers or strings, but the goods must be complete,
  // without extras and in the table's order: for meal 602, '501,505' passes and '505,501' is
  // refused.
  if (chosen.map(({ goodsId }) => goodsId).join() !== goodsIds.join()) refuse('套餐商品不正确')
  return chosen.map(({ goodsId, skuId }) => ({ goodsId: number(goodsId), skuId: number(skuId), stock: 1 }))
}

/** The price is in fen. */
export function priceSetMeal(id: unknown, goodList: unknown) {
  const meal = setMealOf(id)
  // The same wishes are turned into order lines by the ware or the dish lookup, so price and
  // points come from the chosen variants. The saving is subtracted once for the whole meal: 10
  // yuan off for meal 602 takes 1000 fen from the sum.
  const lines = wishesFor(meal, goodList).map(meal.goodsType === ofGoods ? wareLine : dishLine)
  return {
    price: costOf(lines) - fen(meal.off),
    point: sum(lines, ({ point }) => point),
  }
}

/** What is ordered with a set meal, what it saves in fen, and why it takes no coupon. */
export function setMealTerms(id: unknown, goodList: unknown) {
  const meal = setMealOf(id)
  // The message doubles as the flag: undefined means that coupons are allowed.
  const couponMsg = meal.barsCoupons ? '该套餐不可使用优惠券' : undefined
  return { wishes: wishesFor(meal, goodList), cuponPrice: fen(meal.off), couponMsg }
}

/**
 * An ordinary goods draft with the saving laid on top as a discount in fen. The spread comes
 * first, so these `discounts` and this `couponMsg` replace any that the goods draft brings.
 */
export function setMealDraft(id: unknown, goodList: unknown, delivery: 1 | 2 = 1): Draft {
  const { wishes, cuponPrice, couponMsg } = setMealTerms(id, goodList)
  return { ...goodsDraft(wishes, delivery), discounts: { cuponPrice }, couponMsg }
}

/**
 * Stock and price are the variant's own, while `point` is handed in by the caller and stays 0 for
 * dishes.
 */
const variantView = (goodsId: number, { id, attrVal, stock, price }: Sku, point = 0) => ({
  id,
  goodsId,
  attrVal,
  stock,
  point,
  price: yuan(price),
})

/**
 * The fields that goods and dishes share. Price and stock are those of the given variant; the
 * position is that of the mall the shop belongs to, while the address is the seller's.
 */
function common(
  { id, name, headImgUrl, shopId }: Pick<Ware, 'id' | 'name' | 'headImgUrl' | 'shopId'>,
  sku: Sku,
) {
  const { shopName, shopAddr } = sellerOf(shopId)
  const { lat, lon } = mallOf(shopOf(shopId).marketId)
  return {
    id,
    name,
    headImgUrl,
    shopId,
    shopName,
    takeAddr: shopAddr,
    lat,
    lon,
    price: yuan(sku.price),
    stock: sku.stock,
  }
}

/**
 * Goods without any choice of variant have an empty `keyList` and get an empty `skuList`, even
 * though a variant exists behind them and supplies the price and stock.
 */
function wareView(id: number) {
  const { ware, sku } = findWare(id)
  const { goodsKind, emsType, point, keyList, skuList } = ware
  return {
    ...common(ware, sku),
    goodsKind,
    emsType,
    jifen: point,
    skuList: keyList.length ? skuList.map(one => variantView(id, one, point)) : [],
  }
}

/**
 * Differs from `wareView` in shape: variants sit in `skuMap`, which holds the one variant that was
 * found and is undefined when the dish offers no choice.
 */
function dishView(id: number) {
  const { dish, sku } = findDish(id)
  const { keyList } = dish
  return {
    ...common(dish, sku),
    skuMap: keyList.length ? { skuList: variantView(id, sku), keyList } : undefined,
  }
}

/**
 * Prices the meal with the goods alone and no `skuId`, so the figure is for the variants that the
 * lookups settle on by themselves. `cuponPrice` is `off` unchanged, because both are yuan here;
 * `price` comes in fen and is converted.
 */
function mealView({ id, goodsType, goodsIds, off }: SetMeal) {
  const { price, point } = priceSetMeal(
    id,
    goodsIds.map(goodsId => ({ goodsId })),
  )
  const goodsList = goodsIds.map(goodsId => (goodsType === ofGoods ? wareView(goodsId) : dishView(goodsId)))
  return { id, goodsType, price: yuan(price), point, cuponPrice: off, goodsList }
}

/**
 * The list takes goods when no `goodsType` is given, and shows the meals that contain the goods
 * asked about: 501 finds meals 601 and 602.
 */
export const handlers: Handlers = {
  '/discountBetween/getDiscountBetweenList.json': ({ params }) => ({
    discountBetweenList: setMeals
      .filter(({ goodsType }) => goodsType === (number(params.goodsType) || ofGoods))
      .filter(({ goodsIds }) => goodsIds.includes(number(params.goodsIds)))
      .map(mealView),
  }),
  '/discountBetween/getDiscountBetween.json'({ params }) {
    const discountBetween = mealView(setMealOf(params.id))
    // The picture is that of the first item's shop, which stands for the whole meal as all its
    // goods belong to one shop.
    return { discountBetween, shopImg: shopOf(discountBetween.goodsList[0]?.shopId).logoUrl }
  },
  '/discountBetween/getDiscountBetweenCuponPrice.json'({ params: { id, goodList } }) {
    const { price, point } = priceSetMeal(id, goodList)
    const { cuponPrice, couponMsg } = setMealTerms(id, goodList)
    // 1 means that the meal bars coupons, not that it takes them.
    const isCoupon = couponMsg ? 1 : 0
    return { setMealPrice: yuan(price), point, cuponPrice: yuan(cuponPrice), isCoupon, couponMsg }
  },
}
