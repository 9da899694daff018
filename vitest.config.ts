import { readdirSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { defineConfig, mergeConfig } from 'vitest/config'
import app from './vite.config.ts'

/** Files that replace a module need a process of their own; all others share one. */
const apart = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map(name => `src/${name}`)
  .filter(
    file =>
      file.endsWith('.test.ts') && /\bvi\.(mock|doMock|resetModules)\(/.test(readFileSync(file, 'utf8')),
  )

const inBrowser = {
  environment: 'happy-dom',
  /** Pages come and go at once, and figures stand still. */
  environmentOptions: { happyDOM: { settings: { device: { prefersReducedMotion: 'reduce' } } } },
  setupFiles: ['src/testing/setup.ts'],
  alias: [
    { find: /^zxing-wasm\/reader$/, replacement: resolve('src/testing/camera.ts') },
    // Its `main` is a script that Node cannot import.
    { find: /^@panzoom\/panzoom$/, replacement: resolve('node_modules/@panzoom/panzoom/dist/panzoom.es.js') },
  ],
}

export default mergeConfig(
  app,
  defineConfig({
    test: {
      testTimeout: 60000,
      hookTimeout: 60000,
      // From version 25 on, Node has a localStorage of its own, which would hide the browser's.
      execArgv: 'localStorage' in globalThis ? ['--no-experimental-webstorage'] : [],
      projects: [
        { ...inBrowser, name: 'app', include: ['src/**/*.test.ts'], exclude: apart, isolate: false },
        { ...inBrowser, name: 'apart', include: apart },
        { name: 'sandbox', include: ['sandbox/**/*.test.ts', 'scripts/*.test.ts'] },
      ].map(test => ({ extends: true, test })),
    },
  }),
)
