/*
 * Drives the after-sale list and its detail page in an opened app, with dialling mocked so that
 * calls can be counted. Server state is set through `control`, either in `before`, ahead of the
 * first load, or midway, which leaves the page with a stale card. The checks then read the page's
 * text, the updates sent and the shared `tabBadges`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { tabBadges } from '@/host/badges'
import { callPhone } from '@/platform/phone'
import { control, openApp } from '@/testing/openApp'

vi.mock('@/platform/phone')
// The mock of `callPhone` is shared by the tests: the first dials once, and without this the three
// calls counted in the second would be four.
beforeEach(() => vi.clearAllMocks())

const list = '/subShopPages/pages/afterSale/index'
const details = '/subShopPages/pages/afterSale/details?id='
const read = '/afterSalesService/afterSalesServiceList.json'
const update = '/afterSalesService/updateStatus.json'
/** A shop without requests. */
const phone = '13800000003'
const arrive = () => control('openAfterSale', { phone })

test('a request is taken on by phoning, completed after a question, and leaves the badge', async () => {
  const app = await openApp(list, { phone, before: arrive, today: '2026-05-06' })
  // Nothing but white space may stand between 联系客户 and 需要, so this also fails if 完成售后 is offered
  // while the request still waits.
  expect(app.text()).toMatch(/待处理.*提交时间：2026-05-06\s*联系客户\s*需要/s)
  expect(tabBadges[3]).toBe('1')
  await app.tap('联系客户')
  expect(callPhone).toHaveBeenCalledWith('13900001000')
  await app.tap('完成售后')
  await app.tap('取消')
  expect(app.has('处理中')).toBe(true)
  await app.tap('完成售后')
  await app.tap('确定')
  expect(app.text()).toMatch(/已完成.*联系客户\s*需要.*状态已更新/s)
  expect(tabBadges[3]).toBeUndefined()
})

test('phoning about a request that no longer waits only dials', async () => {
  const app = await openApp(list)
  // These cards are past waiting, so `contact` dials and takes no step.
  for (const card of [2, 3, 4]) await app.tap('联系客户', card)
  expect(callPhone).toHaveBeenCalledTimes(3)
  expect(app.sent(update)).toEqual([])
})

test('a step without an answer is looked up, and the list follows the detail page', async () => {
  const app = await openApp(list, { phone, before: arrive })
  await app.tap('瓶身有裂纹，希望更换。')
  await app.tap('联系客户')
  await app.control('nextCall', { path: update, unanswered: true })
  await app.tap('完成售后')
  await app.tap('确定')
  await app.pass(6000)
  expect(app.text()).toContain('申请进度已完成')
  await app.back()
  expect(app.has('已完成')).toBe(true)
  // One 2 from phoning and one 3 from completing: a second 3 would mean that the unanswered step
  // was sent again instead of looked up.
  expect(app.sent(update).map(({ status }) => status)).toEqual(['2', '3'])
})

test('a request that the customer has withdrawn meanwhile shows so, and is not taken on', async () => {
  const app = await openApp(list, { phone, before: arrive })
  await app.control('closeAfterSale', { phone, cancelled: true })
  // The step finds status 4 on the server where the card has 1, and stops before its update.
  await app.tap('联系客户')
  expect(app.text()).toMatch(/青梧里酒铺\s*已取消.*该售后已取消/s)
  expect(app.sent(update)).toEqual([])
})

test('what a colleague has completed shows in the list after a look at its details, and leaves the badge', async () => {
  const app = await openApp(list, { phone, before: arrive })
  await app.control('closeAfterSale', { phone })
  await app.tap('瓶身有裂纹，希望更换。')
  await app.back()
  expect([app.path(), app.has('已完成'), tabBadges[3]]).toEqual([list, true, undefined])
})

test('the list tells a lost load from none, and goes on by pages of ten', async () => {
  const app = await openApp(list, { phone, before: () => control('nextCall', { path: read, lost: true }) })
  expect(app.text()).toContain('没有加载成功')
  await app.pullDown()
  expect(app.has('没有售后的申请')).toBe(true)
  // Eleven is one more than a page holds, so the second page brings a single card and ends the
  // list.
  for (let count = 0; count < 11; count++) await arrive()
  await app.pullDown()
  expect(app.text().match(/待处理/g)).toHaveLength(10)
  await app.reachBottom()
  expect(app.text().match(/待处理/g)).toHaveLength(11)
  expect(app.has('实在没有了')).toBe(true)
})

test.each([
  [1, /售后商品.+其他商品1、.+2、.+售后单号SH00000001.*溯源码OV26\d+.*商品照片.*小票\/凭证/s],
  [2, /售后门店棠溪酒窖创建时间/],
  [6, /售后单不存在/],
])('the details of request %i', async (id, shown) => {
  expect((await openApp(details + id)).text()).toMatch(shown)
})
