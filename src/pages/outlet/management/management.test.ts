/*
 * Checks the management tab: which menu entries an outlet gets, how open after-sale requests are
 * counted, and what is read again on a retry or a pull. Calls are counted from the opening of the
 * app, so the first reading is part of each number.
 */
import { expect, test } from 'vitest'
import { switchTab } from '@/host'
import { control, openApp } from '@/testing/openApp'

const tab = '/pages/index/manage'

test.each([
  ['13800000001', ['拓展渠道', '采购入库', '商品出库']],
  ['13800000005', []],
  ['13800000006', ['拓展渠道']],
])('the menu fits the kind of outlet: %s', async (phone, entries) => {
  const app = await openApp(tab, { phone })
  expect(['拓展渠道', '采购入库', '商品出库'].filter(app.has)).toEqual(entries)
  expect(app.has('文章发布')).toBe(true)
})

test('the after-sale entry and the tab count the open requests, down to none', async () => {
  const phone = '13800000006'
  const app = await openApp(tab, { phone })
  // Matches the number behind the menu entry and the one before the name of the tab, hence two
  // hits; with no number left, `match` gives null.
  const counts = () => app.text().match(/售后管理\s*\d+|\d+\s*管理/g)
  expect(counts()).toHaveLength(2)
  await app.control('closeAfterSale', { phone })
  switchTab('/pages/index/data')
  await app.settle()
  switchTab(tab)
  await app.settle()
  expect(counts()).toBeNull()
})

test('stock that has not come is not called empty, and one retry brings back whatever did not load', async () => {
  const paths = ['/goods/getGoodsStock.json', '/market/getMarket.json']
  const before = () => Promise.all(paths.map(path => control('nextCall', { path, lost: true })))
  const app = await openApp(tab, { before })
  // Only 客户资料 needs neither answer. The rest must stay away, the text for empty stock included.
  expect(['暂无库存数据', '销售中', '拓展渠道', '客户资料'].filter(app.has)).toEqual(['客户资料'])
  await app.tap('重试', 0)
  expect(['销售中', '采购入库'].every(app.has)).toBe(true)
  expect(app.has('没有加载成功')).toBe(false)
})

test('pulling down reads the stock alone', async () => {
  const app = await openApp(tab)
  await app.pullDown()
  expect(app.sent('/goods/getGoodsStock.json')).toHaveLength(2)
  expect(app.sent('/market/getMarket.json')).toHaveLength(1)
})
