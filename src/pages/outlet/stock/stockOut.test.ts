/*
 * Drives the outbound pages in a test app against a sandbox backend, checking both what the screen
 * shows and what state each case is left in. Most tests start from `scanning`, which seeds orders
 * and cases, opens the list and taps through to the scanner. They then scan printed codes and read
 * the outcome from the page text, the requests sent and `stateOf`. The app, the `control` calls
 * and a second signed-in user work on the same backend records, so the order of steps matters. A
 * `nextCall` setting has to come before the tap or scan whose request it changes.
 */
import { expect, test } from 'vitest'
import type { Page } from '@/backend/records/basics'
import type { OutboundLine, OutboundRecord } from '@/backend/records/outlet/stock'
import { control, openApp } from '@/testing/openApp'
import { printed } from '../../../../sandbox/subjects/outlet/stock/panel'
import { signIn } from '../../../../sandbox/testing'
import { firstPage } from './records'

const list = '/subShopPages/pages/commodityDelivery/index'
const identify = '/outbound/getGoodsByCode.json'
/**
 * Requests to this path show that the app let a case go, so tests compare their codes or their
 * number.
 */
const release = '/stockIn/delScanCodeRecord.json'

interface PaidOrder {
  id: number
  orderNum: string
  orderExtList: OutboundLine[]
}

/**
 * Asks the backend rather than the page, so a test notices when the screen and the stored state
 * disagree.
 */
const stateOf = async (code: string) => (await control('findCase', { code })).state
const inStock = async (goodsId: number) =>
  (await control<{ codes: [string, string] }>('makeCases', { goodsId, count: 2, inStock: true })).codes

/**
 * Runs before the app opens. `order` has one line each for goods 17 and 30, one case ordered per
 * line. `cases` are two of goods 17, so scanning both exceeds the order, while `foreign` cases fit
 * only `other`.
 */
async function makeOrders() {
  const order = async (...goodsIds: number[]) =>
    (
      await control<{ orderNum: string }>('makeOrder', {
        kind: 'delivery',
        lines: goodsIds.map(goodsId => ({ goodsId, stock: 1 })),
      })
    ).orderNum
  return {
    order: await order(17, 30),
    other: await order(8),
    cases: await inStock(17),
    foreign: await inStock(8),
  }
}

/** A new record for an order of two wines, with the scanner open. */
async function scanning({ inText = false } = {}) {
  const app = await openApp(list, { before: makeOrders })
  // Has to come before the taps, so that the order picked there is already answered in this form.
  if (inText) await app.control('answerInText')
  await app.tapAll('新增商品出库', '选择出库订单', app.made.order, '扫码')
  return { app, ...app.made }
}

test('a record needs an order or a remark, and orders that did not come are not "none"', async () => {
  const app = await openApp(list)
  await app.control('nextCall', { path: '/order/getFoodOrderList.json', lost: true })
  await app.tapAll('新增商品出库', '保存')
  expect(['订单、渠道、备注三者不能同时为空！', '没有加载成功，点此重试'].every(app.has)).toBe(true)
  await app.fill('出货对象', '张先生')
  await app.tap('保存')
  await app.back()
  expect(app.text()).toMatch(/待出库\s*订单号--.*备注张先生/s)
})

test('the orders on offer are those that wait by now', async () => {
  const make = () => control<{ id: number; orderNum: string }>('makeOrder', { kind: 'delivery' })
  const app = await openApp('/subShopPages/pages/commodityDelivery/delivery', { before: make })
  const { orderNum } = await make()
  // Both changes happen after the page has opened. A list of orders loaded on opening would give
  // the reverse result, `[false, true]`.
  await app.control('stepOrder', { id: app.made.id, step: 'ship' })
  await app.tap('选择出库订单')
  expect([app.has(orderNum), app.has(app.made.orderNum)]).toEqual([true, false])
})

