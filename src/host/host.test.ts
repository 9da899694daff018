/*
 * Drives the app as a user would, by opening, tapping and going back, and checks which page ends
 * up on top. Pages made up on the spot stand in where a test needs a timer or code that never
 * arrives. The last test calls the pull-down handlers directly with built touches, and counts how
 * often they refresh.
 */
import { expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import { useTimers } from '@/composables/useTimers'
import { ask, openPage, registerPages, replacePage, switchTab } from '@/host'
import { pages } from '@/pages/registry'
import { openApp } from '@/testing/openApp'
import { showPage } from '@/testing/showPage'
import { usePullDown } from './usePullDown'

test('the app opens on the home tab, and any page by its address', async () => {
  const app = await openApp()
  expect(app.path()).toBe('/pages/index/workbench')
  // `%zz` is no valid escape, so decoding this value would throw; it comes through as it was
  // written, with its `%25` too.
  const other = await openApp('/packagesC/addressList/main?type=2&scene=50%25%zz')
  expect(other.query()).toEqual({ type: '2', scene: '50%25%zz' })
})

test('only registered pages open, and the user stays where they were', async () => {
  const app = await openApp()
  expect(openPage('/nowhere/main')).toBe(false)
  await app.settle()
  expect(app.path()).toBe('/pages/index/workbench')
  expect(app.text()).toContain('没有找到这个页面')
  switchTab('/pages/index/data')
  expect(app.path()).toBe('/pages/index/data')
})

test('a page that makes way for the next one leaves alone what the user has opened meanwhile', async () => {
  const app = await showPage({
    setup() {
      // The timer fires while another page covers this one, so the exchange has to happen below
      // the top: it shows only after going back.
      useTimers().after(1000, () => replacePage('/pages/null/main'))
      return () => h('p')
    },
  })
  await app.open('/packagesC/addressList/main')
  await app.pass(1000)
  expect(app.path()).toBe('/packagesC/addressList/main')
  await app.back()
  expect(app.path()).toBe('/pages/null/main')
})

test('what the user opens lies on top, also after a timer of a covered page has run', async () => {
  const app = await showPage({
    setup() {
      useTimers().after(1000, () => {})
      return () => h('p')
    },
  })
  await app.open('/pages/null/main')
  await app.pass(1000)
  await app.open('/packagesC/addressList/main')
  expect(app.path()).toBe('/packagesC/addressList/main')
})

test('a page with a bar of its own can be left before its code has come', async () => {
  const app = await openApp('/pages/null/main')
  // This import never settles, so the page's own bar never appears, and the way back must not
  // depend on it.
  registerPages([...pages, { path: '/late', ownBar: true, component: () => new Promise(() => {}) }])
  openPage('/pages/null/main')
  openPage('/late')
  await app.settle()
  expect(app.path()).toBe('/late')
  await app.tap('返回')
  expect(app.path()).toBe('/pages/null/main')
})

test('a page is pulled down by itself, not by a swipe on it or a popup over it', async () => {
  const app = await openApp()
  const refresh = vi.fn(async () => {})
  const { touchStart, touchMove, touchEnd } = usePullDown(ref(), refresh)
  const touch = (clientX: number, clientY: number) =>
    new TouchEvent('touch', {
      touches: [new Touch({ identifier: 1, target: document.body, clientX, clientY })],
    })
  async function drag(across: number, down: number) {
    touchStart(touch(0, 0))
    for (const part of [0.2, 1]) touchMove(touch(part * across, part * down))
    await touchEnd()
    // The count runs on over all drags: 0 after the sideways one, 1 after the pull, and still 1
    // when a popup has kept the third from refreshing.
    return refresh.mock.calls.length
  }
  expect([await drag(-300, 200), await drag(10, 200)]).toEqual([0, 1])
  // Not awaited, as the answer comes only when the dialog closes, which the `back` at the end
  // brings about.
  ask({ text: '再看看' })
  expect(await drag(10, 200)).toBe(1)
  await app.back()
})
