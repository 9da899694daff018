/*
 * Checks the pages for claiming a coupon and for showing a held one, together with `progressOf`,
 * which tells how much of an offer is gone.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'
import { progressOf } from './useClaim'

const offerPage = '/packagesB/discountDetail/main'
const claim = '/voucher/addUserVoucher.json'

// Columns are all copies, copies left and the percentage taken: with 2 of 3 left, one third is
// gone, so 33.33. An offer of 0 copies counts as fully taken instead of dividing by zero.
test.each([
  [3, 2, '33.33'],
  [3, 3, '0.00'],
  [3, 0, '100'],
  [0, 0, '100'],
])('of %i copies with %i left, %s percent are taken', (allNum, remanent, progress) => {
  expect(progressOf({ id: 1, type: 1, minusMoney: 1, targetMoney: 1, allNum, remanent })).toBe(progress)
})

test('a scanned offer is claimed once, although the answer is lost', async () => {
  const app = await openApp(`${offerPage}?id=13&scene=41`)
  expect(app.text()).toMatch(/满59减8\s*指定店铺可用/)
  await app.control('nextCall', { path: claim, unanswered: true })
  await app.tap('立即领取')
  await app.pass(500)
  expect(app.text()).toContain('领取成功')
  await app.tap('查看我的优惠券')
  expect([app.path(), app.sent(claim).length]).toEqual(['/pages/coupon/main', 1])
})

test('an offer whose last copy went to another says so after the refusal', async () => {
  const app = await openApp(`${offerPage}?id=42`)
  // Another user takes the last copy after the page has loaded, so the button is still there and
  // only the refusal reveals it.
  await app.control('giveVoucher', { phone: '13800000021', vId: 42 })
  await app.tap('立即领取')
  expect([app.has('已抢空'), app.has('立即领取'), app.has('领取成功')]).toEqual([true, false, false])
})

test('a held coupon shows its code, but one for parking has none', async () => {
  const app = await openApp('/packagesB/getDiscount/main?id=10131')
  expect(app.text()).toMatch(/出示此二维码.*券号：880000010131.*商城、售货机、餐饮/s)
  await app.open('/packagesB/getDiscount/main', { id: 10133 })
  expect(app.text()).toContain('停车')
  expect(app.text()).not.toContain('券号')
})

test('a coupon that was used or has run out does not ask to be shown to a shop', async () => {
  const app = await openApp('/packagesB/getDiscount/main?id=12122', { phone: '13800000021' })
  expect([app.has('该优惠券已使用'), app.has('请向商家出示')]).toEqual([true, false])
  // The second coupon opens over the first, yet the text for showing it to a shop must be absent
  // there too.
  await app.open('/packagesB/getDiscount/main', { id: 12134 })
  expect([app.has('该优惠券已过期'), app.has('请向商家出示')]).toEqual([true, false])
})

// Without a held coupon's `id` the guest lands on the start page unasked; with one, the page stays
// and asks for sign-in.
test.each([
  ['superId=121&roleId=3', '/pages/index/main', false],
  ['id=12131', '/packagesB/getDiscount/main', true],
])('a guest signs in only for a coupon that is held: %s', async (query, path, isAsked) => {
  const app = await openApp(`/packagesB/getDiscount/main?${query}`, { phone: null })
  expect([app.path(), app.has('确认去授权吗？')]).toEqual([path, isAsked])
})