test('a case that no line takes is let go at once', async () => {
  const { app, foreign } = await scanning()
  await app.scan(printed(foreign[0]))
  expect(app.has(`【${foreign[0]}】该条码商品不属于当前出库商品`)).toBe(true)
  await app.scan(printed('OV26017000001'))
  expect(app.has('查无商品信息!')).toBe(true)
  await app.control('nextCall', { path: identify, state: 402, msg: '系统繁忙' })
  await app.scan(printed(foreign[1]))
  // Three different refusals, for goods not on the order, an unknown code and a failed lookup,
  // must each send one release, in scan order.
  expect(app.sent(release).map(({ code }) => code)).toEqual([foreign[0], 'OV26017000001', foreign[1]])
  expect([await stateOf(foreign[0]), app.has('扫码结果(共0)')]).toEqual(['在库', true])

  // On a slow line the camera reads it again before it is free.
  await app.control('nextCall', { path: '/outbound/outboundListPage.json', slow: 3000 })
  for (let scans = 0; scans < 2; scans++) {
    // Two seconds is shorter than the three-second delay, so a repeated scan can land while that
    // call is still open.
    await app.pass(2000)
    await app.scan(printed(foreign[0]))
    expect(app.text()).not.toMatch(/已录入|正在确认/)
  }
})

test('where the phone ends the app behind another, the form has its order and its cases again', async () => {
  const { app, cases, order } = await scanning()
  for (const code of cases) await app.scan(printed(code))
  await app.leave()
  await app.reload()
  await app.comeBack()
  // The case scanned last is listed first, hence `cases[1]` before `cases[0]`.
  expect(app.text()).toMatch(new RegExp(`${order}.*已扫数量:2/箱\\s*${cases[1]}\\s*${cases[0]}`, 's'))
  // The record may have been made: filled in again, the form would make another.
  await app.control('nextCall', { path: '/outbound/saveOutbound.json', slow: 15_000 })
  await app.tap('保存')
  // Longer than the 15 seconds the save is held back, so the app is left only after that delay has
  // run out.
  await app.pass(16_000)
  // Counted before leaving, so that the comparison below shows the restart itself released
  // nothing.
  const released = app.sent(release).length
  await app.leave()
  await app.reload()
  await app.comeBack()
  expect([app.has(order), app.sent(release).length, await stateOf(cases[0])]).toEqual([
    false,
    released,
    '出库中',
  ])
})

test('a case that stays in view is asked for once and never let go, be it on its way, listed or saved', async () => {
  const { app, cases } = await scanning()
  const scanAgain = async () => {
    // With the lookup delayed by 3000, the first repeat comes at 2000, while the case is still on
    // its way, and the second at 4000, once it is listed. The third follows the save.
    await app.pass(2000)
    await app.scan(printed(cases[0]))
    expect(app.has(`【${cases[0]}】该条码已录入`)).toBe(true)
  }
  await app.control('nextCall', { path: identify, slow: 3000 })
  await app.scan(printed(cases[0]))
  await scanAgain()
  await scanAgain()
  await app.tapAll('确定', '保存', '取消', '继续出库', '扫码')
  await scanAgain()
  // Four scans of the same case add up to one lookup and no release.
  expect([app.sent(identify).length, app.sent(release)]).toEqual([1, []])
})

test('a case in another record is turned down, and stays there', async () => {
  const { app, cases, order } = await scanning()
  await app.scan(printed(cases[0]))
  await app.tapAll('确定', '保存', '取消', '新增商品出库', '选择出库订单', order, '扫码')
  await app.scan(printed(cases[0]))
  // The case still belongs to the first record, so turning it down here must not put it back to
  // 在库.
  expect([app.has('商品已出库！'), await stateOf(cases[0])]).toEqual([true, '出库中'])
})

