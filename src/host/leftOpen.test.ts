import { expect, test, vi } from 'vitest'
import { openApp } from '@/testing/openApp'

vi.mock('@capacitor/core', async load => {
  const core = await load<typeof import('@capacitor/core')>()
  return { ...core, Capacitor: { ...core.Capacitor, isNativePlatform: () => true } }
})

test('where the phone ends the app behind its camera, the page and what was written are there again', async () => {
  const report = '/subShopPages/pages/barCodeReport/index'
  const app = await openApp(report)
  await app.fill('请输入产品名称', '霁川古法酱香')
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(() => {})
  await app.tapAll('0/6', '拍摄')
  // The app starts at home.
  await app.open('/pages/index/manage')
  await app.reload()
  expect([app.path(), app.value('请输入产品名称')]).toEqual([report, '霁川古法酱香'])
  await app.reload()
  expect(app.value('请输入产品名称')).toBe('')
})
