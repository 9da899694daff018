import { expect, test, vi } from 'vitest'
import { control, openApp } from '@/testing/openApp'

vi.mock('@capacitor/core', async load => {
  const core = await load<typeof import('@capacitor/core')>()
  return { ...core, Capacitor: { ...core.Capacitor, isNativePlatform: () => true } }
})

const phone = '13800000022'
const goods = { phone, status: 4 }
const meal = { ...goods, kind: 'meal', shopId: 301 }

test.each([
  ['/packagesF/supplierToEvaluate/main?orderId=', goods],
  ['/packagesB/evaluation/main?shopid=301&orderid=', meal],
  ['/packagesB/applyToRefund/main?id=', meal],
])('in the installed app, photos for %s come from the album alone', async (page, order) => {
  const app = await openApp(({ id }) => page + id, {
    phone,
    before: () => control<{ id: number }>('makeOrder', order),
  })
  await app.tap('说明图片')
  expect(app.has('拍摄')).toBe(false)
})
