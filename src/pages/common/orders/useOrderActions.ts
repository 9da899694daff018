/*
 * Turns a tap on one of an order's buttons into the step behind it. `act` looks the action up in
 * `run` and passes on the order and, where there is one, its line, while `busy` comes from the
 * same `useAction`. Steps either change the order, pay for it, or open another page. Looking up a
 * parcel instead fills `logistics`, which the calling page draws and which each caller has for
 * itself.
 */
import { reactive } from 'vue'
import { getOrderPost } from '@/backend/goodsOrders'
import { payOrder } from '@/backend/mall'
import { orderStatus } from '@/backend/records/common/orderCodes'
import type { OrderInfo, OrderLine, OrderPost } from '@/backend/records/common/orders'
import { dataOf } from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { openPage, withLoading } from '@/host'
import { asUser } from '@/session'
import { payFor } from '../payment/payFor'
import { openLineRefund } from '../refunds/openRefund'
import type { OrderAction } from './actionButtons'
import { goodsPayment } from './goodsPayment'
import { type OrderCode, openOrderCode } from './openOrder'
import { showWhatIsLeft, tellChange, useOrderChanges } from './orderChanges'

type Run = (order: OrderInfo, line?: OrderLine) => unknown

/**
 * Only the ending "paid" is announced as a known status. After any other ending the order is shown
 * as it stands, and `void` keeps the payment from waiting for that.
 */
const pay: Run = order =>
  payFor(goodsPayment(order.id), {
    send: () => asUser(payOrder, { id: order.id, payType: 'app' }),
    done: ending =>
      ending === 'paid' ? tellChange(order.id, { status: orderStatus.paid }) : void showWhatIsLeft(order),
  })

/** Shows what proves an order to a shop: "hexiao" and "duihuan" for all of it, "fuwu" for one line. */
const openCodes =
  (from: OrderCode): Run =>
  ({ id }, line) =>
    openOrderCode(id, from, line?.id)

/** All that a user can do with an order. */
export function useOrderActions() {
  const logistics = reactive<{ shown: boolean; post?: OrderPost }>({ shown: false })

  // The `Record` type makes an action without a step a type error. Entries below the spread win
  // over one of the same name in it.
  const run: Record<OrderAction, Run> = {
    ...useOrderChanges(),
    pay,
    checkPayment: pay,
    async showLogistics({ orderNum }) {
      // The panel opens last: when the call fails, the error leaves this method before `shown` is
      // set.
      const asked = dataOf(getOrderPost({ orderNum, type: 1 }))
      logistics.post = (await withLoading('查询中', asked, { mask: true })).orderPost
      logistics.shown = true
    },
    showVerification: openCodes('hexiao'),
    showExchange: openCodes('duihuan'),
    showService: openCodes('fuwu'),
    evaluate: ({ id }) => openPage('/packagesF/supplierToEvaluate/main', { orderId: id }),
    askRefund: ({ id }, line) => openPage('/packagesC/detailsRefund/main', { id: line?.id, orderId: id }),
    showRefund: ({ id }, line) => openLineRefund(id, line?.id),
  }

  const { act, busy } = useAction(async (action: OrderAction, order: OrderInfo, line?: OrderLine) =>
    run[action](order, line),
  )
  return { act, busy, logistics }
}
