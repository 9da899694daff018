import { expect, test, vi } from 'vitest'
import { openApp } from '@/testing/openApp'

const setStyle = vi.hoisted(() => vi.fn())
vi.mock('@capacitor/core', async load => {
  const core = await load<typeof import('@capacitor/core')>()
  const Capacitor = { ...core.Capacitor, isNativePlatform: () => true }
  return { ...core, Capacitor, SystemBars: { setStyle } }
})

test('clock and battery are light while a dark page is in sight', async () => {
  document.documentElement.style.setProperty('--status-bar', '47px')
  const app = await openApp('/pages/index/manage')
  const style = () => setStyle.mock.lastCall?.[0].style
  await app.open('/subShopPages/pages/individualCenter/index')
  expect(style()).toBe('DARK')
  await app.tap('我的收货地址')
  expect(style()).toBe('LIGHT')
  await app.back()
  expect(style()).toBe('DARK')
  await app.back()
  expect(style()).toBe('LIGHT')
})
