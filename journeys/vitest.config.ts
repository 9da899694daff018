import { availableParallelism } from 'node:os'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  cacheDir: '../node_modules/.vite',
  test: {
    root: new URL('.', import.meta.url).pathname,
    include: ['*.test.ts'],
    testTimeout: 120000,
    expect: { poll: { timeout: 20000 } },
    hookTimeout: 60000,
    // A worker keeps its server and its browser from file to file.
    isolate: false,
    maxWorkers: Math.min(4, Math.ceil(availableParallelism() / 2)),
  },
})
