/*
 * Checks joining, filling and closing a group by placing real drafts and then moving the sandbox
 * clock. Each test starts from reset state, so the seeded groups have their first members and ages
 * again. Orders go from `groupDraft` to `newOrder` to `place`, and refusals surface as thrown
 * messages.
 */
import { beforeEach, expect, test } from 'vitest'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { control, reset } from '../../..'
import { setMealDraft } from '../../mall/setMeals/setMeals'
import { newOrder } from '../orders/making'
import { payFor, place } from '../orders/paying'
import { payable } from '../orders/record'
import { orderView } from '../orders/view'
import { amountIn } from '../people/wallet'
import { groupDraft } from './groups'

beforeEach(reset)

const wish = { goodsId: 522, stock: 1 }
const join = (userId: number, groupFlag?: string, groupId = 2) =>
  place(newOrder('goods', userId, groupDraft(userId, { groupId, groupFlag, wish })))

test('an unpaid order holds the last place of a group, until its time to pay is over', async () => {
  // This group has two strangers and a size of three, so user 121 takes the last place. It is 20.3
  // hours old, so one hour more still leaves it open.
  join(121, 'PT20260002')
  expect(() => join(121, 'PT20260002')).toThrow('您已参加该团')
  expect(() => join(122, 'PT20260002')).toThrow('该团已满员')
  await control('setClock', { to: new Date(Date.now() + 3600_000).toISOString() })
  expect(() => join(122, 'PT20260002')).not.toThrow()
})

test.each([
  ['a group that is not full in time is paid back', 'PT20260003', orderStatus.refunded],
  ['a full one is not', 'PT20260002', orderStatus.paid],
])('%s', async (_, groupFlag, ending) => {
  // The whole sum comes from the balance, so the last check can read off the wallet whether the
  // money came back.
  const before = amountIn(121, 'balance')
  const order = newOrder('goods', 121, groupDraft(121, { groupId: 2, groupFlag, wish }))
  order.used = { ...order.used, balance: payable(order) }
  place(order)
  payFor(order)
  await control('setClock', { to: new Date(Date.now() + 24 * 3600_000).toISOString() })
  await control('smsCode')
  expect(order.status).toBe(ending)
  const shown = orderView(order, 'buyer').orderExtList?.[0]
  expect(shown?.retyFlag, 'the refund can be read').toBe(ending === orderStatus.refunded ? 'Y' : 'N')
  expect(before - amountIn(121, 'balance')).toBe(ending === orderStatus.paid ? payable(order) : 0)
})

test('a group price is only for its own goods, while it is offered', async () => {
  // Offer 3 is for goods 513 and has not started either; the goods are checked first, which
  // decides the message.
  expect(() => join(121, undefined, 3)).toThrow('不在此团购活动中')
  await control('timeGroupBuy', { groupId: 2, startsIn: 600, endsIn: 900 })
  expect(() => join(121)).toThrow('团购尚未开始')
  await control('timeGroupBuy', { groupId: 2, startsIn: -60, endsIn: -1 })
  expect(() => join(121)).toThrow('团购已结束')
})

test("a set meal's saving is not to be had for a part of it", () => {
  expect(() => setMealDraft(603, '[{"goodsId":511}]')).toThrow('套餐商品不正确')
})
