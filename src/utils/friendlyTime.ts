import { formatTime, readTime } from './dates'

/** How long ago it was, or its date where that is a day or more. */
export function friendlyTime(time: Date | number | string = '') {
  const date = readTime(time)
  const minutes = Math.floor((Date.now() - date.getTime()) / 60_000)
  const hours = Math.floor(minutes / 60)
  if (Number.isNaN(minutes)) return ''
  if (hours >= 24) return formatTime(date, hours >= 360 * 24 ? 'yyyy-MM-dd' : 'MM-dd')
  if (hours > 0) return `${hours}小时前`
  return minutes > 0 ? `${minutes}分钟前` : '刚刚'
}
