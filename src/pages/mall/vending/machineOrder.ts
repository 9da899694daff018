import { getcateringOrderList } from '@/backend/cateringOrders'
import { orderStatus, orderTypes } from '@/backend/records/common/orderCodes'
import type { StatusLook } from '@/components/Status.vue'
import type { Query } from '@/host'
import { toMoney } from '@/pages/common/payment/deductions'
import { type Booking, bookingOf, type Payable } from '@/pages/common/payment/payable'
import { asUser } from '@/session'
import { Div } from '@/utils/decimals'

/** What a machine asks for, in yuan, and its number for the purchase, which may be too long for a number. */
export interface MachineOrder {
  payMoney: string
  orderId: string
}

export const orderList = '/packagesC/codeDinOrder/main'

export const statuses: Record<number, StatusLook> = {
  [orderStatus.unpaid]: { text: '待付款', tone: 'pending' },
  [orderStatus.paid]: { text: '待出货', tone: 'pending' },
  [orderStatus.done]: { text: '已出货', tone: 'good' },
}

/** A mini-program code has both in `scene`, the amount in fen; a QR code names them, the amount in yuan. */
export function machineOrderIn({ scene, ...query }: Query): MachineOrder | undefined {
  const [amount = '', orderId] = scene ? scene.split(/&|%26/) : [query.amount, query.orderId]
  if (!orderId || !/^\d+(\.\d+)?$/.test(amount) || !Number(amount)) return undefined
  return { payMoney: scene ? Div(Number(amount), 100).toFixed(2) : amount, orderId }
}

export const readOrders = async (filter: { orderNum?: string; curPage?: number }) =>
  (await asUser(getcateringOrderList, { orderType: orderTypes.vending, ...filter })).orderList

/** The server's order under the machine's number, once a pay call has made it. */
async function findOrder({ orderId }: MachineOrder) {
  const found = await readOrders({ orderNum: orderId })
  return found?.find(({ orderNum }) => orderNum === orderId)
}

/** A paid order of another amount is another purchase under the same number. */
export async function readBooking(order: MachineOrder): Promise<Booking> {
  const known = await findOrder(order)
  const isThisOne = toMoney(known?.totalPrice) === toMoney(order.payMoney)
  return isThisOne ? bookingOf(known) : 'unpaid'
}

export const machinePayment = (order: MachineOrder): Payable => ({
  kind: 'vending',
  target: `${toMoney(order.payMoney)} ${order.orderId}`,
  booking: () => readBooking(order),
  records: { name: '售货机订单', path: orderList },
})

/** The payment of an earlier purchase, by its target. */
export function earlierMachinePayment(target: string) {
  const [payMoney = '', orderId = ''] = target.split(' ')
  return machinePayment({ payMoney, orderId })
}
