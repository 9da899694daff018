/*
 * Defines how the restaurant's and the mall's lists of meal orders divide into tabs, and how each
 * list names, offers and opens a row. A tab's `filter` goes into the request for the list, while
 * `holds` names the statuses that belong there. Buttons come from tables of actions and statuses,
 * which `offered` narrows down for one order. The restaurant picks its table by the kind of meal;
 * the mall uses one table for every kind.
 */
import { orderStatus } from '@/backend/records/common/orderCodes'
import { whenRefused } from '@/backend/reply'
import { inform } from '@/host'
import {
  isAddOn,
  kindOf,
  type Meal,
  type MealKind,
  openAtCounter,
  openMeal,
  statusText,
  statusTexts,
} from '@/pages/common/meals/mealOrder'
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
import { mealTabs } from './showMealOrders'

interface Tab {
  text: string
  value: number
  filter: { status?: string; assess?: number }
  /** The statuses that are at home in it. */
  holds?: number[]
  /** What all its rows are called; they then have no buttons. */
  label?: string
  /** Its rows tell the number of dishes beside the customer's name too. */
  countsAtName?: boolean
}

/** How a list of meal orders names, offers and opens them. */
export interface ListRules {
  tabs: Tab[]
  status(order: Meal, nav: number): string | undefined
  buttons(order: Meal): ReturnType<typeof offered>
  open(order: Meal): unknown
}

const all: Tab = { text: '全部', value: mealTabs.all, filter: {} }

/**
 * Asks for the first status alone, while the tab may hold several: the closed tab asks for
 * cancelled orders but also holds refunded ones. At least one status must be given, or the filter
 * would read "undefined".
 */
const byStatus = (text: string, value: number, ...holds: number[]): Tab => ({
  text,
  value,
  holds,
  filter: { status: String(holds[0]) },
})

const byReview = (text: string, value: number, assess: number): Tab => ({
  text,
  value,
  label: text,
  filter: { status: '', assess },
})

const reprint: Change = { ...printTicket, text: '重打' }

/**
 * Differs from `agree` in that a refusal brings up a notice; the question, the result and the
 * check stay the same.
 */
const agreeInList: Change = {
  ...agree,
  send: (...given) =>
    agree.send(...given).catch(whenRefused(() => inform({ title: '提示', text: '订单处理中' }))),
}

const refunds: Offers = [
  [refundProgress, orderStatus.refunding, orderStatus.refunded],
  [refuse, orderStatus.refunding],
  [agreeInList, orderStatus.refunding],
]

const atCounter: Offers = [...refunds, [verify, orderStatus.paid]]

/**
 * The order of rows is that of the buttons. Accepted with `mealPreparationFlag` 1, a pick-up gets
 * 重打, 去核销 and 出菜, as `prepare` hides itself by its `when`.
 */
const pickUp: Offers = [
  [close, orderStatus.unpaid],
  [reprint, orderStatus.paid, orderStatus.done, orderStatus.accepted],
  [accept, orderStatus.paid],
  [verify, orderStatus.accepted],
  [serve, orderStatus.accepted],
  [prepare, orderStatus.accepted],
  ...refunds,
]

/**
 * A table has no refund rows and nothing for a paid order. The delivery table drops the row by
 * identity, so `pickUp` must use `verify` itself, not a copy.
 */
const offers: Record<MealKind, Offers> = {
  bill: [...atCounter, [reprint, orderStatus.paid, orderStatus.done]],
  table: [
    [close, orderStatus.unpaid],
    [changeSeats, orderStatus.unpaid],
    [changeDishes, orderStatus.unpaid],
    [verify, orderStatus.accepted],
    [reprint, orderStatus.accepted, orderStatus.done],
  ],
  pickUp,
  delivery: pickUp.filter(([action]) => action !== verify),
}

export const restaurantRules: ListRules = {
  tabs: [
    all,
    byStatus('待付款', mealTabs.unpaid, orderStatus.unpaid),
    byStatus('已支付', mealTabs.paid, orderStatus.paid),
    byStatus('已接单', mealTabs.accepted, orderStatus.accepted),
    byStatus('退款中', mealTabs.refunding, orderStatus.refunding),
    {
      ...byStatus('已评价', mealTabs.reviewed, orderStatus.done, orderStatus.reviewed),
      filter: { status: String(orderStatus.done), assess: 1 },
    },
    byStatus('已完成', mealTabs.completed, orderStatus.done),
    byStatus('已关闭', mealTabs.closed, orderStatus.cancelled, orderStatus.refunded),
  ],
  status: order => statusText(order),
  // An add-on gets no buttons, as it is closed together with its main order.
  buttons: order => (isAddOn(order) ? [] : offered(offers[kindOf(order)], order)),
  open: openMeal,
}

export const mallRules: ListRules = {
  tabs: [
    all,
    byStatus('待付款', mealTabs.unpaid, orderStatus.unpaid),
    byStatus('待核销', mealTabs.paid, orderStatus.paid),
    { ...byStatus('退款中', mealTabs.refunding, orderStatus.refunding), countsAtName: true },
    byReview('未评价', mealTabs.unreviewed, 0),
    byReview('已评价', mealTabs.reviewed, 1),
    byStatus('已完成', mealTabs.completed, orderStatus.done),
    { text: '已关闭', value: mealTabs.closed, filter: { status: 'exc' } },
  ],
  status: (order, nav) => statusText(order, nav === mealTabs.paid ? statusTexts.counter : statusTexts.mall),
  // The kind plays no part here: a paid table order can be verified in the mall's list, but has no
  // button in the restaurant's.
  buttons: order => offered(atCounter, order),
  open: order => openAtCounter(order, 'mall'),
}
