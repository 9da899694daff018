import { expect, test } from 'vitest'
import { pickUpPhone } from './phone'

test('the other tabs are fetched while the home tab is idle, and open without the network for their code', async () => {
  const { page, openAs, tap, sees, putAway } = await pickUpPhone()
  const fetchedLater = page.waitForRequest(request => /ManagementTab.*\.js/.test(request.url()))
  await openAs('13800000001')
  await fetchedLater
  const asked: string[] = []
  await page.route(/OrderingTab/, route => {
    asked.push(route.request().url())
    return route.abort()
  })
  await tap('下单')
  await sees('葡萄酒')
  expect(asked).toEqual([])
  await putAway()
})

test('a page whose code was lost opens at the retry', async () => {
  const { page, openAs, tap, sees } = await pickUpPhone()
  await page.route(/AddressList.*\.js/, route => route.abort())
  await openAs('13800000001', '/packagesC/addressList/main')
  await sees('没有加载成功')
  await page.unrouteAll()
  await tap('重试')
  await sees('新增收货地址')
})

test('a page of which a part was lost says so, and is whole at the retry', async () => {
  const { page, openAs, tap, sees } = await pickUpPhone()
  await page.route(/PurchaseSheet.*\.js/, route => route.abort())
  await openAs('13800000021', '/packagesC/conversionDetail/main?id=501')
  await sees('没有加载成功')
  await page.unrouteAll()
  await tap('重试', '立即购买')
  await sees('剩余库存')
})

test('where lost code stays lost, a retry starts the app anew, and forms keep their entries', async () => {
  const { page, openAs, screen, tap, sees } = await pickUpPhone()
  await openAs('13800000001', '/subShopPages/pages/barCodeReport/index')
  const name = screen.getByPlaceholder('请输入产品名称')
  await name.fill('霁川古法酱香')
  await page.route(/DateSheet.*\.js/, route => route.abort())
  await tap('请选择时间')
  await sees('没有加载成功')
  const restarted = page.waitForEvent('load')
  await tap('重试')
  await restarted
  expect(await name.inputValue()).toBe('霁川古法酱香')
})

test('the app runs in a web view that lacks newer parts of JavaScript', async () => {
  const { page, openAs, open, sees, putAway } = await pickUpPhone()
  await page.addInitScript(() => {
    for (const name of ['at', 'findLast', 'toReversed', 'toSorted', 'toSpliced'])
      Reflect.deleteProperty(Array.prototype, name)
    Reflect.deleteProperty(String.prototype, 'at')
    Reflect.deleteProperty(Object, 'hasOwn')
  })
  await openAs('13800000001')
  await sees('总部政策')
  await open('/pages/index/main')
  await sees('限时秒杀')
  await putAway()
})

test('a web view too old for the app asks for its update', async () => {
  const { page, open } = await pickUpPhone()
  await page.addInitScript(() => {
    CSS.supports = () => false
  })
  await open()
  await page.getByText('请更新系统 WebView').waitFor()
})