test.each([false, true])('a save keeps cases of another phone (numbers as text: %s)', async inText => {
  const { app, cases } = await scanning({ inText })
  await app.scan(printed(cases[0]))
  await app.tapAll('确定', '保存')
  const colleague = await signIn('13800000001')
  const { data } = await colleague<{ page: Page<OutboundRecord> }>('/outbound/outboundListPage', firstPage)
  const [record] = data.page.dataList ?? []
  const detailList = [{ skuId: record?.list?.[0]?.skuId, code: cases[1] }]
  // Adds the second case behind the app's back. The open form knows of one case, so its next save
  // must not overwrite the record with just that one.
  await colleague('/outbound/addOutboundDetail', { id: record?.id, detailList })
  await app.tap('保存')
  expect(app.text()).toMatch(/棠月头曲\s*需出库数量:1\s*已扫数量:2/)
  expect(await stateOf(cases[1])).toBe('出库中')
})

test('an order that another phone has put in place of this one keeps its cases, and takes none of the old', async () => {
  const { app, cases, foreign, other } = await scanning()
  await app.scan(printed(cases[0]))
  await app.tapAll('确定', '保存', '扫码')
  await app.scan(printed(cases[1]))
  const colleague = await signIn('13800000001')
  const { data } = await colleague<{ page: Page<OutboundRecord> }>('/outbound/outboundListPage', firstPage)
  const paid = { orderType: 2, status: 1, channel: 'ps', shopId: 201, ...firstPage }
  const { data: orders } = await colleague<{ orderList: PaidOrder[] }>('/order/getFoodOrderList', paid)
  // If the order is not found, the empty object leaves both fields undefined, and the test fails
  // at a later check instead of here.
  const { id: orderId, orderExtList } = orders.orderList.find(({ orderNum }) => orderNum === other) ?? {}
  const detailList = [{ skuId: orderExtList?.[0]?.skuId, code: foreign[0] }]
  // The spread keeps the existing record's id, so this replaces that record. `orderId` and
  // `detailList` come after it in order to win over the old values.
  await colleague('/outbound/saveOutbound', { ...data.page.dataList?.[0], orderId, detailList })
  // The first save is turned down with a notice that the record changed elsewhere; the second goes
  // through and must show only the colleague's case.
  await app.tapAll('确定', '保存')
  expect(app.text()).toContain('刚在别处修改过')
  await app.tapAll('确定', '保存')
  expect(app.text()).toMatch(new RegExp(`已扫数量:1/箱\\s*${foreign[0]}`))
  expect([app.has(cases[1]), await stateOf(foreign[0])]).toEqual([false, '出库中'])
})

test('the cases of an order that was refunded meanwhile stay in the shop, and can go to another order', async () => {
  // Both orders are for goods 17, so the same case fits either one.
  const before = async () => ({
    refunded: await control<PaidOrder>('makeOrder', { kind: 'delivery', lines: [{ goodsId: 17 }] }),
    next: await control<PaidOrder>('makeOrder', { kind: 'delivery', lines: [{ goodsId: 17 }] }),
    cases: await inStock(17),
  })
  const app = await openApp(list, { before })
  const { refunded, next, cases } = app.made
  await app.tapAll('新增商品出库', '选择出库订单', refunded.orderNum, '扫码')
  await app.scan(printed(cases[0]))
  await app.tap('确定')
  // The refund is completed between scan and submit, so the form still holds an order that was
  // open when it was picked.
  for (const step of ['ask', 'agree']) await app.control('refundOrder', { id: refunded.id, step })
  await app.tap('提交')
  expect([app.has('订单已关闭，不能出库'), await stateOf(cases[0])]).toEqual([true, '出库中'])
  await app.tapAll('选择订单：', next.orderNum, '扫码')
  await app.scan(printed(cases[0]))
  await app.tapAll('确定', '提交')
  await app.pass(1500)
  expect([app.path(), await stateOf(cases[0])]).toEqual([list, '已出库'])
})

