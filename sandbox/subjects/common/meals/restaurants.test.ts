/*
 * Signs in as a sandbox customer and calls the shop list and table endpoints as an app would,
 * checking the answers. The state is reset after each test, so the order that the second one
 * closes is open again for whatever runs next.
 */
import { afterEach, expect, test } from 'vitest'
import { restaurantOrders, type ShopRow } from '../../../../src/backend/records/common/malls'
import { type TableInfo, tableStatus } from '../../../../src/backend/records/common/restaurants'
import { reset } from '../../../index'
import { signIn } from '../../../testing'
import { customerPhone, demoPhone } from '../people/accounts'

afterEach(reset)

test('restaurants are sorted by each of the fixed orders, and by no other text', async () => {
  const call = await signIn(customerPhone)
  const list = (orderBy: string) =>
    call<{ shopList: ShopRow[] }>('/shop/getShopList', { marketId: 54, shopType1: 1, pageSize: 20, orderBy })

  for (const orderBy of Object.values(restaurantOrders)) expect((await list(orderBy)).state).toBe(200)
  // A row without an average counts as 0, which places it last when the highest comes first.
  const prices = (await list(restaurantOrders.按人均消费从高到低)).data.shopList.map(
    ({ perAvg = 0 }) => perAvg,
  )
  // toSorted returns a copy, so the list as received is compared with its own sorted version.
  expect(prices).toEqual(prices.toSorted((one, other) => other - one))
  expect((await list('ID; DROP TABLE SHOP')).state).toBe(402)
})

test('a table takes dishes until its order is closed, and the next party starts with an empty cart', async () => {
  const call = await signIn(demoPhone)
  const table = { id: 20102 }
  const addDish = () => call('/table/ordering', { ...table, shopGoodsId: 703, flag: 1 })
  expect((await addDish()).state).toBe(200)

  // Closing the order is what frees the table; the next dish is refused until openTable seats a
  // party.
  await call('/table/closeOrder', { id: 3003, reason: '客人已离店' })
  expect((await call<TableInfo>('/table/getTableInfoById', table)).data.status).toBe(tableStatus.free)
  expect((await addDish()).msg).toBe('请先扫码开台')
  await call('/table/openTable', { ...table, number: 2 })
  expect((await call('/table/findOrderingInfo', table)).data).toMatchObject({ totalCount: 0 })
})
