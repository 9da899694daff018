/*
 * Sets the clock to noon and checks the labels around the points where they change.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { friendlyTime } from './friendlyTime'

// The year appears from 360 days on: 12 May 2025 is 359 days back, 11 May is 360.
test.each([
  ['2026-05-06 13:00:00', '刚刚'],
  ['2026-05-06 11:59:01', '刚刚'],
  ['2026-05-06 11:59:00.0', '1分钟前'],
  ['2026/05/06 11:00:00', '1小时前'],
  ['2026-05-05 12:01:00', '23小时前'],
  ['2026-05-05 12:00:00', '05-05'],
  ['2025-05-12 12:00:00', '05-12'],
  ['2025-05-11 12:00:00', '2025-05-11'],
  ['昨天', ''],
  [undefined, ''],
])('at noon on 6 May, %s reads “%s”', (time, label) => {
  vi.setSystemTime(new Date('2026-05-06T12:00:00'))
  onTestFinished(() => void vi.useRealTimers())
  expect(friendlyTime(time)).toBe(label)
})
