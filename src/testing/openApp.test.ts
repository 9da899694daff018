/*
 * Tests the harness that the page tests rely on: codes held before the camera, taps and input that
 * get refused, and the clearing up between two apps. The parts under test are mounted as overlays,
 * so they need no page of their own.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import CodeStrip from '@/components/CodeStrip.vue'
import { toast } from '@/host'
import { $onLaunched } from '@/launch'
import { overlay } from '@/platform/overlay'
import { scanCode } from '@/platform/scanner'
import { openApp } from './openApp'

test('codes reach the scanner, and a strip one after another', async () => {
  const app = await openApp()
  const scanned = scanCode()
  await app.settle()
  await app.scan('one')
  expect(await scanned).toBe('one')
  // The first scan is over, so nobody takes this code; `scan` gives up after 10,000 ms of fake
  // time.
  await expect(app.scan('unseen')).rejects.toThrow('no camera')

  const onScan = vi.fn()
  overlay(() => h(CodeStrip, { pause: 2000, onScan }))
  for (const code of ['two', 'three']) await app.scan(code)
  expect(onScan.mock.calls).toEqual([['two'], ['three']])
})

test('taps and keys reach only what a browser would let them', async () => {
  const app = await openApp()
  const onClick = vi.fn()
  overlay({
    render: () =>
      h('div', [
        h('button', { disabled: true, onClick }, h('span', '灰的')),
        h('p', { inert: true, onClick }, ['盖住的', h('input', { placeholder: '备注' })]),
        h('label', ['姓名', h('input')]),
      ]),
  })
  await app.tapAll('灰的', '盖住的')
  for (const name of ['备注', '姓名']) await app.fill(name, '林')
  expect(onClick).not.toHaveBeenCalled()
  expect([app.value('备注'), app.value('姓名')]).toEqual(['', '林'])
})

test('an app opens launched, and with nothing of the one before', async () => {
  await openApp()
  toast('旧的提示', { duration: 99_000 })
  overlay({ render: () => h('p', '旧的弹窗') })
  const goOn = () => setTimeout(toast, 0, '旧的支付')
  // Closing the first app fires visibilitychange, which queues this toast as a returning payment
  // might. closeApp has to run that timer before it clears the toasts, or the text would turn up
  // in the second app.
  document.addEventListener('visibilitychange', goOn, { once: true })
  const app = await openApp()
  await $onLaunched
  expect(app.text()).not.toContain('旧的')
})
