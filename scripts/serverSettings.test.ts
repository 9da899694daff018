/*
 * Tries the settings check in two ways: as the whole vite command in a process of its own, since a
 * refused build ends its process, and as the plug-in alone within this one.
 */
import { spawnSync } from 'node:child_process'
import { build } from 'vite'
import { expect, test, vi } from 'vitest'
import { serverSettings } from './serverSettings'

test('a build for a real server stops, and names the settings that it lacks', () => {
  // The child sees these variables only. The empty account counts as lacking, just as an absent
  // one does.
  const { status, stderr } = spawnSync('node_modules/.bin/vite', ['build'], {
    env: {
      PATH: process.env.PATH,
      VITE_SERVER_ROOT: 'https://example.com/wine/api',
      VITE_PAYEE_BANK: '银行',
      VITE_PAYEE_ACCOUNT: '',
    },
    encoding: 'utf8',
  })
  expect(status).toBe(1)
  expect(stderr).toContain('VITE_PAYEE_ACCOUNT')
  expect(stderr).not.toContain('VITE_PAYEE_BANK')
})

test('its end names what it still shows of the sandbox, and a build for the sandbox says nothing', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  const buildWith = (env: Record<string, string>) =>
    build({
      configFile: false,
      logLevel: 'silent',
      plugins: [serverSettings(env)],
      build: { write: false, rolldownOptions: { input: 'src/utils/lists.ts' } },
    })
  await buildWith({})
  expect(warn).not.toHaveBeenCalled()
  // With all needed settings given, the build goes on. VITE_OSS_PATH is given too, so the
  // warning's list starts at VITE_SERVICE_PHONE.
  const own = ['DOCUMENT_ROOT', 'PUBLIC_ADDRESS', 'PAYEE_COMPANY', 'PAYEE_BANK', 'PAYEE_ACCOUNT', 'OSS_PATH']
  await buildWith(Object.fromEntries(['SERVER_ROOT', ...own].map(name => [`VITE_${name}`, 'own'])))
  expect(warn).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('lacks VITE_SERVICE_PHONE,'))
})
