/** One figure of a shop, period by period. Like the chain's server, it asks for no sign-in. */
import type { FigureRow } from '../../../../src/backend/records/merchant/dayFigures'
import { day, type Handlers, now, number, page, refuse, text } from '../../../core'
import { shopOf } from '../../common/malls/shops'
import type { Params } from '../../common/orders/kind'
import { expenseDays } from './expenses'
import { figuresIn, midnight, type Span, wholeDay } from './spans'

/**
 * Works out all figures of the span and picks the one named by `checkType`. A figure of 0 is a
 * valid answer; only an unknown name is refused.
 */
function valueIn({ shopId, type, checkType }: Params, span: Span) {
  const figures: Record<string, number> = figuresIn(shopOf(shopId).id, number(type), span)
  return figures[text(checkType)] ?? refuse('没有这项数据')
}

/**
 * 150 after 100 gives '+50.0%', 50 after 100 gives '-50.0%', and equal values give '0.0%'. With
 * nothing before there is no ratio, hence '--'.
 */
const change = (value: number, before: number) =>
  before ? `${value > before ? '+' : ''}${((value / before - 1) * 100).toFixed(1)}%` : '--'

/** `spanAt(0)` is the row's own span, `spanAt(1)` the one that it is compared with. */
function row(params: Params, countDay: string, spanAt: (back: number) => Span): FigureRow {
  const value = valueIn(params, spanAt(0))
  return { countDay, [text(params.checkType)]: value, scaleNum: change(value, valueIn(params, spanAt(1))) }
}

/**
 * Compares a day with the one before it; 0 days back is today.
 */
const dayRow = (params: Params, daysBack: number) =>
  row(params, day(midnight(now(), -daysBack)), back => wholeDay(now(), -daysBack - back))

const upTo = (length: number) => Array.from({ length }, (_, nth) => nth)

const lastDays = (params: Params, days: number) => ({
  orderDayList: upTo(days).map(back => dayRow(params, back)),
})

const slotHours = 2

function slotRow(params: Params, hour: number) {
  const edges = [hour, hour + slotHours].map(edge => `${String(edge).padStart(2, '0')}:00`)
  // `midnight` returns a new date, so `setHours` alters nothing shared. For the last slot, hour 24
  // rolls over to the next midnight, though the label reads 24:00.
  const at = (back: number, edge: number) => new Date(midnight(now(), -back).setHours(edge))
  return row(params, edges.join('-'), back => [at(back, hour), at(back, hour + slotHours)])
}

/**
 * `getDay` starts at Sunday with 0, so the shift by 6 counts the days since Monday: Wednesday
 * gives 2, Sunday 6.
 */
const monday = (weeksBack: number) => midnight(now(), -((now().getDay() + 6) % 7) - 7 * weeksBack)
/**
 * A month below 0 runs into the year before: in January, one month back is December.
 */
const firstOfMonth = (monthsBack: number) => new Date(now().getFullYear(), now().getMonth() - monthsBack, 1)

/** The week or month that lies `diffValue` before the last whole one. */
function wholeRow(params: Params, start: (back: number) => Date, name: (span: Span) => string) {
  const steps = number(params.diffValue)
  // The end of one span is the start of the next. With `diffValue` 0 the row covers `start(1)` to
  // `start(0)`, the last whole period, and is compared with `start(2)` to `start(1)`.
  const spanAt = (back: number): Span => [start(steps + back + 1), start(steps + back)]
  return row(params, name(spanAt(0)), spanAt)
}

function daysSince(date: unknown) {
  // The added time makes the date parse as local midnight rather than UTC. Rounding absorbs the
  // hour that a clock change adds or takes. Days ahead come out negative.
  const days = Math.round((midnight(now()).getTime() - Date.parse(`${text(date)}T00:00`)) / 86_400_000)
  return Number.isNaN(days) ? refuse('请选择日期') : days
}

/**
 * In days; it limits the list that a very early start date would build.
 */
const longestRange = 3660

/**
 * The time list includes the slot under way and puts it first: at 13:30 there are 7 slots, from
 * 12:00-14:00 down to 00:00-02:00.
 */
export const handlers: Handlers = {
  '/orderCount/getOrderTimeList.json': ({ params }) => ({
    orderDayList: upTo(Math.floor(now().getHours() / slotHours) + 1)
      .reverse()
      .map(nth => slotRow(params, nth * slotHours)),
  }),
  '/orderCount/getOrderDayList.json': ({ params }) => ({
    orderDayList: [dayRow(params, number(params.diffValue))],
  }),
  '/orderCount/getShop7OrderDayCount.json': ({ params }) => lastDays(params, 7),
  '/orderCount/getShop30OrderDayCount.json': ({ params }) => lastDays(params, 30),
  '/orderCount/getOrderWeekList.json': ({ params }) => ({
    orderWeekList: [
      wholeRow(params, monday, ([from, to]) =>
        [from, midnight(to, -1)].map(date => day(date).slice(5)).join('至'),
      ),
    ],
  }),
  '/orderCount/getOrderMonthList.json': ({ params }) => ({
    orderMonthList: [wholeRow(params, firstOfMonth, ([from]) => day(from).slice(0, 7))],
  }),
  /** The latest day first. Days that lie ahead have no rows; without `pageSize` a year fits on a page. */
  '/orderCount/getAdjOrderDayList.json'({ params }) {
    // Without `checkType` the expense list answers instead, and there either date may be left out.
    if (!params.checkType) return expenseDays(params)
    const first = daysSince(params.queryDate1)
    const last = daysSince(params.queryDate2)
    // Both count days back from today, so the earlier date has the larger number. From 9 to 2 days
    // back is valid and gives 8 rows.
    if (first < last) refuse('开始日期不能晚于结束日期')
    // Counting starts at today, which is what keeps days ahead out when `last` is negative.
    const days = upTo(Math.min(first, longestRange) + 1).filter(back => back >= last)
    return { orderDayList: page(days, params, 366).dataList.map(back => dayRow(params, back)) }
  },
}
