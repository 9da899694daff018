/*
 * Checks the label and the buttons of an order against a table of cases. Each case is boiled down
 * to one string, the label, a colon and the button texts, so a row reads like the card or page it
 * stands for.
 */
import { expect, test } from 'vitest'
import { foodTypes, orderStatus } from '@/backend/records/common/orderCodes'
import { buttonsOn, type FoodOrder, type OrderPage, statusOn } from './foodOrder'

const { bill, table, delivery, pickUp } = foodTypes
const { unpaid, paid, accepted, done, cancelled, refunding, refunded } = orderStatus

/**
 * Nothing before the colon means that no label holds, and nothing after it that no button is
 * offered. Buttons must be written in the order in which `buttons` declares them. The last item
 * overrides fields of the default order.
 */
const cases: [OrderPage, foodType: number, status: number | undefined, shown: string, Partial<FoodOrder>?][] =
  [
    ['list', delivery, unpaid, '待付款: 取消订单 去支付'],
    ['list', table, unpaid, '待付款: 去支付'],
    ['list', table, unpaid, '待付款: ', { hostOrderFlag: 0 }],
    ['list', table, paid, ': 去评价'],
    ['list', bill, paid, '已付款: 出示核销码 去评价'],
    ['list', bill, accepted, ': 去评价'],
    ['list', pickUp, accepted, '待核销: 出示核销码 去评价'],
    ['list', delivery, accepted, '已付款: 去评价'],
    ['list', bill, refunding, '退款中: 去评价'],
    ['list', pickUp, refunded, '已关闭: 退款详情'],
    ['list', pickUp, cancelled, '已关闭: '],
    ['list', pickUp, undefined, '已评价: ', { assess: 1 }],
    ['bill', bill, paid, '待核销: 申请退款 出示核销码'],
    ['bill', bill, paid, '待核销: 出示核销码', { refundFlag: 'N' }],
    ['bill', bill, paid, '待核销: 申请退款 出示核销码', { assess: 1 }],
    ['bill', bill, refunding, '退款中: 取消退款 退款详情'],
    ['bill', bill, refunding, '退款中: 取消退款 退款详情', { assess: 1 }],
    ['bill', pickUp, accepted, ': '],
    ['served', table, unpaid, '待付款: 去支付'],
    ['served', table, paid, '已付款: 出示核销码'],
    ['served', pickUp, accepted, '待核销: 申请退款 出示核销码 去评价'],
    ['served', delivery, done, '已完成: 申请退款 去评价'],
    ['served', delivery, done, '已完成: 申请退款', { assess: 1 }],
    ['served', delivery, done, '已完成: ', { assess: 1, refundFlag: 'N' }],
    ['served', delivery, refunding, '退款中: 取消退款 退款详情'],
  ]

// The placeholders in the title take the first four items of a row in turn.
test.each(cases)(
  '%s: a meal of kind %i at status %s reads “%s”',
  (page, foodType, status, shown, more = {}) => {
    // By default the order is unreviewed, refundable and the main order of its table. `more` is
    // spread last so that a row can change this.
    const order: FoodOrder = {
      id: 1,
      foodType,
      status,
      assess: 0,
      refundFlag: 'Y',
      hostOrderFlag: 1,
      ...more,
    }
    const buttons = buttonsOn(page, order).map(({ text }) => text)
    expect(`${statusOn(page, order).text}: ${buttons.join(' ')}`).toBe(shown)
  },
)
