/*
 * Checks that the version reported by a mocked phone replaces the one from the package file.
 */
import { expect, test, vi } from 'vitest'
import { installedVersion, restoreVersion } from './version'

// `isNative` is read once, on import, so the platform must be mocked before that.
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true, getPlatform: () => 'android' },
}))
vi.mock('@capacitor/app', () => ({ App: { getInfo: async () => ({ version: '1.2.0', build: '120' }) } }))

test('a phone tells the version that is installed, its code as a number', async () => {
  await restoreVersion()
  expect(installedVersion()).toEqual({ name: '1.2.0', code: 120 })
})
