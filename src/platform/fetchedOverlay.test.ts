/*
 * Lets the first fetch fail and the second succeed, and follows the retry sheet to the component.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { openApp } from '@/testing/openApp'
import { fetchedOverlay } from './fetchedOverlay'

test('an overlay whose code has not come says so, and can be tried again', async () => {
  const app = await openApp('/pages/null/main')
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const fetch = vi.fn().mockRejectedValueOnce(new TypeError('offline'))
  fetch.mockResolvedValueOnce({ default: { render: () => h('p', '选择地点') } })
  // Not awaited, since the promise stays open for as long as the sheet or the component is shown.
  void fetchedOverlay(fetch)
  await app.settle()
  expect(app.has('没有加载成功')).toBe(true)
  await app.tap('重试')
  expect(['没有加载成功', '选择地点'].map(app.has)).toEqual([false, true])
})
