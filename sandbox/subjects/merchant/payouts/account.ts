/** A shop's settlement account: what its finished orders have brought in, less what it has had paid out. */
import { daysAgo, part, sum } from '../../../core'
import { shopOf, shopTypes } from '../../common/malls/shops'
import { fee, isBooked, settled, soldBy } from '../figures/takings'

export const payout = '提现'

export const payoutStates = { asked: '处理中', paid: '已到账', returned: '已退回' }

/** Amounts are in fen. */
export interface Bill {
  id: number
  shopId: number
  orderTypeName: string
  statusName: string
  price: number
  fee: number
  createTime: Date
  /** Absent until it is booked. */
  updateTime?: Date
}

export const payouts = part(() =>
  [6, 20].map(
    (days): Bill => ({
      id: 90000 + days,
      shopId: 401,
      orderTypeName: payout,
      statusName: payoutStates.paid,
      price: 150000,
      fee: 0,
      createTime: daysAgo(days, 17),
      updateTime: daysAgo(days - 1),
    }),
  ),
)

export const payoutsOf = (shopId: number) => payouts().filter(bill => bill.shopId === shopId)

/** Each has the id of its order. */
export function incomesOf(shopId: number): Bill[] {
  const { type } = shopOf(shopId)
  const orderTypeName = type === shopTypes.supplier ? '商品订单' : '餐饮订单'
  return soldBy(shopId, type)
    .filter(isBooked)
    .map(order => ({
      id: order.id,
      shopId,
      orderTypeName,
      statusName: '已入账',
      price: settled(order),
      fee: fee(order),
      createTime: order.createTime,
      updateTime: order.updateTime,
    }))
}

const total = (bills: Bill[]) => sum(bills, ({ price }) => price)

export function accountOf(shopId: number) {
  const paidOut = total(payoutsOf(shopId).filter(({ statusName }) => statusName !== payoutStates.returned))
  return { cash: total(incomesOf(shopId)) - paidOut, paidOut }
}
