/*
 * Checks that a machine's order number stays bound to one order: after a first successful call, a
 * second one with the same number is turned down with the fitting message. The ledger is reset
 * before each case, so the number is free again.
 */
import { beforeEach, expect, test } from 'vitest'
import { reset } from '../../../index'
import { signIn } from '../../../testing'

const pay = '/order/payAndCreateMachineOrder'
const order = { orderNum: '7788', totalPrice: '19.90' }

beforeEach(reset)

// Columns: expected message, additions to the first call, phone of the second caller, additions to
// the second call. Only the first case pays with the balance at once.
test.each([
  ['订单已支付', { balance: '19.90' }, '13800000021', {}],
  ['该订单正由其他用户支付', {}, '13800000022', {}],
  ['订单金额不一致，请重新扫码', {}, '13800000021', { totalPrice: '0.01' }],
  ['使用的积分数量不正确', {}, '13800000021', { totalPoint: 1001 }],
  ['山岚茶事满100减10不适用于该订单', {}, '13800000021', { vId: '12111' }],
])('a second call for one number: %s', async (msg, first, phone, second) => {
  const buyer = await signIn('13800000021')
  expect((await buyer(pay, { ...order, ...first })).state).toBe(200)
  expect((await (await signIn(phone))(pay, { ...order, ...second })).msg).toBe(msg)
})
