import { availableParallelism } from 'node:os'
import { defineConfig } from 'vitest/config'

// The journeys take place around noon, at whatever hour they run: midnight would part a day's tickets from its figures.
const east = 12 - new Date().getUTCHours()
process.env.TZ = `Etc/GMT${east < 0 ? '+' : '-'}${Math.abs(east)}`

export default defineConfig({
  cacheDir: '../node_modules/.vite',
  test: {
    root: import.meta.dirname,
    include: ['*.test.ts'],
    // A busy machine can spoil a journey, as when a toast is gone before the test looks.
    retry: 1,
    testTimeout: 300000,
    expect: { poll: { timeout: 20000 } },
    hookTimeout: 60000,
    // A worker keeps its server and its browser from file to file.
    isolate: false,
    maxWorkers: Math.min(4, Math.ceil(availableParallelism() / 2)),
  },
})
