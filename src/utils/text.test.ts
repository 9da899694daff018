/*
 * Checks the helpers for texts, phone numbers, lists, distances and throttling by calling them
 * directly; only the throttling test replaces the clock.
 */
import { expect, test, vi } from 'vitest'
import { geoDistance } from './distance'
import { getSort, uniqueByKey } from './lists'
import { desensitizePhoneNumber, isMobileNumber, joinPhones, plainPhone } from './phones'
import { checkField, queryURLParams } from './text'
import { throttle } from './throttle'

test('a text is cut between characters', () => {
  // The text counts 2 + 2 + 1 + 1 = 6. A limit of 3 leaves one unit after the first character, too
  // little for the second, which is dropped whole.
  expect(checkField('红酒ab', 6)).toBeUndefined()
  expect(checkField('红酒ab', 5)).toBe('红酒a')
  expect(checkField('红酒ab', 3)).toBe('红')
})

test('a scanned text gives its pairs, also where it is no address', () => {
  // A value ends at the first character outside `\w`, here the hyphen.
  expect(queryURLParams('https://a.cn/c?logisticsCode=AB-12&type=2')).toEqual({
    logisticsCode: 'AB',
    type: '2',
  })
  expect(queryURLParams('6900000000014')).toEqual({})
})

test('phone numbers', () => {
  const numbers = ['13800000001', '16600000001', '19900000001', '12800000001', '1380000000', '13800000001380']
  expect(numbers.map(isMobileNumber)).toEqual([true, true, true, false, false, false])
  expect(['13812345678', '1381234567', 13812345678].map(desensitizePhoneNumber)).toEqual([
    '138****5678',
    '1381234567',
    '',
  ])
  // The country code goes only where eleven digits starting with 1 follow it; the landline number
  // loses just its separators.
  const typed = ['0086 138 1234 5678', '138123456789', '0571-8123 4567']
  expect(typed.map(plainPhone)).toEqual(['13812345678', '13812345678', '057181234567'])
  // The tab keeps 101 apart from the number behind it, and a twelfth digit keeps the last text
  // from being joined.
  const copied = ['+86 138 1234 5678、139-1234-5678', '101\t13812345678', '138 1234 56789']
  expect(copied.map(joinPhones)).toEqual(['13812345678、13912345678', ...copied.slice(1)])
})

test('lists keep the first of each key, and sort by number', () => {
  const rows = [
    { goodsId: 5, far: '10.5' },
    { goodsId: 7, far: '9.0' },
    { goodsId: 5, far: '0.1' },
  ]
  expect(uniqueByKey(rows, 'goodsId')).toEqual(rows.slice(0, 2))
  // As texts, "10.5" would come before "9.0". `getSort` reorders `rows` itself, so the check above
  // has to come first.
  expect(getSort(rows, 'far').map(row => row.far)).toEqual(['0.1', '9.0', '10.5'])
})

test('distances in kilometres', () => {
  expect(geoDistance(30.6, 114.3, 30.6, 114.3)).toBe('0.0')
  expect(geoDistance(39.9042, 116.4074, 31.2304, 121.4737)).toBe('1068.5')
})

test('a throttled function drops the calls that come too soon', () => {
  vi.useFakeTimers({ now: 0 })
  const run = vi.fn()
  const throttled = throttle(run)
  for (const moment of [0, 1000, 1600]) {
    vi.setSystemTime(moment)
    throttled(moment)
  }
  // The dropped call at 1000 does not restart the wait: 1600 is measured from the run at 0.
  expect(run.mock.calls).toEqual([[0], [1600]])
  vi.useRealTimers()
})
