import { payFood } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import { foodTypes } from '@/backend/records/common/orderCodes'
import { useWrite } from '@/composables/useWrite'
import { replacePage } from '@/host'
import { isNewestSettled, mealPayment, mealRecords, newestMeal } from '@/pages/common/meals/mealPayment'
import type { Shown } from '@/pages/common/payment/checkoutSettings'
import { payFor } from '@/pages/common/payment/payFor'
import type { Checkout } from '@/pages/common/payment/useCheckout'
import { asUser } from '@/session'
import { openFoodOrder } from '../orders/openFoodOrder'

interface Ordering<Asked> {
  shopId: Id
  kind(): keyof typeof foodTypes
  /** Returns the new order's id. */
  create(asked: Asked): Promise<number | undefined>
  /** Runs as soon as the order exists. */
  ordered?(): void
  leave: Checkout['leave']
}

/** A doubt's target names the restaurant and the kinds of meal. */
function placeIn(target: string): [shopId: string, ...kinds: string[]] {
  const [shopId = '', ...kinds] = target.split(' ')
  return [shopId, ...kinds]
}

/** Returns a function that orders once, pays, and leads to the order however the payment has ended. */
export function useOrderAndPay<Asked>({ shopId, kind, create, ordered, leave }: Ordering<Asked>) {
  let orderId: number | undefined

  const ordering = useWrite<[Asked, Shown], number | undefined, number | undefined>({
    // A lost order is also found when its checkout has changed between delivery and pick-up since.
    key: () => `${shopId} ${kind() === 'bill' ? 'bill' : 'delivery pickUp'}`,
    loadingText: '正在支付...',
    send: asked => create(asked),
    countsTwice: {
      kind: 'mealOrder',
      name: '下单',
      records: mealRecords,
      newest: ({ target }) => newestMeal(...placeIn(target)),
      isSettled: ({ target }) => isNewestSettled(...placeIn(target)),
    },
    once: true,
    done(id) {
      orderId = id
      ordered?.()
    },
    // An earlier order that turns up with other choices than these is shown, not paid.
    sequel: (id, _asked, shown) => id && pay(id, shown),
  })

  function showOrder() {
    if (!orderId) return replacePage(mealRecords.path)
    return openFoodOrder({ id: orderId, foodType: foodTypes[kind()] }, replacePage)
  }

  function pay(id: number, shown: Shown) {
    const { totalPoint, vId, balance } = shown
    return payFor(mealPayment(id), { shown, send: () => asUser(payFood, { id, totalPoint, vId, balance }) })
  }

  return async (asked: Asked, shown: Shown) => {
    await ordering.act(asked, shown)
    if (ordering.spent.value) leave(showOrder, 0)
  }
}
