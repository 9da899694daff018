/*
 * Splits seconds into hours, minutes and seconds, and joins them as clock text.
 */
import { formatNumber } from '@/utils/text'

/** The hours go beyond 24. */
export function clockOf(seconds: number) {
  // Negative input counts as 0. For example, 90061 seconds give 25, 1 and 1.
  const left = Math.max(0, seconds)
  return [Math.floor(left / 3600), Math.floor(left / 60) % 60, left % 60]
}

export const showTime = (seconds = 0) =>
  clockOf(seconds)
    .map(figure => formatNumber(figure, 2))
    .join(':')
