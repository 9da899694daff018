import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'
import { widgetId } from '../../../../sandbox/subjects/mall/pageBuilder/definitions'

test.each([
  [0, true],
  [1, false],
])('the flash sales of a slot with status %i can be bought: %s', async (status, canBuy) => {
  const app = await openApp(
    () => `/packagesG/flashSaleList/main?id=${widgetId(10, 'seckill')}&endTime=00:00&status=${status}`,
  )
  expect(app.sent('/framework/pageFrameworkList.json')).toMatchObject([
    { endTime: '00:00', status: `${status}` },
  ])
  expect(app.text()).toMatch(/车厘子[^￥]*￥64￥128/)
  expect(app.has('去抢购')).toBe(canBuy)
})

test('group buys page to their end, and a dish among them opens the dish', async () => {
  const app = await openApp(() => `/packagesG/groupBuyList/main?id=${widgetId(10, 'groupBuying')}`)
  await app.reachBottom()
  await app.reachBottom()
  expect(['特惠拼团', '去看看', '没有更多数据了!'].map(app.has)).toEqual([true, true, true])
  await app.tap('去开团')
  expect([app.path(), app.query()]).toEqual(['/packagesB/foodDetails/main', { itemId: '731' }])
})
