import { defineConfig } from 'vitest/config'

export default defineConfig({
  cacheDir: '../node_modules/.vite',
  test: {
    root: new URL('.', import.meta.url).pathname,
    include: ['*.test.ts'],
    testTimeout: 60000,
    expect: { poll: { timeout: 10000 } },
    hookTimeout: 60000,
    maxWorkers: 4,
  },
})
