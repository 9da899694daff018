/*
 * Follows coupons from the offers in the centre, or in a selection, to the user's own list.
 * Several tests change a coupon elsewhere, on its own page, with an order or by a direct backend
 * call, and then go back to see whether the list below has caught up. Others make single calls
 * fail through nextCall, which spoils just the next call to that path, so that a later try can
 * succeed.
 */
import { expect, test } from 'vitest'
import { hxVoucher } from '@/backend/mall'
import type { SignIn } from '@/backend/records/common/accounts'
import { stored } from '@/platform/storage'
import { control, openApp } from '@/testing/openApp'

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
  // The parking coupon stood in the list at first, so its absence shows that the expired tab is
  // still chosen.
  expect(app.has('商场停车券')).toBe(false)
})

test('a coupon that was used at the counter while its code was shown is marked in the list', async () => {
  const app = await openApp('/pages/coupon/main', { phone })
  await app.tap('未使用')
  await app.tap('棠溪小馆满80减12')
  const { token } = await app.control<SignIn>('signIn', {})
  // The code is redeemed by a direct call under another sign-in, so the open page hears nothing of
  // it and must find out on return.
  await hxVoucher({ token, shopId: 201, shopType: 1, vCode: '880000012121' })
  await app.back()
  // "[^[]*" stops at the next bracket, and so keeps "已使用" from being matched in a later coupon's
  // row.
  expect(app.text()).toMatch(/棠溪小馆满80减12\[餐饮\][^[]*已使用/)
})

const centre = '/packagesD/coupon/main?hotId=1'
const offers = '/voucher/getVoucherList.json'

test('the centre begins with the featured shops; refused categories come with the next list', async () => {
  // The categories fail once while the page opens. They must not hold up the offers, and are asked
  // for again when "全部" is chosen.
  const before = () => control('nextCall', { path: '/shop/getShopFlagList.json', state: 500 })
  const app = await openApp(centre, { phone: '13800000022', before })
  expect(app.sent(offers)).toMatchObject([{ marketId: '1', indexFlag: '1' }])
  expect(stored('for')).toBe('coupon')
  await app.tap('领取', 0)
  expect(app.has('已领取')).toBe(true)

  expect(app.has('餐饮美食')).toBe(false)
  await app.tap('全部')
  expect(app.has('餐饮美食')).toBe(true)
  await app.reachBottom()
  expect(app.sent(offers).at(-1)).toMatchObject({ curPage: '2' })
  // The flag for featured shops must be dropped under "全部", on further pages too.
  expect(app.sent(offers).at(-1)).not.toHaveProperty('indexFlag')
  expect(app.has('加载完全部')).toBe(false)
})

test('an offer that is received on its own page, or with an order, is marked in the list below', async () => {
  const buyer = { phone: '13800000022' }
  const app = await openApp(centre, buyer)
  await app.tap('棠溪小馆满80减12')
  await app.tap('立即领取')
  await app.back()
  expect(app.text().match(/已领取/g)).toHaveLength(1)

  // The order belongs to the same user, so the coupon taken on its page adds a second mark to the
  // one from before.
  const { id } = await app.control<{ id: number }>('makeOrder', buyer)
  await app.open('/packagesC/exchangeOrderDetail/main', { id })
  await app.tap('领取', 0)
  await app.back()
  expect(app.text().match(/已领取/g)).toHaveLength(2)
})

test('a mall without featured offers shows all, and a guest is asked to sign in first', async () => {
  const app = await openApp('/packagesD/coupon/main?hotId=83', { phone })
  expect(app.has('精选商家')).toBe(false)
  expect(app.text()).toMatch(/全场通用满150减15.*加载完全部/s)

  const guest = await openApp(centre, { phone: null })
  // For a guest the offers aren't even requested.
  expect(guest.sent(offers)).toEqual([])
  expect(guest.text()).toContain('登录')
})

test('an offer of a selection is taken once; a refused one can be tried again', async () => {
  const app = await openApp('/pages/getCoupon/main?hotId=1&mainId=906', { phone: '13800000022' })
  expect(app.text()).toMatch(/满199打8\.5折\[商城\]/)
  expect(app.has('售货机满5减2')).toBe(false)
  await app.control('nextCall', { path: '/voucher/addUserVoucher.json', state: 402, msg: '系统繁忙' })
  await app.tap('领取', 0)
  expect(app.text()).toContain('领取失败：系统繁忙')
  // A refusal must not mark the offer as taken, or the second press below would have nothing to
  // press.
  expect(app.has('已领')).toBe(false)
  await app.tap('领取', 0)
  expect(app.has('已领')).toBe(true)
})

test('a look at another app keeps the place in a long list of offers', async () => {
  const app = await openApp('/pages/getCoupon/main?hotId=1', { phone })
  await app.reachBottom()
  await app.leave()
  await app.comeBack()
  // This offer came with the second load, so finding it shows that the list was not cut back to
  // its start.
  expect(app.has('纸鸢书店到店立减券')).toBe(true)
})
