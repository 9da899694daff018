import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const phone = '13800000021'

test('held coupons say where they hold, stand under their status, and keep their tab after a look at one', async () => {
  const app = await openApp('/pages/coupon/main', { phone })
  expect(app.text()).toMatch(/￥15满150元可用全场通用满150减15\[通用\] 全部可用/)
  expect(app.text()).toContain('[停车]')

  await app.tap('过期失效')
  await app.reachBottom()
  expect(app.text()).toContain('没有更多优惠券了!')
  await app.tap('开业纪念券')
  expect([app.path(), app.query()]).toEqual(['/packagesB/getDiscount/main', { id: '12134' }])
  await app.back()
  expect(app.has('商场停车券')).toBe(false)
})
