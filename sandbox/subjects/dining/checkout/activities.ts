/** Dishes that are ordered past the cart: a set meal, a group buy or a prize. Amounts are fen. */
import { number, refuse } from '../../../core'
import { enterGroup } from '../../common/groupBuys/groups'
import { quoteGroup } from '../../common/groupBuys/offers'
import { findDish } from '../../common/meals/dishes'
import type { Draft, Params } from '../../common/orders/kind'
import { recordsIn, type Wish } from '../../common/orders/making'
import { usableGift } from '../../mall/checkout/gifts'
import { setMealTerms } from '../../mall/setMeals/setMeals'

interface Activity {
  wishes: Wish[]
  saving: number
  barsCoupons?: boolean
  offeredNumber?: number
  /** Takes its place or its prize, and returns what the order keeps of that. */
  enter?(): Partial<Draft>
}

function oneDish({ goodsList }: Params) {
  const { goodsId, skuId, stock } = recordsIn(goodsList)[0] ?? refuse('还没有选择菜品')
  const { dish, sku } = findDish(goodsId, skuId)
  return { sku, wish: { goodsId: dish.id, skuId: sku.id, stock: number(stock) } }
}

function setMeal(_: number, { activityId, goodsList }: Params): Activity {
  const { wishes, cuponPrice, couponMsg } = setMealTerms(activityId, goodsList)
  return { wishes, saving: cuponPrice, barsCoupons: Boolean(couponMsg) }
}

function group(userId: number, params: Params): Activity {
  const { sku, wish } = oneDish(params)
  const wanted = { groupId: params.activityId, groupFlag: params.groupFlag, wish }
  const { cuponPrice, offeredNumber } = quoteGroup(wanted, sku)
  const enter = () => enterGroup(userId, wanted, sku)
  return { wishes: [wish], saving: cuponPrice, barsCoupons: true, offeredNumber, enter }
}

function prize(userId: number, params: Params): Activity {
  const { sku, wish } = oneDish(params)
  const gift = usableGift(userId, { id: params.activityId, isPrize: true }, wish)
  return { wishes: [wish], saving: sku.price, barsCoupons: true, enter: () => ({ giftId: gift.id }) }
}

const byFlag: Record<number, typeof prize> = { 1: setMeal, 2: group, 3: prize }

/** Nothing where the call orders the cart. */
export const activityIn = (userId: number, params: Params) =>
  byFlag[number(params.activityFlag)]?.(userId, params)
