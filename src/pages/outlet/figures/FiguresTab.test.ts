/*
 * Checks that the figures shown belong to the range that is chosen, also when a request fails or
 * its answer comes late. The fixed day in some tests makes the first day of each range
 * predictable.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const path = '/order/getPriceCount.json'

// 2026-05-10 is a Sunday, and the week begins on Monday, so it reaches back six days to the 4th
// instead of starting on the day itself.
test.each([
  ['日', '2026-05-10'],
  ['周', '2026-05-04'],
  ['月', '2026-05-01'],
  ['季', '2026-04-01'],
  ['年', '2026-01-01'],
])('on a Sunday, “%s” runs from %s to that day', async (range, queryDate1) => {
  const app = await openApp('/pages/index/data', { today: '2026-05-10' })
  await app.tap(range)
  expect(app.sent(path).at(-1)).toMatchObject({ queryDate1, queryDate2: '2026-05-10' })
  expect(app.text()).toContain(`${queryDate1} 至 2026-05-10`)
  expect(app.text()).toMatch(/￥\d{1,3}(,\d{3})*\.\d\d/)
})

test('a range that the user picks waits for its days', async () => {
  const app = await openApp('/pages/index/data')
  await app.tap('自选')
  expect(app.text()).toContain('请选择时间范围')
  // Only the request from opening has gone out; choosing this range sends none until a refresh,
  // which then goes with empty days.
  expect(app.sent(path)).toHaveLength(1)
  await app.pullDown()
  expect(app.sent(path)[1]).toMatchObject({ queryDate1: '', queryDate2: '' })
})

test('the figures of one range never stand under another', async () => {
  const app = await openApp('/pages/index/data', { today: '2026-05-10' })
  await app.control('nextCall', { path, lost: true })
  await app.tap('年')
  expect(app.text()).not.toMatch(/￥[\d,]+\.\d\d/)
  await app.tap('重试')
  expect(app.text()).toMatch(/￥[\d,]+\.\d\d/)
})

test('an answer for a range that is no longer chosen is dropped', async () => {
  const app = await openApp('/pages/index/data')
  const today = app.text()
  // The year's answer takes 500 ms and arrives after the day's, so it must not replace the text
  // that was there at the start.
  await app.control('nextCall', { path, slow: 500 })
  await app.tap('年')
  await app.tap('日')
  await app.pass(1000)
  expect(app.text()).toBe(today)
})
