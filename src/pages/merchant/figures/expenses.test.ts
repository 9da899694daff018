import { expect, test } from 'vitest'
import { type App, control, openApp } from '@/testing/openApp'

const days = '/orderCount/getAdjOrderDayList.json'
const today = '2026-01-05'

const open = (vType = 'commissionCheckedPrice', before?: () => unknown) =>
  openApp(`/packagesG/dataDetails/main?title=已支出总额&type=2&shopId=401&num=77777&vType=${vType}`, {
    today,
    before,
  })

const totalIn = (app: App) => Number(app.text().match(/已支出总额\s*([\d.]+)/)?.[1])

const amountsIn = () =>
  [...document.querySelectorAll('tbody td:last-child')].map(cell => cell.textContent ?? '')

async function searchFromToday(app: App) {
  await app.tap('起始日期')
  await app.tap('确认')
  await app.tap('查询')
}

test.each([
  ['commissionCheckedPrice', '金额', /^[\d.]+$/],
  ['cuponCheckedPrice2', '金额', /^[\d.]+$/],
  ['cuponCheckedPrice1', '商家承担', /^￥[\d.]+$/],
  ['cuponCheckingPrice2', '商家承担', /^￥[\d.]+$/],
  ['createTime', '金额', /^$/],
])('the days of %s add up to the total in the head', async (vType, head, amount) => {
  const app = await open(vType)
  for (let page = 2; page <= 4; page++) await app.reachBottom()
  expect([app.has(head), app.has('暂无更多数据')]).toEqual([true, true])
  expect(amountsIn().length).toBeGreaterThan(20)
  for (const shown of amountsIn()) expect(shown).toMatch(amount)
  expect(amountsIn().reduce((sum, shown) => sum + Number(shown.replace('￥', '')), 0)).toBeCloseTo(
    totalIn(app),
  )
})

test('a range has its own days and total, also when an earlier answer comes late', async () => {
  const app = await open('commissionCheckedPrice', async () => {
    await control('makeOrder', { shopId: 401, status: 4 })
    await control('nextCall', { path: days, late: 3000 })
  })
  await searchFromToday(app)
  await app.pass(3000)
  expect(app.sent(days)[1]).toEqual({
    shopId: '401',
    type: '2',
    queryDate1: today,
    queryDate2: '',
    curPage: '1',
  })
  expect(app.text()).toMatch(/金额\s*2026-01-05/)
  expect(amountsIn()).toEqual([String(totalIn(app))])
})

test('a last day alone leaves the range open at its start, and is sent only with the search', async () => {
  const app = await open()
  await app.tap('终止日期')
  await app.tap('确认')
  expect([app.has('起始日期'), app.has('终止日期'), app.sent(days).length]).toEqual([true, false, 1])
  await app.tap('查询')
  await app.tap('重置')
  expect(app.sent(days).slice(1)).toMatchObject([
    { queryDate1: '', queryDate2: today },
    { queryDate1: '', queryDate2: '' },
  ])
})

test('resetting, pulling down and coming back from a page each start over with an open range', async () => {
  const app = await open()
  const whole = totalIn(app)
  const comeBack = () => app.open('/packagesC/addressList/main').then(app.back)
  for (const startOver of [() => app.tap('重置'), app.pullDown, comeBack]) {
    await searchFromToday(app)
    expect(totalIn(app)).toBeLessThan(whole)
    await startOver()
    expect([totalIn(app), app.has('起始日期')]).toEqual([whole, true])
  }
  expect(app.sent(days)).toHaveLength(7)
})

test('the retry after a lost refresh keeps the range', async () => {
  const app = await open()
  await searchFromToday(app)
  await app.leave()
  await app.control('nextCall', { path: days, lost: true })
  await app.comeBack()
  await app.tap('重试')
  expect(app.sent(days).at(-1)).toMatchObject({ queryDate1: today, curPage: '1' })
})

test.each([
  ['a lost answer', { lost: true }, '没有加载成功', '空空如也哦~'],
  ['an answer without days', { state: 200 }, '空空如也哦~', '没有加载成功'],
])('%s is told as what it is', async (_, fault, shown, hidden) => {
  const app = await open('allInPrice', () => control('nextCall', { path: days, ...fault }))
  expect([app.has(shown), app.has(hidden)]).toEqual([true, false])
})
