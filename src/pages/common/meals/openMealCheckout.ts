import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'
import { forget, store } from '@/platform/storage'

const path = '/packagesB/takeSureOrder/main'

/** `activityFlag` in the checkout's query and calls. */
export const mealActivities = { setMeal: 1, group: 2, prize: 3 } as const

/** The restaurant, and the ordering mode where one was chosen. */
interface Counter {
  data: Id
  orderDishesType: Id
}

/** `stock` is the quantity. */
export interface SingleDish {
  goodsId: Id
  skuId: Id
  stock: number
}

/** The checkout reads the cart from the server. */
export function checkOutCart(counter: Counter) {
  forget('goodsList')
  openPage(path, { ...counter })
}

/** Joins the group `groupFlag`, or else opens a new one. */
export function checkOutGroup(counter: Counter, dish: SingleDish, groupId: Id, groupFlag?: string) {
  store('goodsList', dish)
  openPage(path, {
    ...counter,
    teamPayFlag: true,
    groupFlag,
    activityFlag: mealActivities.group,
    activeityId: groupId,
  })
}

export function checkOutPrize(counter: Counter, dish: SingleDish, prizeId: Id) {
  store('goodsList', dish)
  openPage(path, { ...counter, activityFlag: mealActivities.prize, activeityId: prizeId })
}

/** The checkout reads the set meal from storage `setId` and `sureList`. */
export const checkOutSetMeal = (counter: Counter) =>
  openPage(path, { ...counter, isMeal: true, activityFlag: mealActivities.setMeal })
