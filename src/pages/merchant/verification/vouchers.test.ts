/*
 * Follows a voucher from its detail page, opened by code, through the write-off to the shop's
 * records. The offer number picks the voucher, and faults are set on the next call before the tap
 * that sends it.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const detail = '/packagesG/checkVoucherDetail/main'
const records = '/packagesG/checkVoucherList/main'
const writing = '/voucher/hxVoucher.json'
const listing = '/voucher/getVoucherHxList.json'
const button = '核销优惠券'

const codeOf = (offer: number) => `8800000121${offer}`

async function openVoucher(offer: number) {
  // The records lie beneath the voucher, so closing it after a write-off shows them.
  const app = await openApp(`${records}?shopId=402&type=2`)
  await app.open(detail, { vCode: codeOf(offer), shopId: 402, type: 2 })
  return app
}

test.each([
  [31, [/¥ ?15/, '满150减15', '全部店铺可用', '商城、售货机、餐饮', `券号：${codeOf(31)}`, button], []],
  [22, [/8\.8 ?折 ?满100打8\.8折/, '指定店铺可用', '不可与其他优惠券同时使用'], [button]],
  [33, ['满5减5', /优惠券类型停车/], ['券号']],
])('voucher %i tells its worth and its rules', async (offer, shown, hidden) => {
  const app = await openVoucher(offer)
  for (const words of shown) expect(app.text()).toMatch(words)
  for (const words of hidden) expect(app.text()).not.toContain(words)
})

test.each([
  ['answered', {}, '核销成功!'],
  ['done without an answer', { unanswered: true }, '该优惠券现已使用，但无法确定'],
])('a write-off that is %s is sent once, closes the page and is on record', async (_, fault, told) => {
  const app = await openVoucher(14)
  await app.control('nextCall', { path: writing, ...fault })
  await app.tap(button)
  await app.pass(6000)
  // The single entry shows that an unanswered write-off is looked up and not repeated.
  expect(app.sent(writing)).toMatchObject([{ shopId: '402', shopType: '2', vCode: codeOf(14) }])
  expect(app.text()).toContain(told)
  await app.tap('我知道了')
  // The records were read before the write-off and are still empty; pulling down reads them again.
  expect(app.text()).toContain('空空如也哦~')
  await app.pullDown()
  expect(app.text()).toMatch(/禾下食集满40减5.*\(13800000021\).*券id：14/s)
})

// A reply with state 200 is no success here, as only SUCCESS counts. After a lost call the voucher
// is still unused, so the result stays uncertain once the wait is over.
test.each([
  ['of another shop', 11, {}, 0, '该优惠券不能在本店使用'],
  ['answered with 200', 14, { state: 200, msg: '请稍后再试' }, 0, '请稍后再试'],
  ['lost on its way', 14, { lost: true }, 6000, '结果还不确定'],
])('a write-off %s is no success, and its button stays', async (_, offer, fault, wait, reason) => {
  const app = await openVoucher(offer)
  await app.control('nextCall', { path: writing, ...fault })
  await app.tap(button)
  await app.pass(wait)
  expect(app.text()).toContain(reason)
  expect([app.has('核销成功!'), app.has(button)]).toEqual([false, true])
})

test('an unknown code shows the reason in place of an empty voucher', async () => {
  const app = await openVoucher(99)
  expect(app.text()).toMatch(/没有加载成功.*优惠券不存在/s)
  expect(app.has(button)).toBe(false)
})

test('the records come page by page, ask again for a page that was lost, and tell their end', async () => {
  const app = await openApp(`${records}?shopId=201&type=1`)
  const count = () => app.text().match(/券id：/g)?.length
  // Page 1 has loaded by now, so the loss falls on page 2.
  await app.control('nextCall', { path: listing, lost: true })
  await app.reachBottom()
  expect(count()).toBe(10)
  await app.reachBottom()
  await app.reachBottom()
  expect([count(), app.has('没有更多数据了!')]).toEqual([12, true])
  // Page 2 is asked for twice, once lost and once answered. Its two records make 12 with the first
  // ten, and no page 3 is sought.
  expect(app.sent(listing).map(({ curPage }) => curPage)).toEqual(['1', '2', '2'])
})
