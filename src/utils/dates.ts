import { formatNumber } from './text'

type Time = Date | number | string
/** The first or the last day of a week or month. */
type Edge = 1 | 0

const fields: Record<string, (date: Date) => number> = {
  y: date => date.getFullYear(),
  M: date => date.getMonth() + 1,
  d: date => date.getDate(),
  h: date => date.getHours(),
  m: date => date.getMinutes(),
  s: date => date.getSeconds(),
  q: date => Math.ceil((date.getMonth() + 1) / 3),
  S: date => date.getMilliseconds(),
}

const field = (date: Date, letter: string) => fields[letter]?.(date) ?? 0

/** Fills in the first run of each letter; a single letter gives the bare number, and "yy" a short year. */
export function format(date: Date, pattern: string) {
  const done = new Set<string>()
  return pattern.replace(/([yMdhmsq])\1*|S/g, run => {
    const letter = run.charAt(0)
    if (done.has(letter)) return run
    done.add(letter)
    const value = field(date, letter)
    return letter === 'y' ? String(value).slice(-run.length) : formatNumber(value, Math.min(run.length, 2))
  })
}

/** Fills in every run of a letter, padded to its length; the year always stands in full. */
export const formatTime = (date: Date, pattern = 'yyyy-MM-dd') =>
  pattern.replace(/([yMdhms])\1*/g, run => formatNumber(field(date, run.charAt(0)), run.length))

/**
 * A time of the server's, by the phone's clock. It comes as milliseconds, also in a text, or as a date with "-" or "/",
 * which may end on ".0". An older iPhone reads no "2026-05-06 10:00".
 */
export function readTime(time: Time) {
  if (typeof time !== 'string' || time.includes('T')) return new Date(time)
  return new Date(/^\d+$/.test(time) ? Number(time) : time.replaceAll('-', '/').replace('.0', ''))
}

/** A day without a zone is taken as it is written. */
export const dayOf = (time: string | number) =>
  /^\d{4}-\d\d-\d\d( |$)/.test(`${time}`) ? `${time}`.slice(0, 10) : formatTime(readTime(time))

export const dateFilter = (time: Time | undefined | null) =>
  time ? formatTime(readTime(time), 'yyyy-MM-dd hh:mm:ss') : ''

export const addDays = (date: Date, days: number) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days)

const mondayOf = (date: Date) => addDays(date, -((date.getDay() + 6) % 7))

/** Months are counted from 0 and may lie outside the year. */
const edgeOfMonth = (year: number, month: number, edge: Edge) =>
  formatTime(edge ? new Date(year, month, 1) : new Date(year, month + 1, 0))

/** The Monday or the Sunday of the week before, at midnight. */
export const firstAndLastWeek = (edge: Edge, time: Time = Date.now()) =>
  addDays(mondayOf(new Date(time)), edge ? -7 : -1)

export function firstAndLastMonth(edge: Edge, time: Time = Date.now()) {
  const date = new Date(time)
  return edgeOfMonth(date.getFullYear(), date.getMonth() - 1, edge)
}

/** The first or last day of the month after that of a text such as "2024-01-20". */
export function getNextMonth(text: string, edge: Edge) {
  const [year = 0, month = 0] = text.split('-').map(Number)
  return edgeOfMonth(year, month, edge)
}

export function getCurrentQuarter(today = new Date()) {
  const year = today.getFullYear()
  const quarter = field(today, 'q')
  return {
    quarter,
    startDate: edgeOfMonth(year, 3 * quarter - 3, 1),
    endDate: edgeOfMonth(year, 3 * quarter - 1, 0),
  }
}

export function getThisWeekDates(today = new Date()) {
  const monday = mondayOf(today)
  const dates = [0, 1, 2, 3, 4, 5, 6].map(days => formatTime(addDays(monday, days)))
  return { start: formatTime(monday), end: formatTime(addDays(monday, 6)), dates }
}
