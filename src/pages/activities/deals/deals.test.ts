/*
 * Tests two lists of deals in the opened app: flash sales, whose button depends on whether their
 * slot has begun, and group buys, which load further as the page's end is reached.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'
import { widgetId } from '../../../../sandbox/subjects/mall/pageBuilder/definitions'

test.each([
  ['that runs', '10:00', 0, true],
  ['to come', '12:00', 1, false],
])('the flash sales of a slot %s can be bought once it has begun', async (_, endTime, status, canBuy) => {
  const app = await openApp(
    () => `/packagesG/flashSaleList/main?id=${widgetId(10, 'seckill')}&endTime=${endTime}&status=${status}`,
    { today: '2026-05-06T11:59' },
  )
  expect(app.sent('/framework/pageFrameworkList.json')).toMatchObject([{ endTime, status: `${status}` }])
  expect(app.text()).toMatch(/云南蓝莓[^￥]*￥49￥70/)
  expect(app.has('去抢购')).toBe(canBuy)
  // 61 seconds take the clock from 11:59 past 12:00, so the button of the later slot must appear
  // without the page being opened again.
  await app.pass(61_000)
  expect(app.has('去抢购')).toBe(true)
})

test('group buys page to their end, and a dish among them opens the dish', async () => {
  const app = await openApp(() => `/packagesG/groupBuyList/main?id=${widgetId(10, 'groupBuying')}`)
  await app.reachBottom()
  await app.reachBottom()
  expect(['特惠拼团', '去看看', '没有更多数据了!'].map(app.has)).toEqual([true, true, true])
  await app.tap('去开团')
  expect([app.path(), app.query()]).toEqual(['/packagesB/foodDetails/main', { itemId: '731' }])
})
