import { formatNumber } from './text'

/** Returns hours, minutes and seconds; the hours go beyond 24. */
export function clockOf(seconds: number) {
  const left = Math.max(0, seconds)
  return [Math.floor(left / 3600), Math.floor(left / 60) % 60, left % 60]
}

/** "01:02:05" */
export const showTime = (seconds = 0) =>
  clockOf(seconds)
    .map(figure => formatNumber(figure, 2))
    .join(':')

/** "62分5秒" */
export const inMinutes = (seconds: number) => `${Math.floor(seconds / 60)}分${seconds % 60}秒`
