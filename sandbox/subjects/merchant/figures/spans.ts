/** A shop's figures over a span of time. */
import { day, daysAgo, dice, now, sum } from '../../../core'
import { mallDays } from '../../common/orders/mallHistory'
import { figuresOf, soldBy } from './takings'

/** Its end is the first moment that lies outside. */
export type Span = [from: Date, to: Date]

/**
 * The date constructor carries days over: one day after the 31st is the 1st, and negative numbers
 * go back.
 */
export const midnight = (date: Date, daysLater = 0) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater)

export const wholeDay = (date: Date, daysLater = 0): Span => [
  midnight(date, daysLater),
  midnight(date, daysLater + 1),
]

/** Those who looked in on a day without ordering. */
function onlookers(shopId: number, date: Date) {
  // Visit times are minutes added to `date`, which therefore has to be a midnight for 8 * 60 to
  // mean 08:00.
  const roll = dice(`visits ${shopId} ${day(date)}`)
  return Array.from({ length: 15 + roll(25) }, () => ({
    time: new Date(date.getTime() + (8 * 60 + roll(14 * 60)) * 60_000),
    pages: 1 + roll(4),
    follows: !roll(12),
  }))
}

/**
 * Each order counts as one more visitor with this many pages: 3 orders add 3 visitors and 15
 * pages.
 */
const pagesToOrder = 5

export function figuresIn(shopId: number, type: number, [from, to]: Span) {
  // The end is excluded, so an order at exactly midnight falls into one day only.
  const isWithin = (time: Date) => time >= from && time < to
  const sold = soldBy(shopId, type).filter(({ createTime }) => isWithin(createTime))
  // Visits are made up for whole days and then cut to the span, so a slot of two hours is a part
  // of its day. Those later than now are dropped.
  const visits = Array.from({ length: mallDays }, (_, back) => daysAgo(back, 0))
    .filter(date => date >= midnight(from) && date < to)
    .flatMap(date => onlookers(shopId, date))
    .filter(({ time }) => isWithin(time) && time <= now())
  return {
    ...figuresOf(sold),
    visitNum: sum(visits, ({ pages }) => pages) + sold.length * pagesToOrder,
    visiterNum: visits.length + sold.length,
    storeNum: visits.filter(({ follows }) => follows).length,
  }
}

export const dayFigures = (shopId: number, type: number, date: Date) =>
  figuresIn(shopId, type, wholeDay(date))
