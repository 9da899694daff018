import { format, getCurrentQuarter, getThisWeekDates } from '@/utils/dates'

/** The first and the last day of a range, or two empty texts. */
export type Dates = { queryDate1: string; queryDate2: string }

export const day = (date: Date) => format(date, 'yyyy-MM-dd')

const since =
  (firstDay: (today: Date) => string) =>
  (today: Date): Dates => ({ queryDate1: firstDay(today), queryDate2: day(today) })

export const ranges = {
  日: since(day),
  周: since(today => getThisWeekDates(today).start),
  月: since(today => format(today, 'yyyy-MM-01')),
  季: since(today => getCurrentQuarter(today).startDate),
  年: since(today => format(today, 'yyyy-01-01')),
  /** The user picks the days. */
  自选: (): Dates => ({ queryDate1: '', queryDate2: '' }),
}

export type Range = keyof typeof ranges
