/*
 * Runs an order, a bill and a cart line through their pages while the server answers with ids of
 * 19 digits. A JavaScript number is exact only up to 9007199254740991, so an id turned into a
 * number anywhere on the way would no longer find its record.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
/** As text from the server: read as a number, it would be …301000 or the like, and name nothing. */
const restaurant = '1733345678900000301'

/**
 * Returns a function for openApp to run before the start. The records are made first, under their
 * short ids, and the answers are switched to long ones afterwards.
 */
const withLongIds = (before: () => Promise<unknown>) => async () => {
  await before()
  return control('answerWithLongIds')
}

test('staff take an order on its own page to its next step', async () => {
  const before = withLongIds(() => control('makeOrder', { kind: 'meal', phone, shopId: 301 }))
  const app = await openApp(`/packagesB/myWorkbench/main?shopId=${restaurant}&nav=1`, { before })
  await app.tap('糖醋小排', 0)
  await app.tapAll('接单', '确认')
  expect(app.has('已接单')).toBe(true)
})

test('a bill without an answer is found among those of its restaurant', async () => {
  const before = withLongIds(() => control('setWallet', { phone, balance: 100 }))
  const app = await openApp(`/packagesB/giveMoney/main?id=${restaurant}`, { phone, before })
  // The bill is made but its reply is missing, so the page has to find it by the long restaurant
  // id.
  await app.control('nextCall', { path: '/order/payAndCreateFoodOrder.json', unanswered: true })
  await app.fill('请询问服务员后输入', '50')
  await app.tapAll('当前余额', '去支付')
  await app.pass(3000)
  expect([app.path(), app.has('待核销')]).toEqual(['/packagesB/readyToPay/main', true])
})

test('another variant is chosen in the cart', async () => {
  const before = withLongIds(() => control('fillCart', { phone, lines: [{ goodsId: 501 }] }))
  const app = await openApp('/pages/cart/main', { phone, before })
  await app.tapAll('100g+罐装', '250g', '确认')
  expect(app.has('250g+罐装')).toBe(true)
})
