import type { Id } from '@/backend/records/basics'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { useAction } from '@/composables/useAction'
import { openPage } from '@/host'
import { payMeal } from '@/pages/common/meals/mealPayment'
import { openOrderCode } from '@/pages/common/orders/openOrder'
import { tellChange } from '@/pages/common/orders/orderChanges'
import { openMealRefund } from '@/pages/common/refunds/openRefund'
import type { FoodAction, FoodOrder } from './foodOrder'
import { useCancelling, useWithdrawing } from './foodOrderChanges'
import { openFoodOrders } from './openFoodOrder'

/** Where a page goes on after a change. */
export interface Sequels {
  paid?(order: FoodOrder): unknown
  cancelled?(id: Id): unknown
  /** By default to the list of orders. */
  withdrawn?(): unknown
}

/** All that a guest can do with a meal. Every page that shows the order hears of a change. */
export function useFoodActions({ paid, cancelled, withdrawn = openFoodOrders }: Sequels) {
  const cancelling = useCancelling(cancelled)
  const withdrawing = useWithdrawing(withdrawn)

  const run: Record<FoodAction, (order: FoodOrder) => unknown> = {
    pay: order =>
      payMeal(order, ending => {
        if (ending !== 'paid') return tellChange(order.id)
        tellChange(order.id, { status: orderStatus.paid, timeLong: 0 })
        return paid?.(order)
      }),
    cancel: ({ id }) => cancelling.act(id),
    withdrawRefund: ({ id }) => withdrawing.act(id),
    askRefund: ({ id }) => openPage('/packagesB/applyToRefund/main', { id }),
    showRefund: ({ id }) => openMealRefund(id),
    // Staff verify a table by its main order, and what was added goes with it.
    showCode: ({ id, hostOrderId }) => openOrderCode(hostOrderId || id, 'hexiao'),
    review: ({ id, shopId, shopImg, shopName }) =>
      openPage('/packagesB/evaluation/main', { shopid: shopId, orderid: id, shopImg, shopName }),
  }

  return useAction(async (action: FoodAction, order: FoodOrder) => run[action](order)).act
}
