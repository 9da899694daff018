/*
 * Puts a mall's opening hours for today and its address into words.
 */
import type { MallInfo, Weekday } from '@/backend/records/common/malls'

/**
 * Sunday comes first because `getDay()` returns 0 for it; a Tuesday gives 2, and so reads
 * `tuesTime1` and `tuesTime2`.
 */
const weekdays: Weekday[] = ['sun', 'mon', 'tues', 'wed', 'thur', 'fri', 'sat']

export function todaysHours({ marketTime }: MallInfo) {
  if (!marketTime) return '全天'
  if (typeof marketTime === 'string') return marketTime
  const today = weekdays[new Date().getDay()] ?? 'sun'
  // A missing time is dropped before joining, so no stray dash is left.
  return [marketTime[`${today}Time1`], marketTime[`${today}Time2`]].filter(Boolean).join('-')
}

export const mallAddress = ({ province, city, addr }: MallInfo) => [province, city, addr].join('')
