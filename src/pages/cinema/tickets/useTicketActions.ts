import {
  celMovieOrder,
  cleOrderReturn,
  delMovieOrder,
  getyyOrderList,
  saveOrderReturn,
} from '@/backend/cinema'
import type { CinemaOrder } from '@/backend/records/cinema/tickets'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { ignoreFailed } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { openPage } from '@/host'
import { asUser } from '@/session'
import { payLater } from './payTicket'
import { readTicket, rereadTicket, ticketChanged } from './ticket'
import type { TicketAction } from './ticketButtons'

const { paid, cancelled, refunding, refunded } = orderStatus

const key = ({ id }: CinemaOrder) => id
const question = (text: string) => ({ title: '提示', text })

const reaches =
  (...statuses: number[]) =>
  async ({ id }: CinemaOrder) =>
    statuses.includes((await readTicket(id)).status)

/** A refused reading of the order could have any reason; the list says plainly that it is gone. */
async function isGone({ orderNum }: CinemaOrder) {
  const { orderList = [] } = await asUser(getyyOrderList, { orderType: '2', orderNum, curPage: 1 })
  return !orderList.length
}

/** Lets list and ticket show how an order stands: at once where its `status` is known, and as the server tells. */
async function showChange({ id }: CinemaOrder, status?: number) {
  if (status !== undefined) await ticketChanged.emit({ id, known: { status } })
  await rereadTicket(id).catch(ignoreFailed)
}

/** After a refusal: the order may have been deleted on another phone. */
async function showWhatIsLeft(order: CinemaOrder) {
  void showChange(order)
  if (await isGone(order).catch(ignoreFailed)) await ticketChanged.emit({ id: order.id })
}

const showRefund = ({ id }: CinemaOrder) => openPage('/packagesH/returnTicke/main', { orderId: id })

/** All that a user can do with a ticket order, from the list or from its page. Those that change it return whether they did. */
export function useTicketActions() {
  const cancel = useWrite({
    key,
    question: question('确定取消该订单吗？'),
    send: ({ id }) => asUser(celMovieOrder, { id }),
    lookUp: reaches(cancelled),
    doneText: '取消订单成功',
    done: (_, order) => showChange(order, cancelled),
    failed: order => void showWhatIsLeft(order),
  })
  const askRefund = useWrite({
    key,
    send: ({ id }) => asUser(saveOrderReturn, { orderId: id }),
    lookUp: reaches(refunding, refunded),
    doneText: '已提交退票申请',
    async done(_, order) {
      await ticketChanged.emit({ id: order.id, known: { status: refunding } })
      showRefund(order)
    },
    failed: showChange,
  })
  const withdrawRefund = useWrite({
    key,
    question: question('确定取消退款吗？'),
    send: ({ orderNum }) => asUser(cleOrderReturn, { orderNum }),
    lookUp: reaches(paid),
    doneText: '提交申请成功',
    done: (_, order) => showChange(order, paid),
    failed: showChange,
  })
  const remove = useWrite({
    key,
    question: question('确定删除该订单吗？'),
    send: ({ id }) => asUser(delMovieOrder, { id }),
    lookUp: isGone,
    doneText: '删除订单成功',
    done: (_, { id }) => ticketChanged.emit({ id }),
    failed: order => void showWhatIsLeft(order),
  })

  const actions: Record<TicketAction, (order: CinemaOrder) => unknown> = {
    cancel: cancel.act,
    askRefund: askRefund.act,
    withdrawRefund: withdrawRefund.act,
    remove: remove.act,
    pay: payLater,
    review: ({ id, cinemaId, cineMovieId }) =>
      openPage('/packagesH/writerComment/main', { orderId: id, cinemaId, movieId: cineMovieId }),
    showRefund,
  }
  return actions
}
