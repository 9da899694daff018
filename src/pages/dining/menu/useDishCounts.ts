import { ref, shallowReactive, watch } from 'vue'
import type { DishRow } from '@/backend/records/common/dishes'
import { type MenuCart, unitsIn } from './cart'

/** Returns how many of a dish the cart holds. Counts are kept by dish, so that a "+" wakes one row of a long menu. */
export function useDishCounts(cart: MenuCart) {
  const counts = shallowReactive(new Map<number, number>())
  const isKnown = ref(false)

  watch(
    () => cart.lines?.map(line => ({ ...line })),
    lines => {
      isKnown.value = Boolean(lines)
      const ids = [...counts.keys(), ...(lines ?? []).map(({ shopGoodsId }) => shopGoodsId)]
      const unitsOf = (id: number) => unitsIn(lines, line => line.shopGoodsId === id)
      for (const id of ids) counts.set(id, unitsOf(id))
    },
    { immediate: true },
  )

  return (dish: DishRow) => (isKnown.value ? counts.get(dish.id) : dish.buyedNum) ?? 0
}
