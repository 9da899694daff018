import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { defineConfig, loadEnv, type Plugin } from 'vite'
import { sandbox } from './sandbox/plugin.ts'
import { oneServer } from './scripts/oneServer.ts'
import { chunks, connectAhead, pagesAhead, pagesLater, stylesInCode } from './scripts/pageCode.ts'
import { replyShapes } from './scripts/replyShapes.ts'
import { serverSettings } from './scripts/serverSettings.ts'

const env = loadEnv('production', '.', ['VENDOR_', 'VITE_'])
// The test vendor works with the sandbox alone, so a build for another server does without it.
const { VENDOR_MODULE = `src/platform/${env.VITE_SERVER_ROOT ? 'noVendor' : 'testVendor'}.ts` } = env

const vantStyles = readdirSync('node_modules/vant/es')
  .map(part => `vant/es/${part}/style/index`)
  .filter(style => existsSync(`node_modules/${style}.mjs`))

/** Vant's parts come in the app's look, and without the font that holds all of Vant's icons. */
const vantLook = (): Plugin => ({
  name: 'vant-look',
  enforce: 'pre',
  transform: {
    filter: { id: /\/vant\/es\/(style\/base|icon\/index)\.css$/ },
    handler: (code, id) => ({
      code: id.endsWith('/base.css') ? code + readFileSync('src/vant.css', 'utf8') : '',
      map: null,
    }),
  },
})

export default defineConfig({
  base: './',
  build: {
    // What shops still carry: Android's web view of 2021, and iOS 15. See platform/olderWebViews.ts.
    target: ['chrome89', 'safari15'],
    modulePreload: { polyfill: false },
    rolldownOptions: {
      // Names the start's file, by which `scripts/pageCode.ts` tells it from the others.
      input: { start: 'index.html' },
      // Of what Capacitor registers, the start carries only what the app uses.
      treeshake: { manualPureFunctions: ['registerPlugin'] },
      output: { codeSplitting: { groups: chunks, includeDependenciesRecursively: false } },
    },
  },
  // The imports of Vant's parts are added on the way, so the development server would find them late, and reload.
  optimizeDeps: { include: ['vant/es', ...vantStyles] },
  plugins: [
    vue({ features: { optionsAPI: false } }),
    components({
      dirs: [],
      // Tests run without styles, which Node cannot load.
      resolvers: [VantResolver({ importStyle: !process.env.VITEST })],
      dts: false,
    }),
    serverSettings(env),
    oneServer(),
    sandbox(),
    replyShapes(),
    pagesLater(),
    pagesAhead(),
    connectAhead(env),
    stylesInCode(),
    vantLook(),
  ],
  resolve: {
    alias: {
      '@': resolve('src'),
      '@vendor': resolve(VENDOR_MODULE),
    },
  },
})
