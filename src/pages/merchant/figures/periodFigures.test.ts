import { expect, onTestFinished, test, vi } from 'vitest'
import { control, openApp } from '@/testing/openApp'
import { fold, labelOf } from './periods'

const query = '?shopId=201&orderType=1&checkType=totalPrice&typeName=总成交额'
const page = `/packagesA/statisticsDetail/main${query}`
const today = '2026-05-06'
const byDay = '/orderCount/getOrderDayList.json'
const byRange = '/orderCount/getAdjOrderDayList.json'

const headline = () => document.querySelector('.headline .figure:not(.waiting)')?.textContent

test.each([
  ['2026-05-10', '近7天', 0, '05-04至05-10'],
  ['2026-05-10', '近30天', 0, '04-11至05-10'],
  ['2026-05-10', '周', 0, '04-27至05-03 上周'],
  ['2026-05-11', '周', 0, '05-04至05-10 上周'],
  ['2026-01-07', '周', 1, '12-22至12-28 上周'],
  ['2026-01-31', '月', 0, '12-01至12-31 上月'],
  ['2024-05-31', '月', 2, '02-01至02-29 上月'],
  ['2026-05-10', '1天', 365, '05-10 昨日'],
] as const)('on %s, %s with %i steps back is %s', (day, period, diffValue, label) => {
  expect(labelOf({ period, diffValue, now: new Date(`${day}T10:00`) })).toBe(label)
})

test.each([
  ['totalPrice', [0.1, '0.2'], '0.30'],
  ['totalPrice', [], '0.00'],
  ['payVolums', ['2', 3], 5],
  ['orderCheckingPrice', [7, 5], '7.00'],
])('%s over %o comes to %s', (key, values, total) => {
  expect(
    fold(
      values.map(value => ({ countDay: '', [key]: value })),
      key,
    ),
  ).toBe(total)
})

test('an order counts in the periods that hold its day, and in no other', async () => {
  const app = await openApp(page, { today })
  async function read() {
    const figures: number[] = []
    for (const tap of ['实时', '1天', '往前', '近7天', '近30天', '周', '月']) {
      await app.tap(tap)
      figures.push(Number(headline()))
    }
    return figures
  }
  const before = await read()
  for (const [daysAgo, amount] of [
    [0, 1],
    [1, 10],
    [3, 100],
    [10, 1000],
  ])
    await app.control('makeOrder', { kind: 'meal', foodType: 2, daysAgo, amount })
  const added = (await read()).map((now, nth) => Math.round(now - Number(before[nth])))
  expect(added).toEqual([1, 1, 10, 111, 1111, 100, 1000])
})

test('a refused step returns to the period whose figures are shown', async () => {
  const app = await openApp(page, { today })
  await app.tap('往前')
  const yesterdays = headline()
  await app.control('nextCall', { path: byDay, slow: 500, state: 402, msg: '统计中' })
  await app.tap('往前')
  expect([app.has('05-04 昨日'), headline()]).toEqual([true, yesterdays])
  await app.pass(500)
  expect([app.has('05-05 昨日'), headline()]).toEqual([true, yesterdays])

  await app.tap('往后')
  await app.tap('往后')
  expect(app.has('05-06 今日')).toBe(true)
  expect(app.sent(byDay).map(({ diffValue }) => diffValue)).toEqual(['1', '2', '0'])
})

test('quick steps add up, and a late answer replaces nothing', async () => {
  const app = await openApp(page, { today })
  await app.control('nextCall', { path: byDay, slow: 500 })
  await app.tap('往前')
  await app.tap('往前')
  await app.pass(500)
  expect(app.text()).toMatch(/05-04 昨日.*2026-05-04/s)
})

test('the label follows the figures when the phone is taken up again on another day', async () => {
  const app = await openApp(page, { today })
  await app.tap('往前')
  await app.leave()
  vi.setSystemTime(new Date('2026-05-07T09:00'))
  await app.comeBack()
  expect(app.text()).toMatch(/05-06 昨日.*2026-05-06/s)
})

test('a figure that has not come is not 0', async () => {
  const app = await openApp(page, {
    before: () => control('nextCall', { path: '/orderCount/getOrderTimeList.json', lost: true }),
  })
  expect(headline()).toBeUndefined()
  await app.tap('重试')
  expect(headline()).toMatch(/^\d+\.\d\d$/)
})

test.each([
  [
    page,
    [
      ['1', '15', undefined],
      ['1', '15', '2'],
    ],
  ],
  [`/packagesA/supplyStatisticsDetail/main${query.replace('201', '401')}`, [['2', undefined, undefined]]],
])('on %s a range is added up over all its rows', async (address, asked) => {
  vi.stubGlobal('screen', { height: 701 })
  onTestFinished(() => void vi.unstubAllGlobals())
  const app = await openApp(address, { today: '2026-05-30' })
  await app.tap('近30天')
  const total = headline()
  await app.tap('自定义')
  await app.tap('2026-05-30', 0)
  await app.tap('01', -1)
  await app.tap('确认')
  await app.tap('查询')
  await app.reachBottom()
  expect(headline()).toBe(total)
  expect(
    app
      .sent(byRange)
      .filter(({ queryDate1 }) => queryDate1 === '2026-05-01')
      .map(({ type, pageSize, curPage }) => [type, pageSize, curPage]),
  ).toEqual(asked)

  await app.pullDown()
  expect(app.sent(byRange).at(-1)).toMatchObject({ queryDate1: '2026-05-30', queryDate2: '2026-05-30' })
})

test('the figures of a range stay until the next have come, and a refusal returns to their dates', async () => {
  const app = await openApp(page, { today: '2026-05-30' })
  await app.tap('自定义')
  const todays = headline()
  await app.control('nextCall', { path: byRange, slow: 500, state: 402, msg: '繁忙' })
  await app.tap('2026-05-30', 0)
  await app.tap('01', -1)
  await app.tap('确认')
  await app.tap('查询')
  expect([app.has('2026-05-01'), headline()]).toEqual([true, todays])
  await app.pass(500)
  expect([app.has('2026-05-01'), app.has('重试'), headline()]).toEqual([false, false, todays])
})
