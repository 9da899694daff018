import { expect, test, vi } from 'vitest'
import { openApp } from '@/testing/openApp'

const open = vi.hoisted(() => vi.fn())
vi.mock('@capacitor/core', async load => {
  const core = await load<typeof import('@capacitor/core')>()
  return { ...core, Capacitor: { ...core.Capacitor, isNativePlatform: () => true } }
})
vi.mock('@capacitor/browser', () => ({
  Browser: { open, addListener: async () => ({ remove: async () => {} }) },
}))

test('the installed app shows a stranger’s page outside, and nothing of it when the user is back', async () => {
  const app = await openApp('/pages/index/manage')
  await app.open('/subShopPages/pages/index/readWebView', { url: 'https://a.example/' })
  expect(open).toHaveBeenCalledWith({ url: 'https://a.example/' })
  expect(document.querySelector('iframe')).toBeNull()
  await app.leave()
  await app.comeBack()
  expect(app.path()).toBe('/pages/index/manage')
})
