import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

test('one answer shows at a time, and a second tap leaves it open', async () => {
  const app = await openApp('/packagesA/parkQuestion/main')
  await app.tapAll('如何添加车牌', '几张停车券', '几张停车券')
  expect([app.has('才能在线缴费'), app.has('限用一张')]).toEqual([false, true])
})
