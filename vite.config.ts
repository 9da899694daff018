import { resolve } from 'node:path'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { loadEnv } from 'vite'
import { defineConfig } from 'vitest/config'
import { sandbox } from './sandbox/plugin.ts'

const { VENDOR_MODULE = 'src/platform/testVendor.ts' } = loadEnv('production', '.', 'VENDOR_')

export default defineConfig({
  base: './',
  build: { manifest: true },
  plugins: [
    vue(),
    components({
      dirs: [],
      // Tests run without styles, which Node cannot load.
      resolvers: [VantResolver({ importStyle: !process.env.VITEST })],
      dts: false,
    }),
    sandbox(),
  ],
  resolve: {
    alias: {
      '@': new URL('./src', import.meta.url).pathname,
      '@vendor': resolve(VENDOR_MODULE),
    },
  },
  test: {
    environment: 'happy-dom',
    testTimeout: 20000,
    include: ['src/**/*.test.ts', 'sandbox/**/*.test.ts'],
  },
})
