import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'
import { control } from '../../../sandbox'

test('a withdrawal goes out once, however often it is tapped', async () => {
  const app = await openApp('/subShopPages/pages/balance/index')
  await app.tap('提现')
  await app.tap('提交申请')
  expect(app.text()).toContain('请输入银行卡持有人!')
  await app.fill('请输入银行卡持有人', '林晓棠')
  await app.fill('请输入银行名称', '江岸银行')
  await app.fill('请输入银行卡号', '6222000011112222')
  await app.tap('提交申请')
  expect(app.text()).toContain('请输入提现金额!')

  await app.fill('请输入提现金额', '99999999')
  await app.tap('提交申请')
  expect(app.path()).toBe('/subShopPages/pages/balance/submitApplicat')

  await app.fill('请输入提现金额', '100.5')
  await Promise.all([app.tap('提交申请'), app.tap('提交申请')])
  await app.tap('提交申请')
  expect(app.sent('/user/addWithdrawal.json')).toHaveLength(2)
  await app.pass(1000)
  expect(app.path()).toBe('/subShopPages/pages/balance/index')

  await app.tap('提现/消费记录 >')
  await app.tap('提现记录')
  expect(app.text()).toContain('银行卡号：6222000011112222')
  expect(app.text()).toContain('¥100.50元')
})

test('each pot has its own records, and an empty one says so', async () => {
  const app = await openApp('/subShopPages/pages/replenRecord/index')
  await app.tap('消费记录')
  expect(app.sent('/userBalance/getGoodsReplenishmentRecordPage.json')).toMatchObject([
    { typeFlag: '1' },
    { typeFlag: '2' },
  ])
  const other = await openApp('/subShopPages/pages/balanceEquity/usageRecord', { phone: '13800000007' })
  expect(other.text()).toContain('空空如也哦~')
})

test('records that did not come are asked for again', async () => {
  const path = '/userBalance/getBalanceRecordList.json'
  const app = await openApp('/subShopPages/pages/balance/usageRecord', {
    before: () => control('nextCall', { path, state: 402, msg: '系统维护中' }),
  })
  expect(app.has('空空如也哦~')).toBe(false)
  await app.tap('加载失败，点此重试')
  expect(app.text()).toContain('元')
  expect(app.has('加载失败，点此重试')).toBe(false)
})
