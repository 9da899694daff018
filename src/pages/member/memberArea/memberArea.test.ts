/*
 * Tests the member goods, with their search, paging and recovery, and the page of a single pick
 * with its mark. What is shown is compared with what was sent, since a list or a mark can look
 * right while the request behind it is wrong.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
const goods = '/framework/getMembersList.json'
const box = '请输入搜索内容。。。'

test('further pages repeat the last search, not what was typed since; clearing shows all again', async () => {
  const app = await openApp('/packagesD/mamberArea/main', { phone })
  await app.fill(box, '没有的东西')
  await app.reachBottom()
  // The text was typed but never searched for, so the second page keeps the empty keyword of the
  // first.
  expect(app.sent(goods).at(-1)).toMatchObject({ goodsKeyword: '', curPage: '2' })

  await app.tap('搜索')
  expect(app.has('空空如也哦~')).toBe(true)
  // Clearing also loads the list again; no tap on the search follows.
  await app.tap('清空')
  expect([app.value(box), app.has('明前龙井')]).toEqual(['', true])
})

test('a pull-down brings the member goods that have not come', async () => {
  const before = () => control('nextCall', { path: goods, lost: true })
  const app = await openApp('/packagesD/mamberArea/main', { phone, before })
  expect(app.has('没有加载成功')).toBe(true)
  await app.pullDown()
  expect(app.has('明前龙井')).toBe(true)
})

test('a guest’s tap on member goods leads to the sign-in', async () => {
  const app = await openApp('/packagesD/mamberArea/main', { phone: null })
  await app.tap('明前龙井')
  await app.tap('确定')
  expect(app.path()).toBe('/pages/login/main')
})

test('a pick is marked as the article that it stands for, also when the answer is lost', async () => {
  const app = await openApp('/packagesD/memberInfoMore/main?for=vip', { phone, today: '2026-05-06' })
  // Looks the mark up at each call, so a redrawn element is no problem.
  const isMarked = () => document.querySelector('[aria-label^="收藏"]')?.getAttribute('aria-pressed')
  const tapMark = () => {
    document.querySelector<HTMLElement>('[aria-label^="收藏"]')?.click()
    return app.settle()
  }
  expect(app.text()).toContain('2026-05-06 09:30')
  await app.control('nextCall', { path: '/store/addStore.json', unanswered: true })
  await tapMark()
  expect(isMarked()).toBe('true')
  // One request in all: the lost answer doesn't lead to a second one. The id 61 is the article's,
  // the same that the tap further down opens.
  expect(app.sent('/store/addStore.json')).toMatchObject([{ goodsId: '61', type: '4' }])

  await tapMark()
  expect(isMarked()).toBe('false')
  await app.tap('周末手作市集')
  expect(app.query()).toEqual({ id: '61' })
})
