/*
 * Checks the coupons offered after an order or a top-up: taking one must survive a lost answer,
 * and a refusal must leave it on offer.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const page = '/packagesC/moreCoupon/main'
const receipt = '/voucher/addUserVoucher.json'

test("an order's coupon is taken once, also when the answer is lost", async () => {
  // The path is built from the order that `before` makes, whose id is not known earlier.
  const app = await openApp(({ id }) => `${page}?id=${id}&from=ex`, {
    before: () => control('makeOrder', { kind: 'purchase' }),
  })
  expect(app.text()).toMatch(/满500减50\[商城\] 全部可用.*领取.*满300打9.5折.*领取.*抢空/s)
  await app.control('nextCall', { path: receipt, unanswered: true })
  await app.tap('领取', 0)
  await app.pass(1000)
  expect(app.text()).toMatch(/满500减50.*已领.*满300打9.5折.*已领取/s)
  // The coupon was found as taken by looking it up, not by sending the claim again.
  expect(app.sent(receipt)).toMatchObject([{ vId: '1' }])
})

test('a refused coupon of a top-up stays on offer', async () => {
  const app = await openApp(`${page}?id=&from=reg`, { phone: '13800000022' })
  await app.control('nextCall', { path: receipt, state: 402, msg: '活动太火爆' })
  await app.tap('领取', 0)
  expect(app.text()).toMatch(/全场通用满150减15.*活动太火爆/s)
  expect(app.has('已领')).toBe(false)
})
