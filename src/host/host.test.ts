import { expect, test } from 'vitest'
import { openPage, switchTab } from '@/host'
import { pages } from '@/pages/registry'
import { openApp } from '@/testing/openApp'

test('the app opens on the home tab, and any page by its address', async () => {
  const app = await openApp()
  expect(app.path()).toBe('/pages/index/workbench')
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

test('each of the 273 pages opens without a query, with its title', async () => {
  const app = await openApp()
  expect(new Set(pages.map(({ path }) => path)).size).toBe(273)
  for (const { path, title, ownBar } of pages) {
    openPage(path)
    await app.settle()
    expect(app.path()).toBe(path)
    if (!ownBar && title) expect(app.text()).toContain(title)
  }
})
