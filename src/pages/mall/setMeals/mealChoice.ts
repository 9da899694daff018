import { goodsSources } from '@/backend/records/common/goodsCodes'
import type { DishVariant, MealDish, MealPrice, SetMeal } from '@/backend/records/mall/setMeals'
import { checkOutSetMeal } from '@/pages/common/meals/openMealCheckout'
import { unitCost } from '@/pages/common/payment/deductions'
import { enterCheckout } from '@/pages/common/payment/enterCheckout'
import { store, stored } from '@/platform/storage'
import { commit } from '@/session'

/** A dish as it would be bought: in the variant that was picked, else in its first. */
export function choiceOf(dish: MealDish, picked?: DishVariant) {
  const first = dish.skuList?.[0] ?? dish.skuMap?.skuList
  const variant = picked ?? first
  const { price, stock = 0 } = variant ?? dish
  /** Only the variants in a list bring points of their own. */
  const { point } = (dish.skuList?.length ? variant : first) ?? {}
  return {
    dish,
    variant,
    goodsId: variant?.goodsId ?? dish.id,
    price: unitCost(price),
    stock,
    jifen: point ?? dish.jifen,
  }
}

export type MealChoice = ReturnType<typeof choiceOf>

/** How the server is told the choices. */
export const goodListOf = (choices: MealChoice[]) =>
  JSON.stringify(choices.map(({ goodsId, variant }) => ({ skuId: variant?.id, goodsId })))

export const sureListOf = (choices: MealChoice[]) =>
  choices.map(({ goodsId, variant }) => ({ goodsId, skuId: variant?.id ?? '' }))

function lineOf({ dish, variant, goodsId, price, jifen }: MealChoice) {
  const { name: goodsName, headImgUrl: goodsImg, goodsKind, emsType, shopName, takeAddr, lat, lon } = dish
  return {
    goodsId,
    goodsName,
    goodsImg,
    skuId: variant?.id,
    stock: 1,
    priceDraw: price,
    point: jifen,
    tagList: variant?.attrVal?.split('-'),
    goodsKind,
    emsType,
    shopName,
    takeAddr,
    lat,
    lon,
  }
}

/** Hands the meal to the checkout of the mall, or to that of its restaurant. */
export function buyMeal(
  { id, goodsType }: SetMeal,
  choices: MealChoice[],
  { setMealPrice }: MealPrice,
  shopImg?: string,
) {
  const { shopId = '', shopName = '' } = choices[0]?.dish ?? {}
  const getDiscountBetweenCuponPriceParams = { id, goodList: goodListOf(choices) }
  const goods = [
    {
      shopId,
      shopName,
      shopImg,
      setMealPrice,
      getDiscountBetweenCuponPriceParams,
      goodsList: choices.map(lineOf),
    },
  ]
  if (goodsType === goodsSources.mall) return enterCheckout(goods, { isMeal: true, activityFlag: 1 })

  store('sureList', sureListOf(choices))
  store('setId', id)
  commit('setGoodsListIno', goods)
  checkOutSetMeal({ data: shopId || stored('restaurantId'), orderDishesType: stored('orderDishesType') })
}
