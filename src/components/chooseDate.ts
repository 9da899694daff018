import { overlay } from '@/platform/overlay'
import { formatTime } from '@/utils/dates'

/** Lets the user choose a day, beginning at `date` or today. Answers it as "2024-05-06", or nothing. */
export async function chooseDate(date?: string, limits: { from?: Date; to?: Date } = {}) {
  const { default: DateSheet } = await import('./DateSheet.vue')
  return overlay<string>(DateSheet, { date: date || formatTime(new Date()), ...limits })
}
