import type { OrderInfo, OrderLine } from '@/backend/records/common/orders'
import { awaitsReview, isBeingBooked, isUnpaid } from './orderRecord'

interface Button {
  text: string
  /** Where the order's own page words it otherwise. */
  onPage?: string
  /** The next step of most users. */
  main?: boolean
  when(order: OrderInfo, line?: OrderLine): boolean
}

/** Gifts cannot be returned. */
const returnable =
  (...flags: (keyof OrderLine)[]) =>
  ({ giftOrder }: OrderInfo, line?: OrderLine) =>
    giftOrder !== 0 && flags.some(flag => line?.[flag] === 'Y')

/** What may be done with an order, or with one of its lines. */
const buttons = {
  pay: { text: '去支付', main: true, when: isUnpaid },
  checkPayment: { text: '查询支付结果', main: true, when: isBeingBooked },
  cancel: { text: '取消订单', when: isUnpaid },
  showVerification: { text: '出示核销码', main: true, when: ({ hxFlag }) => hxFlag === 'Y' },
  showExchange: { text: '查看兑换码', when: ({ fwFlag }) => fwFlag === 'Y' },
  showLogistics: { text: '查看实物物流', when: ({ wlFlag }) => wlFlag === 'Y' },
  confirmReceipt: {
    text: '确认实物收货',
    onPage: '实物确认收货',
    main: true,
    when: ({ shFlag }) => shFlag === 'Y',
  },
  remove: { text: '删除', when: ({ celFlag }) => celFlag === 'Y' },
  evaluate: { text: '去评价', when: awaitsReview },

  askRefund: { text: '申请退款', when: returnable('reFlag') },
  cancelRefund: { text: '取消退款', when: returnable('reingFlag') },
  showRefund: { text: '退款详情', when: returnable('reingFlag', 'retyFlag') },
  showService: { text: '服务码', when: (_order, line) => line?.serviceFlag === 'Y' },
} satisfies Record<string, Button>

export type OrderAction = keyof typeof buttons

/** Those of the actions that are offered now. */
export function buttonsFor(actions: OrderAction[], order: OrderInfo, line?: OrderLine) {
  return actions
    .map((action): Button & { action: OrderAction } => ({ action, ...buttons[action] }))
    .filter(({ when }) => when(order, line))
}
