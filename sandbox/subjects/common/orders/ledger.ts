import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { now, part, refuse, text } from '../../../core'
import { changeStock, isAt, kindOf, kinds, type Step, take } from './kind'
import type { Order } from './record'

const { unpaid, done, verified, cancelled, exchanged, refunded } = orderStatus

const book = part(() => {
  const seeded = [...kinds.values()].flatMap(kind => kind.seed())
  if (new Set(seeded.map(({ id }) => id)).size < seeded.length) throw new Error('two orders share an id')
  return seeded.sort((one, other) => other.createTime.getTime() - one.createTime.getTime())
})

export function secondsLeft(order: Order) {
  if (order.status !== unpaid) return 0
  const passed = Math.floor((now().getTime() - order.createTime.getTime()) / 1000)
  const { minutesToPay } = kindOf(order)
  const minutes = typeof minutesToPay === 'number' ? minutesToPay : minutesToPay(order)
  return Math.max(0, minutes * 60 - passed)
}

/** Every order, the newest first; what was not paid in time is cancelled. */
export function orders() {
  for (const order of book()) if (order.status === unpaid && !secondsLeft(order)) take(order, 'cancel')
  return book()
}

export const ordersOf = (userId: number, kind?: string) =>
  orders().filter(order => order.userId === userId && (!kind || order.kind === kind))

/** Writes an order into the book as it is; `place` checks it first. */
export function enter(order: Order) {
  const older = book().findIndex(({ createTime }) => createTime <= order.createTime)
  book().splice(older < 0 ? book().length : older, 0, order)
}

/** The ids of lines are no order's ids, so a line's id names its order too. */
export type OrderKey = { id: unknown } | { orderNum: unknown } | { lineId: unknown }

function isMeant(order: Order, key: OrderKey) {
  if ('id' in key) return text(order.id) === text(key.id)
  if ('orderNum' in key) return order.orderNum === text(key.orderNum).trim()
  return order.lines.some(({ id }) => text(id) === text(key.lineId))
}

export const findOrder = (key: OrderKey) => orders().find(order => isMeant(order, key))

export const orderOf = (key: OrderKey) => findOrder(key) ?? refuse('订单不存在')

/** The steps of every kind. Wallets and vouchers are read off the book, so cancelling gives them back. */
export const commonSteps = {
  cancel: {
    when: isAt(unpaid),
    otherwise: '订单已支付，不能取消',
    run(order) {
      order.status = cancelled
      changeStock(order, order.lines, 1)
    },
  },
  delete: {
    when: isAt(done, verified, cancelled, exchanged, refunded),
    otherwise: '进行中的订单不能删除',
    run(order) {
      order.deleted = true
    },
  },
  review: {
    when: order => isAt(done, verified)(order) && !order.reviewed,
    otherwise: '订单未完成或已评价',
    run(order) {
      order.reviewed = true
    },
  },
} satisfies Record<string, Step>
