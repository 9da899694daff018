import { fetchedOverlay } from '@/platform/fetchedOverlay'
import { formatTime } from '@/utils/dates'

const dateSheet = () => import('./DateSheet.vue')
const daysSheet = () => import('./DaysSheet.vue')

/** Lets the user choose a day, beginning at `date` or today. Returns it as "2024-05-06", or nothing. */
export const chooseDate = (date?: string, limits: { from?: Date; to?: Date } = {}) =>
  fetchedOverlay<string>(dateSheet, { date: date || formatTime(new Date()), ...limits })

/** The first and the last day of a range, each as "2024-05-06". */
export type Days = [first: string, last: string]

/** Lets the user choose a range of days, by default within this year and the two before. */
export function chooseDays(days?: Days, limits: { from?: Date; to?: Date } = {}) {
  const { to = new Date(), from = new Date(to.getFullYear() - 2, 0, 1) } = limits
  return fetchedOverlay<Days>(daysSheet, { days, from, to })
}
