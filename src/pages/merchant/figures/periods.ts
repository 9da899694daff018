import {
  getOrderDayList,
  getOrderMonthList,
  getOrderTimeList,
  getOrderWeekList,
  getShop7OrderDayCount,
  getShop30OrderDayCount,
} from '@/backend/mall'
import type { FigureRow, SteppedAsk } from '@/backend/records/merchant/dayFigures'
import type { ApiReply } from '@/backend/reply'
import { sumOf } from '@/pages/common/payment/deductions'
import { addDays, firstAndLastMonth, firstAndLastWeek, formatTime } from '@/utils/dates'

export type PeriodName = '实时' | '1天' | '近7天' | '近30天' | '周' | '月'

/** A period as it is seen at a moment. `diffValue` counts the steps back, once an arrow was used. */
export interface View {
  period: PeriodName
  now: Date
  diffValue?: number
}

type Lists = Partial<Record<'orderDayList' | 'orderWeekList' | 'orderMonthList', FigureRow[]>>

interface Period {
  call(ask: SteppedAsk): Promise<Partial<ApiReply<Lists>>>
  label(now: Date, back: number): string
  /** The heads of the first and the last column. */
  heads: [string, string]
  /** The period in which its arrows move; none where it has no arrows. */
  steps?: PeriodName
  /** Its one row is its headline; the rows of the others are added up. */
  single?: boolean
}

const short = (date: Date) => formatTime(date, 'MM-dd')
const between = (first: Date, last: Date) => `${short(first)}至${short(last)}`
const byDay: Period['heads'] = ['日期', '较昨日']

export const periods: Record<PeriodName, Period> = {
  实时: {
    call: getOrderTimeList,
    label: now => `${formatTime(now, 'MM-dd hh:mm:ss')} 今日`,
    heads: ['时段', '较昨日'],
    steps: '1天',
  },
  '1天': {
    call: getOrderDayList,
    label: (now, back) => `${short(addDays(now, -back))} ${back ? '昨日' : '今日'}`,
    heads: byDay,
    steps: '1天',
    single: true,
  },
  近7天: { call: getShop7OrderDayCount, label: now => between(addDays(now, -6), now), heads: byDay },
  近30天: { call: getShop30OrderDayCount, label: now => between(addDays(now, -29), now), heads: byDay },
  周: {
    call: getOrderWeekList,
    label(now, back) {
      const monday = firstAndLastWeek(1, addDays(now, -7 * back))
      return `${between(monday, addDays(monday, 6))} 上周`
    },
    heads: ['日期', '较上周'],
    steps: '周',
    single: true,
  },
  月: {
    call: getOrderMonthList,
    label(now, back) {
      const after = new Date(now.getFullYear(), now.getMonth() - back)
      return `${firstAndLastMonth(1, after).slice(5)}至${firstAndLastMonth(0, after).slice(5)} 上月`
    },
    heads: ['日期', '较上月'],
    steps: '月',
    single: true,
  },
}

export const labelOf = ({ period, now, diffValue = 0 }: View) => periods[period].label(now, diffValue)

const counts = [
  'payVolums',
  'personNum',
  'allVolums',
  'visitNum',
  'visiterNum',
  'storeNum',
  'hotNum',
  'warnNum',
]

/** A settlement figure is a running total, so its first row says it all. */
const isRunningTotal = (key: string) => /^(order|v|point)Check(ing|ed)?Price$/.test(key)

export function fold(rows: FigureRow[], key: string) {
  const total = sumOf(isRunningTotal(key) ? rows.slice(0, 1) : rows, row => row[key])
  return counts.includes(key) ? total : total.toFixed(2)
}

export const headlineOf = ({ period }: View, rows: FigureRow[], key: string) =>
  periods[period].single ? (rows[0]?.[key] ?? 0) : fold(rows, key)
