/*
 * Turns an order into the rows of two lists: the facts about it, and the sum that leads to the
 * amount paid.
 */
import type { OrderInfo } from '@/backend/records/common/orders'
import type { Fact } from '@/components/Facts.vue'
import { hasDishes } from '@/pages/common/meals/mealOrder'
import { moneyFact, pointsFact } from '@/pages/common/orders/facts'

/**
 * For an order without dishes, the service fee and the message get `false` as their value instead
 * of an amount or a text.
 */
export const factsOf = (order: OrderInfo): Fact[] => [
  { name: '订单编号：', value: order.orderNum },
  { name: '下单时间：', value: order.createTime },
  pointsFact('积分抵扣：', order.totalPoint),
  moneyFact('卡券抵扣：', order.vPrice),
  moneyFact('余额抵扣：', order.balance),
  moneyFact('服务费：', hasDishes(order) && order.servicePrice),
  moneyFact('订单金额：', order.totalPrice),
  { name: '我的留言', value: hasDishes(order) && (order.remarks || '无') },
]

/**
 * The last argument is the sign before the amount. A `cuponPrice` or `fullCupon` of 0 is turned
 * into `false`, whereas `vPrice` and `balance` are passed on as they are.
 */
export const amountsOf = (order: OrderInfo): Fact[] => [
  moneyFact('订单金额', order.totalPrice),
  moneyFact('服务费', hasDishes(order) && order.servicePrice, '+ '),
  pointsFact('积分抵扣', order.totalPoint, '-'),
  moneyFact('优惠券抵扣', order.vPrice, '- '),
  moneyFact('余额抵扣', order.balance, '- '),
  moneyFact('折扣优惠', order.cuponPrice || false, '- '),
  moneyFact('满减优惠', order.fullCupon || false, '- '),
  { ...moneyFact('实付金额：', order.realPrice), strong: true },
]
