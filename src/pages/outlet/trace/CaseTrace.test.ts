/*
 * Opens the trace page of a case in the app, against the sandbox's own books, and checks the text
 * that the user would see. The tests cover a delivered case, a courier service that fails or has
 * nothing to tell, markup in the courier's data, and cases without scans or product. Failures and
 * changed orders are set up through `before`, so that the page's first request already meets them.
 */
import { expect, test, vi } from 'vitest'
import { callPhone } from '@/platform/phone'
import { control, openApp } from '@/testing/openApp'
import { findOrder } from '../../../../sandbox/subjects/common/orders/ledger'
import { codesIn, stockOuts } from '../../../../sandbox/subjects/outlet/stock/books'

// Vitest lifts this above the imports, so the page gets the mocked `callPhone` too and the test
// can check the number passed to it.
vi.mock('@/platform/phone')

const page = '/subShopPages/pages/traceability/index?logisticsCode='
const express = '/order/queryExpress.json'

/** Opens the trace of a case that has been delivered. */
const traceDelivered = (before?: () => unknown) =>
  openApp(() => page + stockOuts().flatMap(codesIn)[0], { before })

test('a delivered case shows its way, its scans, and the steps of the courier with numbers to call', async () => {
  const app = await traceDelivered()
  expect(app.text()).toMatch(/酒厂装箱赋码.*棠溪酒窖入库.*棠溪酒窖出库.*已签收/s)
  // Filtering for the texts that are present makes a failure name the one that should not be
  // there.
  expect(['派件员', '操作失败'].filter(app.has)).toEqual([])
  await app.tapAll('展开', '13900000072', '扫码次数：2次')
  expect(callPhone).toHaveBeenCalledWith('13900000072')
  expect(app.text()).toMatch(/扫码记录.*1\d{4}\/\d\d\/\d\d 10:00:00杭州市/s)
})

test('a courier who knows nothing, or does not answer, leaves the timeline whole', async () => {
  const app = await traceDelivered(() => control('nextCall', { path: express, lost: true }))
  expect(app.text()).toMatch(/棠溪酒窖出库.*没有加载成功/s)
  // A lost answer and a 500 must both end in the same message, each leaving the rest of the
  // timeline in place.
  await app.control('nextCall', { path: express, state: 500 })
  await app.tap('重试')
  expect(app.text()).toMatch(/棠溪酒窖出库.*没有加载成功/s)
  // With `ems` gone the request succeeds without data, which has a text of its own.
  Object.assign(findOrder({ id: stockOuts()[0]?.orderId }) ?? {}, { ems: undefined })
  await app.tap('重试')
  expect(app.text()).toMatch(/棠溪酒窖出库.*暂无物流信息/s)
})

test('markup from the courier shows as text, and only its runs of eleven digits become links', async () => {
  const emsName = '<img src=x onerror=alert(1)><a href="tel:139000000991234">速运</a>'
  const app = await traceDelivered(() =>
    Object.assign(findOrder({ id: stockOuts()[0]?.orderId })?.ems ?? {}, { emsName }),
  )
  expect(app.text()).toContain(emsName)
  // Lists every element drawn inside the paragraphs: had the markup been parsed, an image or a
  // second link would turn up. The number has fifteen digits, of which the first eleven become the
  // link.
  const drawn = [...document.querySelectorAll('.courier p *')]
  expect(drawn.map(one => [one.tagName, one.textContent])).toEqual([['A', '13900000099']])
})

test('a case that nobody has scanned has no count, and an unknown code no product', async () => {
  const app = await openApp(`${page}OV26017000001`)
  expect([app.has('棠月头曲'), app.has('扫码次数')]).toEqual([true, false])
  await app.open(`${page}OV0`)
  expect([app.has('不是有效的箱码'), app.has('见外包装')]).toEqual([true, false])
})
