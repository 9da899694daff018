/*
 * Gives a panel its actions on orders: making one, moving it on and handling its refund. Orders
 * are looked up in the ledger and changed there in place, so the summary sent back shows the state
 * after the step. Steps go through `take`, which checks the kind's conditions, but nothing here
 * asks who the caller is.
 */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { type Controls, fen, now, number, refuse, text } from '../../../core'
import { accountIn } from '../people/accounts'
import { kindOf, may, type Params, take } from './kind'
import { orderOf, orders } from './ledger'
import { hoursAfter, newOrder } from './making'
import { place } from './paying'
import { nothingUsed, type Order } from './record'
import { agreeRefund, askRefund, dropRefund, isRefundedByLine } from './refunds'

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
    // `orders()` runs newest first, so the first match is the newest; orders that can't take the
    // step now are passed over.
    const newest = () => orders().find(order => order.kind === 'purchase' && may(order, step))
    take(params.id ? orderOf({ id: params.id }) : (newest() ?? refuse('没有待处理的订单')), step, params)
  }

const refundSteps = new Map([
  ['ask', (order: Order, lineId?: number) => askRefund(order, lineId, { reason: '其他' })],
  ['agree', agreeRefund],
  ['refuse', dropRefund],
])

export const panelTitle = '订单'

export const controls: Controls = {
  makeOrder: {
    label: '生成订单',
    about: '为用户生成一笔订单；换了种类时请清空商品编号和数量',
    choices: {
      kind: {
        goods: '商城商品',
        purchase: '门店进货',
        sale: '门店销售',
        delivery: '门店配送',
        meal: '餐饮',
        vending: '售货机',
        ticket: '电影票',
        signUp: '活动报名',
      },
    },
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
      // The panel's values come after the draft's and win. `??` lets status 0, unpaid, stand,
      // where `||` would turn it into paid; `daysAgo` 2 puts the order 48 hours back.
      const order = newOrder(kind, userId, {
        ...draft,
        status: number(params.status ?? orderStatus.paid),
        createTime: hoursAfter(now(), -24 * number(params.daysAgo)),
        used: { ...nothingUsed, ...draft.used, balance: fen(params.balance) },
        remarks: text(params.remarks),
        reviewed: Boolean(params.reviewed),
      })
      // The new order is in no book until `place` has checked and entered it.
      place(order)
      return summary(order)
    },
  },
  stepOrder: {
    label: '推进订单',
    about: '让订单走一步',
    choices: {
      step: {
        ship: '发货',
        sendCodes: '发兑换码',
        receive: '收货',
        verify: '核销',
        serve: '提供服务',
        review: '评价',
        cancel: '取消',
      },
    },
    example: { id: 2001, step: 'ship' },
    run({ params }) {
      const order = orderOf({ id: params.id })
      take(order, text(params.step), params)
      return summary(order)
    },
  },
  refundOrder: {
    label: '处理退款',
    about: '退款；商品订单不填 lineId 取第一行',
    choices: { step: { ask: '买家申请', agree: '商家同意', refuse: '商家拒绝' } },
    example: { lineId: '', id: 2001, step: 'ask' },
    run({ params }) {
      const order = orderOf({ id: params.id })
      // For kinds that are refunded by line, an empty or zero `lineId` means the first line; for
      // the others it stays undefined, which stands for the whole order.
      const usual = isRefundedByLine(order) ? order.lines[0]?.id : undefined
      const step = refundSteps.get(text(params.step)) ?? refuse('step 应为 ask、agree 或 refuse')
      step(order, number(params.lineId) || usual)
      return summary(order)
    },
  },
  quoteOrder: {
    label: '沟通、报价',
    about: '总部与门店沟通品牌酒订单，再按一次即报价；不填编号取最新一单',
    example: { id: '' },
    run: stepOnPurchase('quote'),
  },
  shipOrder: {
    label: '发货',
    about: '发货；不填编号取最新的进货单',
    example: { id: '', emsName: '云程速运', emsCode: 'YC88000001' },
    run: stepOnPurchase('ship'),
  },
}
