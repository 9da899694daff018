/*
 * Works out the days for which shows are asked, and sorts shows into days for display. `planOf`
 * labels each show through `dayLabel`, cuts its times down to "hh:mm" and collects it under that
 * label.
 */
import type { PlanDays, Show } from '@/backend/records/cinema/cinema'
import { addDays, formatTime } from '@/utils/dates'
import { parseJson } from '@/utils/json'

/** Tickets are sold for today and the fourteen days after it. */
export const planDays = (today = new Date()): PlanDays => ({
  start: formatTime(today),
  end: formatTime(addDays(today, 14)),
})

const nearDays = ['今天', '明天', '后天']
/**
 * The order is that of `Date.getDay`, which counts from Sunday as 0.
 */
const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

/**
 * The `T00:00` makes the date local time; a bare date would be read as UTC and could give the
 * wrong weekday.
 */
function dayLabel(businessDate: string, today: Date) {
  const day = businessDate.slice(0, 10)
  const near = nearDays.find((_, ahead) => formatTime(addDays(today, ahead)) === day)
  return `${near ?? weekdays[new Date(`${day}T00:00`).getDay()]}${day.slice(5)}`
}

const hourOf = (time: string) => time.slice(11, 16)

/** Returns the shows by the label of their day, both in the server's order. */
export function planOf(moviePlays: Show[] | string | undefined, today = new Date()) {
  const shows = typeof moviePlays === 'string' ? parseJson<Show[]>(moviePlays) : moviePlays
  const plan = new Map<string, Show[]>()
  for (const show of shows ?? []) {
    const label = dayLabel(show.businessDate, today)
    const short = {
      ...show,
      businessDate: show.businessDate.slice(0, 10),
      startTime: hourOf(show.startTime),
      endTime: hourOf(show.endTime),
    }
    // Setting a label again keeps its first place in the `Map`, so days stay in the order in which
    // they first came.
    plan.set(label, [...(plan.get(label) ?? []), short])
  }
  return plan
}
