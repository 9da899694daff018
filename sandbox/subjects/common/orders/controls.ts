import { type Controls, fen, now, number, refuse, text } from '../../../core'
import { accountIn } from '../people/accounts'
import { kindOf, may, type Params, take } from './kind'
import { orderOf, orders } from './ledger'
import { hoursAfter, newOrder } from './making'
import { place } from './paying'
import { nothingUsed, type Order, orderTypes, status } from './record'
import { agreeRefund, askRefund, dropRefund } from './refunds'

const summary = ({ id, orderNum, status, lines }: Order) => ({
  id,
  orderNum,
  status,
  lineIds: lines.map(line => line.id),
})

/** Takes the step on the order with the given id, else on the newest purchase that waits for it. */
const stepOnPurchase =
  (step: string) =>
  ({ params }: { params: Params }) => {
    const newest = () => orders().find(order => order.kind === 'purchase' && may(order, step))
    take(params.id ? orderOf({ id: params.id }) : (newest() ?? refuse('没有待处理的订单')), step, params)
  }

const refundSteps = new Map([
  ['ask', (order: Order, lineId?: number) => askRefund(order, lineId, { reason: '其他' })],
  ['agree', agreeRefund],
  ['refuse', dropRefund],
])

export const controls: Controls = {
  makeOrder: {
    about: '生成一笔订单。kind：goods、purchase、sale、delivery、meal、vending；其余都可不填',
    example: {
      kind: 'goods',
      phone: '13800000001',
      status: 1,
      lines: [{ goodsId: 501, stock: 2 }],
      balance: 0,
    },
    run({ params }) {
      const kind = text(params.kind) || 'goods'
      const { id: userId } = accountIn(params)
      const draft = kindOf({ kind }).draft(params, userId)
      const order = newOrder(kind, userId, {
        ...draft,
        status: number(params.status ?? status.paid),
        createTime: hoursAfter(now(), -24 * number(params.daysAgo)),
        used: { ...nothingUsed, ...draft.used, balance: fen(params.balance) },
        remarks: text(params.remarks),
        reviewed: Boolean(params.reviewed),
      })
      place(order)
      return summary(order)
    },
  },
  stepOrder: {
    about: '让订单走一步：ship、sendCodes、receive、verify、serve、review、cancel……',
    example: { id: 2001, step: 'ship' },
    run({ params }) {
      const order = orderOf({ id: params.id })
      take(order, text(params.step), params)
      return summary(order)
    },
  },
  refundOrder: {
    about: '退款：买家申请（ask），商家同意（agree）或拒绝（refuse）；商品订单不填 lineId 取第一行',
    example: { id: 2001, step: 'ask' },
    run({ params }) {
      const order = orderOf({ id: params.id })
      const usual = kindOf(order).orderType === orderTypes.goods ? order.lines[0]?.id : undefined
      const step = refundSteps.get(text(params.step)) ?? refuse('step 应为 ask、agree 或 refuse')
      step(order, number(params.lineId) || usual)
      return summary(order)
    },
  },
  quoteOrder: {
    about: '总部与门店沟通品牌酒订单，再按一次即报价；不填 id 取最新一单',
    run: stepOnPurchase('quote'),
  },
  shipOrder: {
    about: '发货；不填 id 取最新的进货单',
    example: { emsName: '云程速运', emsCode: 'YC88000001' },
    run: stepOnPurchase('ship'),
  },
}
