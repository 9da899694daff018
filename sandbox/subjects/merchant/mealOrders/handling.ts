/** What a restaurant's staff do with an order. */
import { type Handlers, moment, now, type Panel, part, refuse, yuan } from '../../../core'
import { table } from '../../../markup'
import { soldOrder, takeAsStaff } from '../../common/orders/access'
import { isUnpaid, type Order, payable } from '../../common/orders/record'

/**
 * Holds the orders themselves, not copies, so the printer's table shows their present dishes and
 * amounts beside the time of printing.
 */
const printed = part((): { order: Order; time: Date }[] => [])

/**
 * The handlers that only name a step leave it to takeAsStaff to find the order and to the step to
 * say when it is possible.
 */
export const handlers: Handlers = {
  '/takeOut/ordeReceiving.json': call => takeAsStaff(call, { id: call.params.id }, 'accept'),
  '/takeOut/mealPreparation.json': call => takeAsStaff(call, { id: call.params.id }, 'prepare'),
  '/table/closeOrder.json': call => takeAsStaff(call, { id: call.params.id }, 'close'),
  '/table/updateChaWeiByOrderId.json': call => takeAsStaff(call, { id: call.params.id }, 'changeSeats'),
  '/order/hxOrderByOrderNum.json'(call) {
    const key = { orderNum: call.params.orderNum }
    // Goods orders can be verified as well, so the kind is checked before the step is taken.
    if (soldOrder(call, key).kind !== 'meal') refuse('不是餐饮订单')
    takeAsStaff(call, key, 'verify')
  },
  '/table/print.json'(call) {
    const order = soldOrder(call, { id: call.params.id })
    if (isUnpaid(order)) refuse('订单未支付，不能打印')
    // Added at the front, so the newest print heads the table; printing twice gives two rows.
    printed().unshift({ order, time: now() })
  },
}

export const panelTitle = '餐厅'

export const panel: Panel = {
  // A line's stock is the number ordered, so two of a dish print as its name followed by ×2.
  小票打印机: () =>
    table(
      ['时间', '订单', '菜品', '金额'],
      printed().map(({ order, time }) => [
        moment(time),
        order.orderNum,
        order.lines.map(({ goodsName, stock }) => `${goodsName}×${stock}`).join('、'),
        yuan(payable(order)),
      ]),
    ),
}
