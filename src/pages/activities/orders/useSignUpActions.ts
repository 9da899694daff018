import { cancelApply, updateOrderStatus } from '@/backend/activities'
import { type ActivityOrder, orderUpdates, signUpStatuses } from '@/backend/records/activities/signUps'
import { ignoreFailed } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { asUser } from '@/session'
import {
  openPayment,
  readSignUp,
  readSignUps,
  signUpGivenUp,
  signUpRemoved,
  signUpVisited,
} from './signUpOrder'
import type { SignUpAction } from './statuses'

const { cancelled, refunding, unpaid } = signUpStatuses

const question = (text: string) => ({ title: '温馨提示', text, confirmText: '确认', cancelText: '再想想' })

async function isGivenUp({ orderId }: ActivityOrder) {
  const { status } = (await readSignUp(orderId)).order
  return status === cancelled || status === refunding
}

/** A refused reading of the order could have any reason; the list says plainly that it is gone. */
async function isGone({ orderNum = '' }: ActivityOrder) {
  const { rows } = await readSignUps({ status: '', name: orderNum, curPage: 1 })
  return !rows.length
}

function pay({ id, orderId }: ActivityOrder) {
  // An order whose time is up never reaches its payment page, which would name it.
  void signUpVisited.emit(orderId)
  return openPayment(id)
}

/** Returns the function that an order's buttons call. `reread` shows how an order stands afterwards. */
export function useSignUpActions(reread: (orderId: number) => unknown, { inList = false } = {}) {
  const showAgain = ({ orderId }: ActivityOrder) => void reread(orderId)
  /** After a refusal: the order may have been deleted on another phone. */
  async function showWhatIsLeft(order: ActivityOrder) {
    showAgain(order)
    if (await isGone(order).catch(ignoreFailed)) await signUpRemoved.emit(order.orderId)
  }
  const change = {
    key: ({ orderId }: ActivityOrder) => orderId,
    loadingText: '取消中',
    lookUp: isGivenUp,
    doneText: '取消成功',
    done(_: unknown, order: ActivityOrder) {
      const isPaid = order.status !== unpaid && Boolean(order.paymentPrice)
      void signUpGivenUp.emit({ ...order, status: isPaid ? refunding : cancelled })
      showAgain(order)
    },
    failed: (order: ActivityOrder) => void showWhatIsLeft(order),
  }

  const writes = {
    withdraw: useWrite({
      ...change,
      ...(inList && { loadingText: '操作中', doneText: '操作成功' }),
      question: question('是否要取消报名'),
      send: ({ id }: ActivityOrder) => asUser(cancelApply, { id }),
    }),
    cancel: useWrite({
      ...change,
      question: question('是否要取消此订单'),
      send: ({ id }: ActivityOrder) => asUser(updateOrderStatus, { id, status: orderUpdates.cancel }),
    }),
    remove: useWrite({
      key: change.key,
      question: question('是否要删除此订单'),
      loadingText: '删除中',
      send: ({ id }: ActivityOrder) => asUser(updateOrderStatus, { id, status: orderUpdates.remove }),
      lookUp: isGone,
      doneText: '删除成功',
      done: (_, { orderId }) => void signUpRemoved.emit(orderId),
      failed: change.failed,
    }),
  }

  return (action: SignUpAction, order: ActivityOrder) =>
    action === 'pay' ? pay(order) : writes[action].act(order)
}
