/*
 * Checks that the records of points keep to their tab across pages, and that a pull-down returns
 * to the full list.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
const records = '/point/getJifenRecordList.json'

test('tabs part income from expense, further pages follow their tab, and pulling down shows all again', async () => {
  async function before() {
    // Ten steps of one point, from 2999 down to 2990, fill the top of the list, so older records
    // are reached only on a further page.
    for (let step = 1; step <= 10; step++) await control('setWallet', { phone, points: 3000 - step })
  }
  const app = await openApp('/pages/integral/main?userJifen=2990', { phone, before })
  expect(app.text()).toContain('2990积分')
  await app.tap('收入')
  expect(app.text()).toContain('+200')
  expect(app.has('平台调整')).toBe(false)

  await app.tap('支出')
  await app.reachBottom()
  expect(app.sent(records)).toContainEqual(expect.objectContaining({ flag: '0', curPage: '2' }))
  expect(app.text()).toMatch(/到店兑换[\d\s:-]+-314/)
  expect(app.has('活动奖励')).toBe(false)

  await app.pullDown()
  await app.reachBottom()
  expect(app.has('活动奖励')).toBe(true)
})
