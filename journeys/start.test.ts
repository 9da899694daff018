/*
 * Checks how the app starts and how it copes when parts of its code are lost, late or unfit for an
 * old web view. Routes on the network abort chosen script files, and the page's load events tell
 * whether the app started anew: one is awaited where a restart is due, and they are gathered in a
 * list where none may happen. Waits for an event are set up before the step that causes it, or it
 * could be missed.
 */
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

test('the other tabs are fetched while the home tab is idle, and open without the network for their code', async () => {
  const { page, openAs, tap, sees, putAway } = await pickUpPhone()
  const fetchedLater = page.waitForRequest(request => /ManagementTab.*\.js/.test(request.url()))
  await openAs('13800000001')
  await fetchedLater
  const asked: string[] = []
  // From here on a request for this tab's code is noted and aborted, so an empty list at the end
  // means that the tab opened with code already at hand.
  await page.route(/OrderingTab/, route => {
    asked.push(route.request().url())
    return route.abort()
  })
  await tap('下单')
  await sees('葡萄酒')
  expect(asked).toEqual([])
  await putAway()
})

// Each row holds a page, its user, the files to withhold, the taps that follow the retry, and
// words that show the page has opened.
test.each([
  ['/packagesC/addressList/main', '13800000001', /AddressList.*\.js/, [], '新增收货地址'],
  ['/packagesC/conversionDetail/main?id=501', '13800000021', /PurchaseSheet.*\.js/, ['立即购买'], '剩余库存'],
])('%s opens at the retry although its code, or a part, was lost', async (path, phone, file, taps, text) => {
  const { page, openAs, tap, sees } = await pickUpPhone()
  await page.route(file, route => route.abort())
  await openAs(phone, path)
  await sees('没有加载成功')
  // Lets the files through again, so that the retry can succeed.
  await page.unrouteAll()
  await tap('重试', ...taps)
  await sees(text)
})

test('where lost code stays lost, a retry starts the app anew, and forms keep their entries', async () => {
  const { page, openAs, screen, tap, sees } = await pickUpPhone()
  await openAs('13800000001', '/subShopPages/pages/barCodeReport/index')
  const name = screen.getByPlaceholder('请输入产品名称')
  await name.fill('霁川古法酱香')
  // This route stays in force, so the retry fails as well and only a new start is left.
  await page.route(/DateSheet.*\.js/, route => route.abort())
  await tap('请选择时间')
  await sees('没有加载成功')
  const restarted = page.waitForEvent('load')
  await tap('重试')
  await restarted
  // The locator now finds the field in the newly loaded document, so the entry must have outlived
  // the restart.
  expect(await name.inputValue()).toBe('霁川古法酱香')
})

test('a retry that is slow to fail starts nothing anew when its user is elsewhere by then', async () => {
  const { page, openAs, tap, sees } = await pickUpPhone()
  await openAs('13800000001', '/packagesH/aboutUs/index')
  // The delay of 300 ms leaves time to tap the way back before the retry has failed.
  await page.route(/AddressList.*\.js/, route => setTimeout(() => route.abort(), 300))
  // Changing only the hash moves to the page inside the running app, without loading the document
  // again.
  await page.evaluate(() => {
    location.hash = '/packagesC/addressList/main'
  })
  await sees('没有加载成功')
  const restarts: string[] = []
  page.on('load', () => restarts.push(page.url()))
  await tap('重试', '返回')
  // There is no event to wait for when nothing should happen, so the test lets a span pass that is
  // far longer than the 300 ms.
  await page.waitForTimeout(3000)
  expect(restarts).toEqual([])
})

test('lost code starts nothing anew that nobody has asked for again: fetched ahead, or needed in two places', async () => {
  const { page, screen, openAs, open, tap } = await pickUpPhone()
  await control('resizeHome', { widgets: 40 })
  const names = /(OrderingTab|WgVoucher).*\.js/
  // After an update the files that can be fetched ahead are new ones; those that the open app imports are gone.
  await page.route(names, route =>
    route.request().resourceType() === 'script' ? route.abort() : route.continue(),
  )
  // Each call waits for one further failed request, so a new promise is made ahead of each step
  // that should cause one.
  const lost = () => page.waitForEvent('requestfailed', request => names.test(request.url()))
  const first = lost()
  await openAs('13800000001')
  await first
  const restarts: string[] = []
  page.on('load', () => restarts.push(page.url()))
  const second = lost()
  await tap('数据')
  await second

  await open('/pages/index/main')
  await tap('关闭')
  const failures = screen.getByText('没有加载成功')
  // Scrolls on until both places show their failure. A restart ends the loop too, or it could go
  // on without end and hide the real result, which the last line checks.
  while ((await failures.count()) < 2 && !restarts.length)
    await screen.locator('.page-body').evaluate(element => element.scrollBy(0, 700))
  await page.unrouteAll()
  await tap('重试')
  // A single retry has to clear the failure in both places.
  await expect.poll(() => failures.count()).toBe(0)
  expect(restarts).toEqual([])
})

test('the app runs in a web view that lacks newer parts of JavaScript', async () => {
  const { page, openAs, open, sees, putAway } = await pickUpPhone()
  // Init scripts run before the page's own, so the app finds these functions gone from its very
  // start.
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
    // Answers every question about style support with no, which is how a very old web view looks
    // to the app.
    CSS.supports = () => false
  })
  await open()
  await page.getByText('请更新系统 WebView').waitFor()
})
