import { spawnSync } from 'node:child_process'
import { expect, test } from 'vitest'

test('a build for a real server stops, and names the settings that it lacks', () => {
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
