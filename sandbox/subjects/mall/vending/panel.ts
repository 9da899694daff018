/*
 * Plays the part of the vending machines: it shows the code to be scanned at each one and lets an
 * operator hand out what was paid. A displayed number stays until its order has left the unpaid
 * state, then the next call shows the following one.
 */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { type Controls, day, fen, now, refuse, type Samples, type Scannable } from '../../../core'
import { may, take } from '../../common/orders/kind'
import { findOrder, orderOf, orders } from '../../common/orders/ledger'
import { customerPhone } from '../../common/people/accounts'

/**
 * Prices in yuan. The position in this table becomes part of the order numbers, so reordering it
 * changes the numbers that are shown.
 */
const machines = { 一楼饮料机: 6.5, 二楼零食机: 19.9, 大堂小瓶酒柜: 68 }

/**
 * An unpaid order still counts as open, so its number stays on display and can be scanned again.
 */
function isTaken(orderNum: number) {
  const order = findOrder({ orderNum })
  return order !== undefined && order.status !== orderStatus.unpaid
}

/** What each machine shows now: the first of today's numbers that is still open. */
const displays = () =>
  Object.entries(machines).map(([name, amount], place) => {
    // The date without dashes, the machine's place from 1 and a running number: on 2030-05-06 the
    // second machine starts at 202305062001 with the year's digits in front, that is 20300506
    // followed by 2001.
    let orderNum = Number(`${day(now()).replaceAll('-', '')}${place + 1}001`)
    while (isTaken(orderNum)) orderNum++
    return { label: `${name} ¥${amount}`, amount, orderId: String(orderNum) }
  })

export const panelTitle = '售货机'

export const scannable: Scannable = {
  // The label is only for the person choosing a code; the code's text holds just the amount and
  // the order number.
  售货机上的付款码: () => displays().map(({ label, ...code }) => ({ label, text: JSON.stringify(code) })),
}

/**
 * The amount is in fen here, and `%26` is an encoded '&', which keeps the order number inside
 * `scene` instead of starting a new parameter.
 */
export const samples: Samples = () => [
  ...displays().map(({ label, amount, orderId }) => ({
    address: `/packagesC/codeDin/main?scene=${fen(amount)}%26${orderId}`,
    phone: customerPhone,
    label,
  })),
  { address: '/packagesC/codeDinOrder/main', phone: customerPhone },
]

export const controls: Controls = {
  dispense: {
    label: '出货',
    about: '售货机出货；不填订单号取最新一单',
    example: { orderNum: '' },
    run({ params: { orderNum } }) {
      // Without a number, takes the first order in the ledger that can be dispensed now.
      const order = orderNum ? orderOf({ orderNum }) : orders().find(one => may(one, 'dispense'))
      take(order ?? refuse('没有待出货的订单'), 'dispense')
    },
  },
}
