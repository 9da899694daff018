import { expect, test } from 'vitest'
import { store, stored } from '@/platform/storage'
import { getters } from '@/session'
import { type App, control, openApp } from '@/testing/openApp'

const entry = '/subShopPages/pages/login/login'
const figures = '/subShopPages/pages/marketData/marketData'
const doors = ['餐饮端', '供应商端', '商场端', '登录']

async function signIn(app: App, password: string) {
  await app.fill('请输入账号', '13800000014 ')
  await app.fill('请输入密码', password)
  await app.enter('请输入密码')
}

test.each([
  ['13800000001', ['供应商端', '商场端']],
  ['13800000013', ['餐饮端']],
  ['13800000021', ['登录']],
])('the entry offers %s %o', async (phone, offered) => {
  const app = await openApp(entry, { phone })
  expect(doors.filter(app.has)).toEqual(offered)
})

test("the present user stays until an administrator's sign-in and record have both come", async () => {
  const app = await openApp(entry, { phone: '13800000021' })
  const token = getters.getToken()
  await signIn(app, 'wrong')
  expect(app.text()).toContain('账号或密码错误')
  await app.control('nextCall', { path: '/user/getUserInfo.json', lost: true })
  await signIn(app, 'orvessa')
  expect([getters.getToken(), getters.getUserInfo().id]).toEqual([token, 121])

  await signIn(app, 'orvessa')
  expect(getters.getToken()).not.toBe(token)
  await app.tap('供应商端')
  expect(app.query()).toEqual({ shopId: '402', navs: '1' })
})

test('who signs in as another finds nothing of the one before', async () => {
  const app = await openApp('/pages/me/main', { phone: '13800000021' })
  store('cart', 'of the first user')
  await app.open(entry)
  await signIn(app, 'orvessa')
  expect([app.path(), app.has('供应商端'), stored('cart')]).toEqual([entry, true, ''])
  await app.back()
  expect(app.path()).toBe('/pages/index/workbench')
})

const tile = (app: App, group: string, label: string) =>
  Number(app.text().replace(/\s/g, '').match(`${group}.*?([\\d.]+)${label}`)?.[1])

test("a mall's figures count an order of its own supplier, and none of another mall's", async () => {
  const app = await openApp(figures)
  const read = () => [
    tile(app, '数据统计', '销售总额'),
    tile(app, '兑换订单', '已付款数'),
    tile(app, '餐饮订单', '已付款数'),
  ]
  const [sales = 0, goods = 0, meals] = read()
  for (const goodsId of [502, 521]) await app.control('makeOrder', { lines: [{ goodsId }] })
  await app.open(figures, { id: 1 })
  expect(read()).toEqual([expect.closeTo(sales + 268), goods + 1, meals])
})

test('figures are asked for only after the mall, and refused ones leave its name', async () => {
  const app = await openApp(figures, {
    async before() {
      for (const path of ['/market/getMarket.json', '/market/queryOrderNumAndMoney.json'])
        await control('nextCall', { path, state: 402, msg: '系统繁忙' })
    },
  })
  expect(app.sent('/market/queryOrderNumAndMoney.json')).toEqual([])
  await app.tap('重试')
  expect(['棠溪新天地', '没有加载成功', '订单总数'].filter(app.has)).toEqual(['棠溪新天地', '没有加载成功'])
})

test("the mall's bar stays within its edition, and leads back to the figures as they were read", async () => {
  const app = await openApp('/packagesG/marketData/main?id=1')
  await app.tap('供应商订单')
  expect([app.path(), app.query()?.marketId]).toEqual(['/packagesG/marketDataSupplyWorkbench/main', '1'])
  await app.tap('工作台')
  expect(app.path()).toBe('/packagesG/marketData/main')
  expect(app.sent('/market/queryOrderNumAndMoney.json')).toHaveLength(1)
})
