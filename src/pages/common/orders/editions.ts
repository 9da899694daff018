/*
 * Holds what differs between the orders of the mall and those of a shop, so that both can share
 * their pages. `editionOf` picks one of two fixed records, which give the tabs, the buttons and
 * the deductions. The action names lead to `buttonsFor`, which decides for each order which of
 * them are offered.
 */
import { orderStatus } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import type { Fact } from '@/components/Facts.vue'
import type { TabChoice } from '@/components/TabRow.vue'
import type { OrderAction } from './actionButtons'
import { orderPath, purchasePath } from './openOrder'

/** All that tells the order pages of the mall from those of a shop. */
export interface Edition {
  detailPath: string
  tabs: TabChoice<string>[]
  /**
   * `buttonsFor` keeps this sequence and drops each action whose `when` fails, so an action listed
   * here is not yet one that shows.
   */
  cardActions: OrderAction[]
  cardLineActions: OrderAction[]
  pageLineActions: OrderAction[]
  deductions(order: OrderInfo): Fact[]
}

/**
 * All values are strings because 'exc' is no status number; a comparison with a status has to turn
 * that into a string first, as `ofShop` does.
 */
const tabs = [
  { text: '全部', value: '' },
  { text: '待付款', value: String(orderStatus.unpaid) },
  { text: '已付款', value: String(orderStatus.paid) },
  { text: '已发货', value: String(orderStatus.shipped) },
  { text: '已完成', value: String(orderStatus.done) },
  { text: '已关闭', value: 'exc' },
]

const afterPaying: OrderAction[] = [
  'showVerification',
  'showExchange',
  'showLogistics',
  'confirmReceipt',
  'remove',
]

const less = (name: string, value?: number): Fact => ({ name, value, money: { lead: '-' } })

const ofShop: Edition = {
  detailPath: purchasePath,
  tabs: tabs.filter(({ value }) => value !== String(orderStatus.unpaid)),
  cardActions: ['pay', 'checkPayment', ...afterPaying],
  cardLineActions: [],
  pageLineActions: ['showService'],
  deductions: order => [
    less('权益金抵扣', order.equityFundsBalance ?? 0),
    less('补贴金抵扣', order.goodsReplenishmentBalance ?? 0),
    less('余额抵扣', order.balance ?? 0),
  ],
}

const ofMall: Edition = {
  detailPath: orderPath,
  tabs,
  cardActions: ['pay', 'checkPayment', 'cancel', ...afterPaying, 'evaluate'],
  cardLineActions: ['showService'],
  pageLineActions: ['askRefund', 'cancelRefund', 'showRefund', 'showService'],
  // `?? 0` keeps a row with 0, while `|| undefined` turns a 0 into no value at all. So a bill
  // without a full reduction does not list 满减优惠, though it does list 店铺优惠 with 0.00.
  deductions: order => [
    { name: '积分', value: order.totalPoint ?? 0, money: { lead: '-', unit: '积分' } },
    less('余额抵扣', order.balance ?? 0),
    less('店铺优惠', order.vPrice ?? 0),
    less('跨店优惠', order.acrossVPrice ?? 0),
    less('优惠', order.cuponPrice || undefined),
    less('满减优惠', order.fullCupon || undefined),
  ],
}

export const editionOf = (mall: boolean) => (mall ? ofMall : ofShop)
