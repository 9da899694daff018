/*
 * Changes an order on the server and tells the pages about it. Each change is a `useWrite` that
 * asks the user, sends, and has a `lookUp` to find out from the server whether the change took
 * place. On success `done` emits `orderChanged` with what is already certain, or `orderRemoved`;
 * on a refusal the order is read again. The events carry only ids and known fields, so a page
 * needs no link to the one where the button was tapped.
 */
import { cancelRefunding } from '@/backend/cateringOrders'
import {
  comfirmOrderPost,
  delOrder,
  orderInfo,
  updateOrderStatus,
  userOrderInfo,
} from '@/backend/goodsOrders'
import type { Id } from '@/backend/records/basics'
import { orderStatus, orderTypes } from '@/backend/records/common/orderCodes'
import type { OrderInfo, OrderLine } from '@/backend/records/common/orders'
import { ignoreFailed, needed } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { appEvent, type Question } from '@/host'
import { asUser } from '@/session'
import { endPayment } from '../payment/openPayments'
import { goodsPayment } from './goodsPayment'
import { hasRefund, isReceived, lineOf } from './orderRecord'

/** Every page that shows this order reads it again. What is `known` shows at once, also where that reading is lost. */
export const orderChanged = appEvent<{ id: Id; known?: Partial<OrderInfo> }>()
export const orderRemoved = appEvent<number>()

/** Does not wait for the readings, so that a slow one keeps no button from working. */
export const tellChange = (id: Id, known?: Partial<OrderInfo>) => void orderChanged.emit({ id, known })

/**
 * Rejects when the answer holds no order, so callers need not check for an absent one.
 */
export const readOrder = async (id: Id) =>
  needed((await asUser(orderInfo, { type: orderTypes.goods, id })).order)

export const cancelOrder = ({ id }: OrderInfo) =>
  asUser(updateOrderStatus, { id, status: orderStatus.cancelled })

const question = (text: string, buttons?: Question) => ({ title: '系统提示', text, ...buttons })
const idOf = ({ id }: OrderInfo) => id
const reread = ({ id }: OrderInfo) => tellChange(id)

/** A refused reading of the order could have any reason; the list says plainly that it is gone. */
export async function isGone({ orderNum }: OrderInfo) {
  const { orderList = [] } = await asUser(userOrderInfo, {
    orderType: orderTypes.goods,
    curPage: 1,
    orderNum,
  })
  // An answer without a list counts as an empty one, and so as gone.
  return !orderList.length
}

/** After a refusal: the order may have been deleted on another phone. */
export async function showWhatIsLeft(order: OrderInfo) {
  // Goes out first and is not waited for, so the rows are refreshed even if the look-up below
  // fails; in that case nothing is removed.
  reread(order)
  if (await isGone(order).catch(ignoreFailed)) await orderRemoved.emit(order.id)
}

/** The changes of an order that the user is asked about first. */
export function useOrderChanges() {
  const cancel = useWrite({
    key: idOf,
    question: question('是否要取消此订单?', { confirmText: '确认', cancelText: '再想想' }),
    loadingText: '取消中',
    send: cancelOrder,
    // Asks for the result, not for the request: an order that was cancelled elsewhere counts as
    // done too.
    lookUp: async ({ id }) => (await readOrder(id)).status === orderStatus.cancelled,
    doneText: '取消成功',
    done(_, { id }) {
      endPayment(goodsPayment(id))
      tellChange(id, { status: orderStatus.cancelled })
    },
    failed: order => void showWhatIsLeft(order),
  })

  const confirmReceipt = useWrite({
    key: idOf,
    question: question('不可撤回!您真的收到货物了吗'),
    loadingText: '确认中',
    send: ({ orderNum }: OrderInfo) => asUser(comfirmOrderPost, { orderNum }),
    lookUp: async ({ id }) => isReceived(await readOrder(id)),
    doneText: '收货成功',
    // Without the 'Y' in `shFlag` the receipt button goes at once, before the new reading has
    // come.
    done: (_, { id }) => tellChange(id, { shFlag: 'N', status: orderStatus.signed }),
    failed: order => void showWhatIsLeft(order),
  })

  const remove = useWrite({
    key: idOf,
    question: question('是否删除此订单?(删除后无法恢复!)', { confirmText: '确认删除', cancelText: '再想想' }),
    loadingText: '删除中',
    send: ({ id }: OrderInfo) => asUser(delOrder, { id }),
    lookUp: isGone,
    doneText: '删除成功',
    done: (_, { id }) => void orderRemoved.emit(id),
    failed: order => void showWhatIsLeft(order),
  })

  const cancelRefund = useWrite({
    // The key is the line and not the order, since each line has a refund of its own. `_order` is
    // named only so that `act` takes the order along for the steps below.
    key: (line: OrderLine, _order: OrderInfo) => line.id,
    question: question('是否要取消退款?', { confirmText: '确认' }),
    loadingText: '取消中',
    send: (line: OrderLine, _order: OrderInfo) =>
      asUser(cancelRefunding, { orderId: line.id, orderType: orderTypes.goods }),
    // A refund that was paid out meanwhile still counts as a refund, so the cancelling is then not
    // taken as done.
    lookUp: async (line, { id }) => !hasRefund(lineOf(await readOrder(id), line.id)),
    doneText: '取消成功',
    done(_, line, { id, orderExtList }) {
      // Compares by identity, so `line` must be the very object from this order's list; a copy
      // would leave every flag as it was.
      const lines = orderExtList?.map(one => (one === line ? { ...one, reingFlag: undefined } : one))
      tellChange(id, { orderExtList: lines })
    },
    failed: (_line, order) => reread(order),
  })

  return {
    cancel: (order: OrderInfo) => cancel.act(order),
    confirmReceipt: (order: OrderInfo) => confirmReceipt.act(order),
    remove: (order: OrderInfo) => remove.act(order),
    // Does nothing without a line, as the buttons of a whole order pass none.
    cancelRefund: (order: OrderInfo, line?: OrderLine) => line && cancelRefund.act(line, order),
  }
}
