/*
 * Checks the restaurant's handlers from outside, through signed-in calls. A table of refusals
 * pairs each caller and request with the message expected. The last test follows one open table
 * through a refused change and an accepted one, comparing its dishes, total and stock. The world
 * is reset before each test because changes to orders and stock would carry over.
 */
import { beforeEach, expect, test } from 'vitest'
import type { TableDishes } from '../../../../src/backend/records/common/meals'
import { resetWorld, setClock } from '../../../core'
import { signIn } from '../../../testing'
import { findDish } from '../../common/meals/dishes'

const manager = '13800000001'
const openTable = 3003

beforeEach(resetWorld)

test.each([
  ['13800000013', '/takeOut/ordeReceiving', { id: 3001 }, '不是该店铺订单'],
  ['13800000021', '/table/closeOrder', { id: openTable, reason: '走了' }, '不是该店铺订单'],
  [manager, '/takeOut/ordeReceiving', { id: 3002 }, '订单不是待接单状态'],
  [manager, '/takeOut/mealPreparation', { id: 3001, mealPreparationFlag: 1 }, '订单不是已接单状态'],
  [manager, '/table/closeOrder', { id: 3001, reason: '卖完了' }, '只有待付款的订单可以关闭'],
  [manager, '/table/updateChaWeiByOrderId', { id: openTable, number: -1 }, '请输入正确的茶位数'],
  [manager, '/order/updateOrderStatus', { id: 3005, status: 4 }, '订单不是待核销状态'],
  [manager, '/table/changeTheFood', { id: 3002 }, '只有待付款的堂食订单可以更改菜品'],
  [
    manager,
    '/table/changeTheFood',
    { id: openTable, addGoodsList: [{ id: 711, buyedNum: 1 }] },
    '菜品不存在',
  ],
])('%s is refused %s with %j', async (phone, path, params, msg) => {
  const call = await signIn(phone)
  expect(await call(path, params)).toMatchObject({ state: 402, msg })
})

test('a table stays open for hours; its dishes change all or not at all, and the stock with them', async () => {
  const call = await signIn(manager)
  const read = async () => (await call<TableDishes>('/table/goodsList', { id: openTable })).data
  const before = await read()
  // Every dish already ordered is set to two, so the refused request carries a valid change along
  // with the impossible one.
  const goodsLis = before.ydList?.map(group => ({
    shopGoodsList: group.shopGoodsList?.map(({ id }) => ({ id, buyedNum: 2 })),
  }))
  const change = (buyedNum: number) =>
    call('/table/changeTheFood', { id: openTable, goodsLis, addGoodsList: [{ id: 703, buyedNum }] })
  // Three hours on, the unpaid table must still accept changes.
  setClock(new Date(Date.now() + 3 * 3600_000))

  expect((await change(201)).msg).toContain('库存不足')
  // One dish short of stock undoes the whole request: the counts set to two must not show either.
  expect(await read()).toEqual(before)
  await change(5)
  // Two each of the dishes at 48 and 88 make 272, five at 12 make 60, and 6 comes on top: 338.
  expect((await read()).totalPrice).toBe(2 * (48 + 88) + 5 * 12 + 6)
  // Dish 703 had 200 in stock, so five leave 195 and 201 was one too many.
  expect([702, 703].map(id => findDish(id).sku.stock)).toEqual([199, 195])
})
