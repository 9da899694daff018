/*
 * Carries out what a user can do with an order, for lists and for the order's own page alike. A
 * page calls `act` with an action and an order, and `run` picks the handler. Cancelling,
 * confirming receipt and deleting go through `change`, which asks, sends and reports; once the
 * server has agreed, an app-wide event tells whoever shows the order. Payment raises the same
 * event when it is done, while the other actions open a page or fill `logistics` and change no
 * order.
 */
import { reactive } from 'vue'
import { succeeded } from '@/backend/apiClient'
import { comfirmOrderPost, delOrder, getOrderPost, updateOrderStatus } from '@/backend/goodsOrders'
import { payOrder } from '@/backend/mall'
import type { OrderInfo, OrderPost } from '@/backend/records/orders'
import { appEvent, ask, openPage, toast, whileSending, withLoading } from '@/host'
import { asUser, getters } from '@/session'
import { payFor } from '@/utils/payFor'
import { useAction } from '@/utils/useAction'
import { cancelled, type OrderAction } from './orderRecord'

/** An order was changed or deleted; its id tells which. A list hears of it also when the page that did it was left. */
export const orderChanged = appEvent<number>()
/**
 * Kept apart from a change because there is nothing left to read again: a list drops the row, and
 * the order's own page leaves.
 */
export const orderRemoved = appEvent<number>()

/** Changes that the user is asked about first. */
const changes = {
  cancel: {
    question: { text: '是否要取消此订单?', confirmText: '确认', cancelText: '再想想' },
    indicator: '取消中',
    // Being a function, it reads the token only once the user has agreed, not when this table is
    // built.
    send: ({ id }: OrderInfo) => updateOrderStatus({ token: getters.getToken(), id, status: cancelled }),
    done: '取消成功',
  },
  confirmReceipt: {
    question: { text: '不可撤回!您真的收到货物了吗' },
    indicator: '确认中',
    // Receipt is confirmed by order number, whereas cancelling and deleting go by id.
    send: ({ orderNum }: OrderInfo) => comfirmOrderPost({ orderNum, token: getters.getToken() }),
    done: '收货成功',
  },
  remove: {
    question: { text: '是否删除此订单?(删除后无法恢复!)', confirmText: '确认删除', cancelText: '再想想' },
    indicator: '删除中',
    send: ({ id }: OrderInfo) => delOrder({ id, token: getters.getToken() }),
    done: '删除成功',
  },
}

/** Shows what proves an order to a shop: "hexiao" and "duihuan" for all of it, "fuwu" for one line. */
export const openCodes = ({ id }: OrderInfo, from: 'hexiao' | 'duihuan' | 'fuwu', goodsId?: number) =>
  openPage('/packagesB/showEwm/main', { id, from, goodsId })

/** All that a user can do with an order. */
export function useOrderActions() {
  // Handed to the page once and then changed in place, so what the page has bound stays valid.
  const logistics = reactive<{ shown: boolean; post?: OrderPost }>({ shown: false })

  // The record type demands a handler for every key of `offers`, so a new action there does not
  // compile until it has one here.
  const run: Record<OrderAction, (order: OrderInfo) => unknown> = {
    pay: ({ id }) =>
      payFor(() => asUser(payOrder, { id, payType: 'app' }), {
        orderId: id,
        done: () => orderChanged.emit(id),
      }),
    // Waiting for the event as well keeps the action running until what `emit` returns has
    // settled.
    async cancel(order) {
      if (await change('cancel', order)) await orderChanged.emit(order.id)
    },
    async confirmReceipt(order) {
      if (await change('confirmReceipt', order)) await orderChanged.emit(order.id)
    },
    async remove(order) {
      if (await change('remove', order)) orderRemoved.emit(order.id)
    },
    async showLogistics({ orderNum }) {
      const reply = await withLoading('查询中', getOrderPost({ orderNum, type: 1 }), { mask: true })
      // A failed query changes nothing here, so the panel does not open on an empty answer.
      if (succeeded(reply)) Object.assign(logistics, { shown: true, post: reply.data.orderPost })
    },
    showVerification: order => openCodes(order, 'hexiao'),
    showExchange: order => openCodes(order, 'duihuan'),
    evaluate: ({ id }) => openPage('/packagesF/supplierToEvaluate/main', { orderId: id }),
  }

  // Answers true only if the user agreed and the server accepted. A "no" ends it before anything
  // is sent, and a refusal gives false without the success notice, so callers raise their event on
  // true alone.
  async function change(name: keyof typeof changes, order: OrderInfo) {
    const { question, indicator, send, done } = changes[name]
    if (!(await ask({ title: '系统提示', ...question }))) return false
    const changed = succeeded(await whileSending(send(order), indicator))
    if (changed) toast(done, { icon: 'success', duration: 2000 })
    return changed
  }

  // All actions share one `busy`, which the order's page also uses to hold back its time limit.
  // The async wrapper turns a handler that throws at once into a rejected promise.
  const { act, busy } = useAction(async (action: OrderAction, order: OrderInfo) => run[action](order))
  return { act, busy, logistics }
}