test('another order frees the cases of the old lines, and those refused for it; the same order keeps them', async () => {
  const { app, cases, foreign, order, other } = await scanning()
  await app.scan(printed(cases[0]))
  await app.scan(printed(foreign[0]))
  // Picking the same order again must change nothing. The bracket makes the text longer than the
  // bare order number.
  await app.tapAll('确定', '选择订单：', `${order}（`)
  expect([cases[0], foreign[0]].every(app.has)).toBe(true)
  await app.tapAll('选择订单：', other)
  // Filtering instead of testing each text makes a failure name what was left on the page.
  expect(['棠月头曲', cases[0], foreign[0]].filter(app.has)).toEqual([])
  expect(await stateOf(cases[0])).toBe('在库')
})

test('a saved record keeps its cases when changes to it are given up', async () => {
  const { app, cases, other } = await scanning()
  const next = await control<PaidOrder>('makeOrder', { kind: 'delivery', lines: [{ goodsId: 17 }] })
  for (const code of cases) await app.scan(printed(code))
  await app.tapAll('确定', '保存')
  // The saved case does not fit the first order but fits the second, so it is tried both as
  // refused and as accepted before the changes are dropped.
  for (const order of [other, next.orderNum]) {
    await app.tapAll('选择订单：', order, '扫码')
    await app.scan(printed(cases[0]))
    await app.tap('确定')
  }
  expect(app.text()).toMatch(/已扫数量:1/)
  await app.tapAll('取消', '确定')
  // Both cases belong to the saved record, so neither the switches of order nor the cancel may
  // free them.
  expect(await Promise.all(cases.map(stateOf))).toEqual(['出库中', '出库中'])
})

test('a case that was taken off without an answer is gone, and can be scanned again', async () => {
  const { app, cases } = await scanning()
  await app.scan(printed(cases[0]))
  await app.tapAll('确定', '保存')
  // The removal gets no answer, yet the form has to drop the case, or the scan below would count
  // as a repeat.
  await app.control('nextCall', { path: release, unanswered: true })
  await app.tapAll(`删除${cases[0]}`, '确定', '扫码')
  await app.scan(printed(cases[0]))
  await app.tapAll('确定', '提交')
  await app.pass(1500)
  expect([app.path(), await stateOf(cases[0])]).toEqual([list, '已出库'])
})

test('without a case no order goes out, and nothing is added', async () => {
  const { app } = await scanning()
  await app.tapAll('确定', '提交')
  // The empty list shows that submitting stops before any request. This is checked before 保存,
  // which does save a record without cases.
  expect([app.has('请先扫码'), app.sent('/outbound/saveOutbound.json')]).toEqual([true, []])
  await app.tapAll('保存', '取消', '继续出库', '保存')
  expect([app.has('请先扫码'), app.sent('/outbound/addOutboundDetail.json')]).toEqual([true, []])
})

test('adding sends every line, and a line may hold more than was ordered', async () => {
  const { app, cases } = await scanning()
  await app.tapAll('确定', '保存', '取消', '继续出库', '扫码')
  for (const code of cases) await app.scan(printed(code))
  await app.control('nextCall', { path: '/outbound/addOutboundDetail.json', unanswered: true })
  await app.tapAll('确定', '保存')
  // Codes are joined newest first, and the line for goods 30 is sent too, with quantity 0 and an
  // empty code. The quantity of 2 exceeds the 1 ordered.
  const lines = [
    { quantity: 2, code: `${cases[1]},${cases[0]}`, unit: '1' },
    { quantity: 0, code: '' },
  ]
  expect(app.sent('/outbound/addOutboundDetail.json')).toMatchObject([{ detailList: lines }])
  // Although the add went unanswered, its two cases count as saved and the scanned count starts
  // again at 0, so they are not sent twice.
  expect(app.text()).toMatch(/棠月头曲\s*已保存数量 2\s*需出库数量:1\s*已扫数量:0\/箱/)
  await app.back()
  await app.tap('CK001')
  await app.tap('提交')
  await app.pass(1500)
  expect([app.path(), app.has('继续出库'), await stateOf(cases[1])]).toEqual([list, false, '已出库'])
})
