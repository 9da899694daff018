/*
 * Turns each range label into the first and last day to ask for, the last being today. With 自选
 * there are no days until the user picks them.
 */
import type { Days } from '@/components/chooseDate'
import { formatTime, getCurrentQuarter, getThisWeekDates } from '@/utils/dates'

const since =
  (firstDay: (today: Date) => string) =>
  (today: Date): Days => [firstDay(today), formatTime(today)]

export const ranges = {
  日: since(formatTime),
  周: since(today => getThisWeekDates(today).start),
  月: since(today => formatTime(today, 'yyyy-MM-01')),
  季: since(today => getCurrentQuarter(today).startDate),
  年: since(today => formatTime(today, 'yyyy-01-01')),
  /** The user picks the days. */
  自选: () => undefined,
}

export type Range = keyof typeof ranges
