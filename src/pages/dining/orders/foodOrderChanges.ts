/*
 * Cancels an order or withdraws its refund, after asking the guest to confirm. Both pass their
 * steps to `useWrite`: the call itself, a look-up that reads the order again to learn whether the
 * change took place, and what follows success or failure. Either way `tellChange` is called for
 * the order.
 */
import { cancelRefunding, changeOrderStatus, getOrderDetail } from '@/backend/cateringOrders'
import type { Id } from '@/backend/records/basics'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { needed } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { isAt } from '@/pages/common/meals/mealOrder'
import { mealPayment } from '@/pages/common/meals/mealPayment'
import { tellChange } from '@/pages/common/orders/orderChanges'
import { thinkTwice } from '@/pages/common/orders/thinkTwice'
import { endPayment } from '@/pages/common/payment/openPayments'
import { asUser } from '@/session'

const { cancelled, refunding, refunded } = orderStatus

export const readFoodOrder = async (id: Id) => needed((await asUser(getOrderDetail, { id })).order)

export const hasRefund = async (id: Id) => isAt(await readFoodOrder(id), refunding, refunded)

export const useCancelling = (then?: (id: Id) => unknown) =>
  useWrite({
    key: (id: Id) => id,
    question: thinkTwice('确定要取消此订单？'),
    loadingText: '加载中',
    send: (id: Id) => asUser(changeOrderStatus, { id, status: cancelled }),
    lookUp: async id => isAt(await readFoodOrder(id), cancelled),
    // The new status is known here and told along with the id. The payment is ended before that,
    // so that it is settled by the time others hear of the change.
    done(_, id) {
      endPayment(mealPayment(id))
      tellChange(id, { status: cancelled })
      return then?.(id)
    },
    failed: id => tellChange(id),
  })

export const useWithdrawing = (then: () => unknown) =>
  useWrite({
    key: (id: Id) => id,
    question: thinkTwice('确定要取消退款吗？'),
    loadingText: '正在取消……',
    send: (id: Id) => asUser(cancelRefunding, { orderId: id }),
    // The withdrawal counts as done once the order is neither refunding nor refunded.
    lookUp: async id => !(await hasRefund(id)),
    doneText: '取消退款成功',
    done(_, id) {
      // No status is passed, since which one the order returns to is not known here.
      tellChange(id)
      return then()
    },
    failed: id => tellChange(id),
  })
