/*
 * Opens the news page for a given mall and checks how the feed ends, how it looks when empty, and
 * how an item is marked by a member and by a guest.
 */
import { expect, test } from 'vitest'
import { store } from '@/platform/storage'
import { openApp } from '@/testing/openApp'

/**
 * Leaving `phone` out keeps the default user; null means a guest. The mall must be stored before
 * the page opens.
 */
const feedOf = (mall: number, phone?: null) =>
  openApp('/pages/find/main', { phone, before: () => store('hotmId', mall) })

test('the feed reads on until an empty page, and a mark at its end shows as done', async () => {
  const app = await feedOf(54)
  for (let times = 0; times < 3; times++) await app.reachBottom()
  // The opening and three reaches could ask four times. Three requests show that the empty page
  // stopped the reading.
  expect([app.sent('/subject/getSubjectList.json').length, app.has('没有更多资讯')]).toEqual([3, true])

  await app.tap('0')
  expect(app.sent('/store/addStore.json')).toMatchObject([{ goodsId: '43', type: '4' }])
  // The tapped number is the item's count of marks, which has gone from 0 to 1.
  await app.tap('1')
  expect(app.has('取消收藏')).toBe(true)
  expect(app.text()).toMatch(/跨年夜.*最出片/s)
})

test('a mall without news says so, and a guest is asked to sign in for a mark', async () => {
  expect((await feedOf(83)).has('空空如也哦~')).toBe(true)
  const guest = await feedOf(54, null)
  await guest.tap('0')
  expect([guest.has('请先登录'), guest.sent('/store/addStore.json')]).toEqual([true, []])
})
