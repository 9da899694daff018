/*
 * Checks the date helpers against dates built from local parts, so that the expected texts don't
 * depend on a time zone. The cases sit mainly on edges, such as a Sunday, a year's end or a leap
 * February.
 */
import { expect, test } from 'vitest'
import {
  firstAndLastMonth,
  firstAndLastWeek,
  format,
  formatTime,
  getCurrentQuarter,
  getNextMonth,
  getThisWeekDates,
  readTime,
} from './dates'

/**
 * Months count from 0, so this is 5 March; its one-digit parts show where zeros are added.
 */
const morning = new Date(2024, 2, 5, 9, 7, 3, 45)
const evening = new Date(2024, 10, 15, 21, 30)

test.each([
  ['yyyy-MM-dd hh:mm', '2024-03-05 09:07'],
  ['yyyy/MM/dd hh:mm:ss', '2024/03/05 09:07:03'],
  ['yy M-d', '24 3-5'],
  ['第q季 S', '第1季 45'],
  ['dd/dd', '05/dd'],
])('format fills in the first run of each letter: %s', (pattern, text) => {
  expect(format(morning, pattern)).toBe(text)
})

test('formatTime fills in every run, and never cuts the year', () => {
  expect(formatTime(morning, 'yy-MM-dd h:mm dd')).toBe('2024-03-05 9:07 05')
  expect(formatTime(evening, 'MM-dd hh:mm:ss')).toBe('11-15 21:30:00')
})

test.each([
  '2024-03-05 09:07:03',
  '2024/03/05 09:07:03.0',
  '2024-03-05T09:07:03',
  `${Math.floor(Number(morning) / 1000)}000`,
])('the server may write a time as %s', time => {
  expect(formatTime(readTime(time), 'yyyy-MM-dd hh:mm:ss')).toBe('2024-03-05 09:07:03')
})

// 12 May 2024 is a Sunday and still belongs to the week from 6 May; midnight on Monday moves the
// result on by seven days.
test.each([
  ['2024-05-12T10:00', '2024-04-29', '2024-05-05'],
  ['2024-05-13T00:00', '2024-05-06', '2024-05-12'],
])('the week before %s', (now, monday, sunday) => {
  expect([firstAndLastWeek(1, now), firstAndLastWeek(0, now)].map(day => formatTime(day))).toEqual([
    monday,
    sunday,
  ])
})

test('the months around, over the ends of years and in a leap year', () => {
  const january = new Date(2024, 0, 15)
  expect([firstAndLastMonth(1, january), firstAndLastMonth(0, january)]).toEqual(['2023-12-01', '2023-12-31'])
  // Only the year and month of 31 March count, so its day can't spill over into another month.
  expect(firstAndLastMonth(0, new Date(2024, 2, 31))).toBe('2024-02-29')
  // The written month counts from 1 but is used as one from 0, which already makes it the next: 12
  // becomes January 2024.
  expect([getNextMonth('2023-12', 1), getNextMonth('2023-12', 0)]).toEqual(['2024-01-01', '2024-01-31'])
  expect(getNextMonth('2024-01-20', 0)).toBe('2024-02-29')
})

test('this week runs from Monday to Sunday, this quarter over three months', () => {
  // 2 June is a Sunday, so Monday lies six days back, in May.
  const { start, end, dates } = getThisWeekDates(new Date(2024, 5, 2))
  expect([start, end, dates.length, dates[5]]).toEqual(['2024-05-27', '2024-06-02', 7, '2024-06-01'])
  expect(getCurrentQuarter(evening)).toEqual({ quarter: 4, startDate: '2024-10-01', endDate: '2024-12-31' })
  expect(getCurrentQuarter(morning)).toEqual({ quarter: 1, startDate: '2024-01-01', endDate: '2024-03-31' })
})
