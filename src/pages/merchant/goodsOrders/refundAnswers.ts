import { refundingOrderDetail } from '@/backend/cateringOrders'
import { rejectRefunding } from '@/backend/merchantBench'
import { orderTypes } from '@/backend/records/common/orderCodes'
import type { OrderInfo, OrderLine } from '@/backend/records/common/orders'
import { useWrite } from '@/composables/useWrite'
import type { Question } from '@/host'
import { tellChange } from '@/pages/common/orders/orderChanges'
import { lineOf } from '@/pages/common/orders/orderRecord'
import { asUser } from '@/session'
import { Add, Sub } from '@/utils/decimals'
import { agreeToRefund } from '../shared/agreeToRefund'
import { refuseQuestion } from '../shared/questions'
import { readSoldOrder } from './soldOrders'

/** What goes back in money and in balance. */
export interface Amounts {
  price: number
  balance: number
}

/** A line whose buyer waits for an answer. `id` is the line's. */
export interface RefundRequest {
  id: number
  order: OrderInfo
}

interface Agreement {
  question?: Question
  amounts?: Amounts
}

const isAmount = (yuan: number) => yuan >= 0 && Number(yuan.toFixed(2)) === yuan

/** What is given, with the refunds of the other lines, may not be more than was paid. The order's totals include what was asked. */
export function objectionTo(
  given: Amounts,
  asked: Amounts,
  paid: Partial<Pick<OrderInfo, 'realPrice' | 'balance' | 'refundPrice' | 'refundBalance'>>,
) {
  const { realPrice = 0, balance = 0, refundPrice = 0, refundBalance = 0 } = paid
  const withOthers = (what: keyof Amounts, total: number) =>
    Add(given[what], Math.max(0, Sub(total, asked[what])))
  if (!isAmount(given.price) || !isAmount(given.balance)) return '请输入正确的退款金额'
  if (!given.price && !given.balance) return '请输入退款金额'
  if (withOthers('price', refundPrice) > realPrice) return '退款金额大于实付金额'
  if (withOthers('balance', refundBalance) > balance) return '退款余额大于实付余额'
}

/** What the buyer has asked for, or what the shop has agreed to; nothing where there is no refund. */
export async function readAmounts({ id }: RefundRequest): Promise<Amounts | undefined> {
  const { orderReturn } = await asUser(refundingOrderDetail, {
    orderId: id,
    type: '1',
    orderType: orderTypes.goods,
  })
  return orderReturn && { price: orderReturn.price ?? 0, balance: orderReturn.balance ?? 0 }
}

const readLine = async ({ id, order }: RefundRequest) => lineOf(await readSoldOrder(order.id), id)

function showAnswered({ id, order }: RefundRequest, reckFlag: OrderLine['reckFlag']) {
  const answered = (line: OrderLine): OrderLine =>
    line.id === id ? { ...line, retyFlag: 'N', reckFlag } : line
  tellChange(order.id, { orderExtList: order.orderExtList.map(answered) })
}

/** The shop's two answers. An agreement without amounts gives back what was asked for. */
export function useRefundAnswers(thanksForAgreeing: string) {
  const failed = ({ order }: RefundRequest) => tellChange(order.id)

  const agreement = useWrite({
    key: (request: RefundRequest, _how: Agreement) => request.id,
    question: (_request, how) => how.question,
    loadingText: '退款中',
    send: ({ id, order: { orderNum } }, { amounts }) =>
      agreeToRefund({ orderNum, orderId: id, orderType: orderTypes.goods, ...amounts }),
    async lookUp(request, { amounts }) {
      const line = await readLine(request)
      if (line?.retyFlag === 'Y' || line?.reckFlag !== 'Y') return false
      // A colleague may have agreed to other amounts.
      const agreed = amounts && (await readAmounts(request))
      return agreed?.price === amounts?.price && agreed?.balance === amounts?.balance
    },
    doneText: thanksForAgreeing,
    done: (_, request) => showAnswered(request, 'Y'),
    failed,
  })

  const refusal = useWrite({
    key: ({ id }: RefundRequest) => id,
    question: refuseQuestion,
    loadingText: '操作中',
    send: ({ id }: RefundRequest) => asUser(rejectRefunding, { orderType: orderTypes.goods, orderId: id }),
    async lookUp(request) {
      const line = await readLine(request)
      // A colleague's agreement leaves a refund to look at.
      return line && line.retyFlag !== 'Y' && line.reckFlag !== 'Y'
    },
    doneText: '拒绝退款成功',
    done: (_, request) => showAnswered(request, 'N'),
    failed,
  })

  return { agree: agreement.act, refuse: refusal.act }
}
