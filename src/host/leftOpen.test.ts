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

test('where the phone ends the app behind another one, all is there again but secrets and what has left', async () => {
  const app = await openApp('/subShopPages/pages/balance/submitApplicat')
  const written = { 请输入银行卡持有人: '林晓棠', 请输入银行名称: '江岸银行', 请输入提现金额: '77' }
  const fillIn = async () => {
    for (const [field, text] of Object.entries(written)) await app.fill(field, text)
    await app.fill('请输入银行卡号', '6222')
  }
  const endBehindAnother = async () => {
    await app.leave()
    await app.reload()
    return ['请输入银行卡持有人', '请输入提现金额', '请输入银行卡号'].map(field => app.value(field))
  }
  await fillIn()
  expect(await endBehindAnother()).toEqual(['林晓棠', '77', ''])
  await app.comeBack()
  await fillIn()
  await app.control('nextCall', { path: '/user/addWithdrawal.json', unanswered: true })
  await app.tap('提交申请')
  expect(await endBehindAnother()).toEqual(['', '', ''])
})

test('what the user has emptied stays empty when the server’s record comes', async () => {
  const app = await openApp('/packagesC/editAddress/main?type=1&id=1')
  await app.fill('姓名', '')
  await app.leave()
  await app.reload()
  expect([app.value('姓名'), app.value('手机号码')]).toEqual(['', '13800000001'])
})
