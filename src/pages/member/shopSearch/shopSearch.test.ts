import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const page = '/packagesD/searchGroom/main?id=54'
const hotWords = '/keyword/getHotKeyWordList.json'

test('typed words enter the history once, at their last place; tapped words only search', async () => {
  const app = await openApp(page)
  for (const word of ['甲', '咖啡', '甲']) {
    await app.fill('搜索', word)
    await app.enter('搜索')
  }
  const history = /历史搜索\s*清除\s*咖啡\s*甲\s*热门推荐/
  expect(app.text()).toMatch(history)
  expect([app.value('搜索'), app.has('空空如也哦~')]).toEqual(['', true])

  await app.tap('咖啡', 0)
  expect(app.text()).toMatch(history)
  await app.tap('清除')
  expect(app.has('历史搜索')).toBe(false)
  await app.tap('半盏咖啡')
  expect(app.path()).toBe('/packagesB/shopDetails/main')
})

test('hot words go on batch by batch until a short one, and a lost batch is not skipped', async () => {
  const app = await openApp(page)
  await app.control('nextCall', { path: hotWords, lost: true })
  for (let taps = 0; taps < 15; taps++) await app.tap('换一批')
  const asked = app.sent(hotWords).map(({ curPage }) => curPage)
  expect(asked.slice(0, 4)).toEqual(['1', '2', '2', '3'])
  expect(asked.length).toBeLessThan(15)
})
