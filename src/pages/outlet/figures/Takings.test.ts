/*
 * Checks how the list of daily takings loads page by page: what happens after a refusal, for a
 * shop without sales, and when a new record shifts the pages.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const address = '/subShopPages/pages/collectionRecord/index'
const path = '/order/getDayPriceCountListPage.json'

test('a page that was refused is asked for again, and a refused refresh does not claim to be done', async () => {
  const app = await openApp(address)
  await app.control('nextCall', { path, state: 500, msg: '系统繁忙' })
  await app.reachBottom()
  await app.reachBottom()
  // The refused page does not count as read, so reaching the bottom again asks for page 2 and not
  // for page 3.
  expect(app.sent(path).map(({ curPage }) => curPage)).toEqual(['1', '2', '2'])

  await app.control('nextCall', { path, state: 500, msg: '系统繁忙' })
  await app.pullDown()
  expect(app.text()).not.toContain('更新完成')
  expect(app.text()).toContain('门店收银')
  await app.pullDown()
  expect(app.text()).toContain('更新完成')
})

test('a shop that has sold nothing reads so', async () => {
  const app = await openApp(address, { phone: '13800000007' })
  expect(app.text()).toContain('收款记录为空')
  expect(app.text()).not.toContain('实在没有了')
})

test('a sale that comes in while the records are read repeats none of them', async () => {
  // Early enough to be the day's first sale, which moves all records down by one.
  const app = await openApp(address, { today: '2026-05-06T00:30' })
  // The new record pushes the last one of page 1 onto page 2, where it would be read a second
  // time.
  await app.control('makeOrder', { kind: 'delivery' })
  await app.reachBottom()
  // Channel, number of orders and date together identify a record, so the set is smaller than the
  // list if one is repeated.
  const records = app.text().match(/(小程序|APP端|门店收银)\d+笔订单\s*[\d-]{10}/g) ?? []
  expect([records.length, new Set(records).size]).toEqual([19, 19])
})
