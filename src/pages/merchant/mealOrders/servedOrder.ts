import type { Id } from '@/backend/records/basics'
import type { MealDetails } from '@/backend/records/common/meals'
import { orderStatus } from '@/backend/records/common/orderCodes'
import { ignoreFailed, needed } from '@/backend/reply'
import { hxOrderByOrderNum, orderDetails } from '@/backend/tableService'
import type { Fact } from '@/components/Facts.vue'
import {
  isAddOn,
  isAt,
  kindOf,
  type Meal,
  type MealKind,
  type MealState,
} from '@/pages/common/meals/mealOrder'
import { pointsFact } from '@/pages/common/orders/facts'
import { thinkTwice } from '@/pages/common/orders/thinkTwice'
import { asUser } from '@/session'
import { agreeToRefund } from '../shared/agreeToRefund'
import {
  accept,
  agree,
  type Change,
  changeDishes,
  changeSeats,
  close,
  type Offers,
  offered,
  prepare,
  printTicket,
  refundProgress,
  refuse,
  serve,
  verify,
} from './actions'
import { readAtCounter } from './counterOrder'

/** A meal at a table, delivered or picked up. */
export type ServedOrder = Omit<MealDetails, 'id'> & Meal

/** Gives the record the names under which the lists know it. */
export async function readServed(id: Id, foodType?: number): Promise<ServedOrder> {
  const details = await asUser(orderDetails, { id })
  const status = needed(details.orderStatus)
  // Whether a refund still waits for the shop's answer is told by the order's other record alone. Where that does not
  // come, the shop may answer all the same: the server refuses a second one.
  const request = isAt({ status }, orderStatus.refunding)
    ? ((await readAtCounter({ id }).catch(ignoreFailed)) ?? ({ refundStatus: 'N' } as const))
    : undefined
  return {
    ...details,
    id,
    status,
    foodType: foodType ?? details.foodType,
    diningNum: details.number,
    refundStatus: request?.refundStatus,
  }
}

export const verifyByNumber: Change = {
  ...verify,
  text: '核销',
  question: thinkTwice('确定核销该订单？'),
  send: ({ orderNum }) => asUser(hxOrderByOrderNum, { orderNum }),
}

const agreeById: Change = {
  ...agree,
  question: thinkTwice('是否同意该订单的退款申请？'),
  send: ({ id }) => agreeToRefund({ id }),
}

const pickUp: Offers = [
  [close, orderStatus.unpaid],
  [{ ...accept, question: thinkTwice('确定要修改订单状态为接单？') }, orderStatus.paid],
  [verifyByNumber, orderStatus.accepted],
  [serve, orderStatus.accepted],
  [prepare, orderStatus.accepted],
  [printTicket, orderStatus.paid, orderStatus.accepted, orderStatus.done],
  [agreeById, orderStatus.refunding],
  [refuse, orderStatus.refunding],
  [refundProgress, orderStatus.refunded],
]

const offers: Record<MealKind, Offers> = {
  bill: [],
  table: [
    [close, orderStatus.unpaid],
    [changeSeats, orderStatus.unpaid],
    [changeDishes, orderStatus.unpaid],
    [verifyByNumber, orderStatus.accepted],
    [printTicket, orderStatus.accepted, orderStatus.done, orderStatus.reviewed],
  ],
  pickUp,
  delivery: pickUp.filter(([action]) => action !== verifyByNumber),
}

export const buttonsOf = (order: Meal) => (isAddOn(order) ? [] : offered(offers[kindOf(order)], order))

export const feesOf = ({ number, coverCharge = 0, distributionFee, balingCharges }: ServedOrder) =>
  [
    { leftText: `茶位（${number}位）`, rightText: coverCharge, due: number },
    { leftText: '配送费', rightText: distributionFee, due: distributionFee },
    { leftText: '打包费', rightText: balingCharges, due: balingCharges },
  ].filter(({ due }) => due)

export function factsOf(order: ServedOrder): Fact[] {
  const verification = { '核销时间：': order.hxTime }
  const kitchen = { '备餐时间：': order.mealPreparationTime, '出菜时间：': order.outMealTime }
  const phone = { '预留电话：': order.phone }
  const byKind = {
    bill: verification,
    table: { ...verification, '台桌号：': order.tableName, '就餐人数：': `${order.number ?? 0}人` },
    delivery: {
      ...kitchen,
      '送达时间：': order.deliveryTime,
      '预计送达：': order.predictDeliveryTime,
      ...phone,
    },
    pickUp: { ...kitchen, ...verification, '外带时间：': order.predictDeliveryTime, ...phone },
  }
  const facts = { '下单时间：': order.createTime, '付款时间：': order.payTime, ...byKind[kindOf(order)] }
  return [
    { name: '订单编号：', value: order.orderNum, copy: true },
    ...Object.entries(facts).map(([name, value]) => ({ name, value })),
  ]
}

const amount = (name: string, value = 0, lead = ''): Fact => ({ name, value, money: { lead } })

const commissionOf = (order: ServedOrder): Fact[] => [
  amount('计佣金额：', order.totalRetailPrice),
  amount('用户佣金：', order.userRetailPrice, '-'),
  amount('补贴佣金：', order.retailPrice),
  { ...amount('预计收入：', order.expectRevenue), strong: true },
]

/** What is known of an order after a change, until it is read again. One that is closed brings no income. */
export const changed = (order: ServedOrder, known: Partial<MealState>): ServedOrder => ({
  ...order,
  ...known,
  ...(isAt(known, orderStatus.cancelled, orderStatus.refunded) && {
    totalRetailPrice: 0,
    userRetailPrice: 0,
    retailPrice: 0,
    expectRevenue: 0,
  }),
})

export const amountsOf = (order: ServedOrder): Fact[] => [
  amount('订单金额：', order.totalPrice),
  pointsFact('积分抵扣：', order.totalPoint, '-'),
  amount('卡券抵扣：', order.vPrice, '-'),
  amount('余额抵扣：', order.balance, '-'),
  amount('优惠金额：', order.cuponPrice, '-'),
  ...(order.cuponPrice3 ? [amount('满减优惠：', order.cuponPrice3, '-')] : []),
  ...(isAddOn(order) ? [] : commissionOf(order)),
]
