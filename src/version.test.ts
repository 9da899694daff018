/*
 * Runs the version check against an opened app, first through getServerNo with a callback, then
 * through offerUpdate and the question it shows. Each test opens the app before it sets what the
 * server answers, and the check comes after both.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { notices } from '@/host/feedback'
import { openApp } from '@/testing/openApp'
import { getServerNo, offerUpdate } from '@/version'

const start = '/pages/null/main'
const newer = {
  version: 101,
  versionName: '1.0.1',
  updateContent: '修复问题',
  url: 'https://example.com/app',
}

// Test files share one process here, so a spy left on window.open would reach other files.
afterEach(() => vi.restoreAllMocks())

test('a newer version is handed on; a prompted question is answered either way', async () => {
  const app = await openApp(start)
  const offers = vi.fn()
  await getServerNo({ versionCode: 100 }, false, offers)
  expect([offers.mock.calls, notices.toast]).toEqual([[], undefined])
  await getServerNo({ versionCode: 100 }, true, offers)
  expect(notices.toast?.text).toBe('暂无新版本')

  await app.control('offerVersion', { ...newer, forceUpdate: 1 })
  // The code is text here: Number makes it 100, which is below 101. Unprompted, forceUpdate 1
  // gives 'forcibly'; prompted, the same reply gives 'solicit'.
  await getServerNo({ versionCode: '100' }, false, offers)
  await getServerNo({ versionCode: 100 }, true, offers)
  expect(offers.mock.calls.map(([offer]) => offer.updateType)).toEqual(['forcibly', 'solicit'])
})

test('a failed check stays unseen', async () => {
  const app = await openApp(start)
  await app.control('nextCall', { path: '/sys/getAppData.json', lost: true })
  await offerUpdate()
  expect(notices.toast).toBeUndefined()
})

test('a compulsory version is offered until it is taken', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  const app = await openApp(start)
  await app.control('offerVersion', { ...newer, forceUpdate: 1 })
  await offerUpdate()
  await app.back()
  expect(app.text()).toContain('修复问题')
  expect(app.has('取消')).toBe(false)
  await app.tap('前往更新')
  expect(open).toHaveBeenCalledWith(newer.url, '_blank', 'noopener')
  // Accepted and opened leaves done false, so the loop asks again.
  expect(app.text()).toContain('修复问题')
})

test('an address that must not be opened ends even a compulsory offer', async () => {
  const open = vi.spyOn(window, 'open')
  const app = await openApp(start)
  await app.control('offerVersion', { ...newer, url: 'http://example.com/app', forceUpdate: 1 })
  await offerUpdate()
  // Accepted but not opened sets done, which ends the loop.
  await app.tap('前往更新')
  expect(app.has('修复问题')).toBe(false)
  expect(open).not.toHaveBeenCalled()
})
