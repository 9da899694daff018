/*
 * Reads one meal order and turns such records into the rows that describe it: fees, facts and
 * amounts. `readServedMeal` loads and reshapes the record, and the row builders need nothing but
 * that record. What kind of meal it is decides which fees and facts count, while the amounts
 * depend on the order's own fields alone.
 */
import type { Id } from '@/backend/records/basics'
import type { MealDetails } from '@/backend/records/common/meals'
import { ignoreFailed, needed } from '@/backend/reply'
import { orderDetails } from '@/backend/tableService'
import type { Fact } from '@/components/Facts.vue'
import { kindOf } from '@/pages/common/meals/mealOrder'
import { moneyFact, pointsFact } from '@/pages/common/orders/facts'
import { asUser, refreshUser } from '@/session'

/** Gives the record the names under which the list knows it. */
export async function readServedMeal(id: Id) {
  const details = await asUser(orderDetails, { id })
  const status = needed(details.orderStatus)
  // Paying and refunding change the user's points and balance.
  refreshUser().catch(ignoreFailed)
  // These keys come after the spread, so they win over fields of the same name. An empty `shopImg`
  // falls back to the logo just as a missing one does.
  return { ...details, id: details.orderId, status, shopImg: details.shopImg || details.shopLogo }
}

export type ServedMeal = Awaited<ReturnType<typeof readServedMeal>>

/**
 * The defaults stand in for undefined only; a null charge would stay null.
 */
export function feesOf({ balingCharges = 0, distributionFee = 0, coverCharge = 0, ...order }: MealDetails) {
  const packing = { leftText: '打包费', rightText: balingCharges }
  // All four lists are built and the kind picks one. A delivery with `balingCharges` 2 and
  // `distributionFee` 5 gives the rows 2 and 5, the same order as a pick-up gives only the 2.
  return {
    delivery: [packing, { leftText: '配送费', rightText: distributionFee }],
    pickUp: [packing],
    table: [{ leftText: '茶位费', rightText: coverCharge }],
    bill: [],
  }[kindOf(order)]
}

export function factsOf(order: MealDetails): Fact[] {
  const isAtTable = kindOf(order) === 'table'
  // There are seven rows for every kind of meal: one that does not concern the order gets the
  // value false instead of being left out.
  return [
    { name: '订单编号：', value: order.orderNum, copy: true },
    { name: '预约时间：', value: !isAtTable && order.predictDeliveryTime },
    { name: '下单时间：', value: order.createTime },
    { name: '主订单号：', value: isAtTable && order.hostOrderFlag !== 1 && order.hostOrderNum },
    { name: '台桌号：', value: isAtTable && order.tableName },
    { name: '就餐人数：', value: isAtTable && order.number },
    { name: '留言', value: order.remarks || '无' },
  ]
}

/**
 * `|| false` turns an amount of 0 into false, whereas a `totalPrice` of 0 is passed on as 0. An
 * empty `orderExtList` still counts as present.
 */
export const amountsOf = (order: MealDetails): Fact[] => [
  moneyFact('订单金额：', order.totalPrice),
  pointsFact('积分抵扣：', order.totalPoint, '-'),
  moneyFact('卡券抵扣：', order.vPrice, '-'),
  moneyFact('余额抵扣：', order.balance, '-'),
  moneyFact('优惠金额：', order.cuponPrice, '-'),
  moneyFact('满减优惠：', order.cuponPrice3 || false, '-'),
  moneyFact('服务费：', Boolean(order.orderExtList) && order.servicePrice),
  { ...moneyFact('实付金额：', order.realPrice || false), strong: true },
]
