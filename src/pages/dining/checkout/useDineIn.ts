/*
 * Prices the dishes handed over in the query, and orders and pays for them. `meal` gathers the
 * restaurant, the present prices and the discounts; the checkout draws its charge from that and
 * reloads it through `readAgain`. Paying goes through `orderAndPay`, which is given the steps that
 * create the order and clear the cart.
 */
import { ref } from 'vue'
import { getShopOrderPrice } from '@/backend/mall'
import type { LocalCartLine } from '@/backend/records/common/dishes'
import { Failed, whenRefused } from '@/backend/reply'
import { createFoodOrder, getGoodsList } from '@/backend/restaurants'
import { useLoaded } from '@/composables/useLoaded'
import { type Query, toast } from '@/host'
import { costOf, sumOf, toMoney } from '@/pages/common/payment/deductions'
import type { Checkout } from '@/pages/common/payment/useCheckout'
import { readShop } from '@/pages/common/shops/readShop'
import { asUser, commit, getters } from '@/session'
import { Add } from '@/utils/decimals'
import { isSameId } from '@/utils/ids'
import { parseJson } from '@/utils/json'
import { chargedPrice } from '../menu/cart'
import { useMealCheckout } from './useMealCheckout'
import { useOrderAndPay } from './useOrderAndPay'

const tellNotPaid = whenRefused(({ message }) =>
  toast(['支付失败', message].filter(Boolean).join('：'), { duration: 2000 }),
)

/** The dishes of a cart that lives on the phone, with the restaurant's service fee and discounts. */
export function useDineIn({ shopId = '', orderObj }: Query) {
  const parsed = parseJson<LocalCartLine[]>(orderObj)
  // Anything but a list counts as an empty cart, which the load below turns into a failure.
  const cart = Array.isArray(parsed) ? parsed : []
  // `stock` is how many of the dish are wanted. The same text goes to the discounts and to the
  // order, so both concern the same dishes, and neither carries a price.
  const goodsList = JSON.stringify(cart.map(({ goodsId, stock }) => ({ goodsId, stock })))
  const remarks = ref('')

  /** The cart keeps the price at which a dish went in, and the server charges the present one. */
  async function atPresentPrice(line: LocalCartLine) {
    const found = await asUser(getGoodsList, { shopId, name: line.name })
    // The search is by name, which may find other dishes too, so the id decides. A dish that is
    // not found keeps the cart's price.
    const dish = found.goodsList?.find(({ id }) => id === line.goodsId)
    return dish ? { ...line, price: chargedPrice(dish) } : line
  }

  const meal = useLoaded(async () => {
    if (!cart.length) throw new Failed('请先下单')
    const [restaurant, { cuponPrice1, cuponPrice3 }, dishes] = await Promise.all([
      readShop(shopId),
      asUser(getShopOrderPrice, { shopId, goodsList }),
      Promise.all(cart.map(atPresentPrice)),
    ])
    const servicePrice = toMoney(restaurant.servicePrice)
    const allMoney = sumOf(dishes, ({ price, stock }) => costOf(price, stock))
    // The amount is before discounts, which `charge` passes on separately: 6 × 36 + 5 for service
    // = 221, with 20 off.
    return {
      restaurant,
      dishes,
      servicePrice,
      amount: Add(allMoney, servicePrice),
      memberDisCount: toMoney(cuponPrice1),
      fullDisCount: toMoney(cuponPrice3),
    }
  })

  const checkout: Checkout = useMealCheckout({
    variant: () => 'dineIn',
    shopId: () => shopId,
    charge: () =>
      meal.data && {
        amount: meal.data.amount,
        discount: Add(meal.data.memberDisCount, meal.data.fullDisCount),
      },
    readAgain: meal.load,
    pay: shown => orderAndPay(remarks.value, shown),
  })

  // Comes after the checkout because it needs `checkout.leave`; `pay` above refers to it only when
  // called, and by then it is set.
  const orderAndPay = useOrderAndPay({
    shopId,
    kind: () => 'bill',
    async create(remarks: string) {
      const { order } = await asUser(createFoodOrder, { shopId, goodsList, remarks, payWay: 1 }).catch(
        tellNotPaid,
      )
      return order?.id
    },
    ordered() {
      // The carts of other restaurants are kept; only this one's dishes have been ordered.
      const otherCarts = getters.getOrderInfo().filter(({ id }) => !isSameId(id, shopId))
      commit('setOrderInfo', otherCarts)
    },
    leave: checkout.leave,
  })

  return { meal, remarks, checkout }
}
