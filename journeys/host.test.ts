/*
 * Tests the frame around the pages: how the browser's history, reloads and typed addresses agree
 * with the pages on show, and how failed readings and plain fields look. Most journeys change
 * location.hash or the history from within the page, as a browser's own buttons and address bar
 * would. The path on show comes from data-path and is mostly polled, since history moves and page
 * changes finish later than the call that starts them.
 */
import { expect, test } from 'vitest'
import { pickUpPhone } from './phone'

test('pages and the browser’s address go together', async () => {
  const { page, tapTwice, screen, openAs, putAway } = await pickUpPhone()
  const shown = () => screen.first().getAttribute('data-path')
  const settled = (path: string) => expect.poll(shown).toBe(path)

  await openAs('13800000001', '/packagesC/addressList/main?type=1')
  await settled('/packagesC/addressList/main')
  await page.evaluate(() => {
    // %zz is no valid escape and makes decodeURIComponent throw, yet the page has to open, and to
    // survive the reload.
    location.hash = '#/packagesH/aboutUs/index?note=50%25%zz'
  })
  await settled('/packagesH/aboutUs/index')
  await page.reload()
  await settled('/packagesH/aboutUs/index')
  await page.goBack()
  await settled('/packagesC/addressList/main')
  await page.goForward()
  await settled('/packagesH/aboutUs/index')
  await page.reload()
  await settled('/packagesH/aboutUs/index')
  // Two quick taps may go back one page only; a second step would leave the address list too.
  await tapTwice(page.getByRole('button', { name: '返回' }).last())
  await settled('/packagesC/addressList/main')
  await expect.poll(() => page.url()).toContain('#/packagesC/addressList/main?type=1')

  await page.evaluate(() => {
    location.hash = '#/nowhere'
  })
  await screen.getByText('没有找到这个页面').waitFor()
  // An unknown address opens nothing: the page stays, and the browser's address returns to it.
  await settled('/packagesC/addressList/main')
  await expect.poll(() => page.url()).toContain('#/packagesC/addressList/main')
  await putAway()
})

test('a jump back past a reload closes an open dialog first, and the next step back leads on', async () => {
  const { page, screen, openAs, tap, putAway } = await pickUpPhone()
  const shown = () => screen.first().getAttribute('data-path')
  await openAs('13800000001', '/packagesH/aboutUs/index')
  for (const path of ['/packagesC/exchangeOrder/main', '/packagesC/addressList/main']) {
    // The path is passed as an argument because this function runs in the browser, where the
    // test's variables don't exist.
    await page.evaluate(to => {
      location.hash = to
    }, path)
    // Waiting for each page before the next address keeps the order of the history certain, on
    // which the jumps below depend.
    await expect.poll(shown).toBe(path)
  }
  const dialog = screen.getByRole('dialog')
  await tap('删除')
  await dialog.waitFor()
  await page.reload()
  // On a slow phone both halves of a double tap come before the history has moved.
  await page.getByRole('button', { name: '返回' }).evaluate((arrow: HTMLElement) => {
    arrow.click()
    arrow.click()
  })
  // Two clicks, one page: had both counted, aboutUs would show instead.
  await expect.poll(shown).toBe('/packagesC/exchangeOrder/main')
  await page.goForward()
  await expect.poll(shown).toBe('/packagesC/addressList/main')
  await page.reload()
  await tap('删除')
  await dialog.waitFor()
  // The jump only closes the dialog and leaves its page in place. The step back after it then goes
  // to aboutUs, past exchangeOrder.
  await page.evaluate(() => history.go(-3))
  await dialog.waitFor({ state: 'detached' })
  expect(await shown()).toBe('/packagesC/addressList/main')
  await expect.poll(() => page.url()).toContain('#/packagesC/addressList/main')
  await page.goBack()
  await expect.poll(shown).toBe('/packagesH/aboutUs/index')
  await putAway()
})

test('a reload as a popup opens, which leaves its mark on the first entry, does not lead out of the app', async () => {
  const { page, openAs, tap, sees, putAway } = await pickUpPhone()
  await openAs('13800000001', '/pages/index/data')
  await sees('自选')
  // Puts the popup's mark on the current entry by hand, as if the reload had come just while the
  // popup opened. Without an address argument the address stays.
  await page.evaluate(() => history.replaceState({ at: 1, page: 0 }, ''))
  await page.reload()
  await tap('自选')
  await sees('请选择时间范围')
  await putAway()
})

test('an address that comes in while a page closes opens too', async () => {
  const { page, openAs, putAway } = await pickUpPhone()
  await openAs('13800000001', '/packagesH/aboutUs/index')
  // The moment at which closing and arriving collide is not fixed, so several short waits are
  // tried. Each round ends with one step back, to start again from a single page.
  for (const wait of [4, 6, 8, 10]) {
    await page.evaluate(
      async ([address, wait]) => {
        location.hash = address
        // Half a second lets the page finish opening, so that the arrow closes a page at rest.
        await new Promise(go => setTimeout(go, 500))
        document.querySelector<HTMLElement>('.page.on-top [aria-label="返回"]')?.click()
        await new Promise(go => setTimeout(go, wait))
        location.hash = `${address}?type=2`
      },
      ['#/packagesC/addressList/main', wait] as const,
    )
    await expect.poll(() => page.locator('.page').count()).toBe(2)
    await expect.poll(() => page.url()).toContain('type=2')
    await page.goBack()
  }
  await putAway()
})

test('a page that the browser itself swipes away does not slide out a second time', async () => {
  const { page, openAs, putAway } = await pickUpPhone()
  // The script runs before the app's own on each load, so the app sees every step back as one that
  // the browser has already animated.
  await page.addInitScript(() => {
    Object.defineProperty(PopStateEvent.prototype, 'hasUAVisualTransition', { value: true })
  })
  await openAs('13800000001', '/packagesH/aboutUs/index')
  await page.evaluate(() => {
    location.hash = '#/packagesC/addressList/main'
  })
  await expect.poll(() => page.locator('.page').count()).toBe(2)
  const left = await page.evaluate(async () => {
    history.back()
    // Listening after history.back() is early enough, since popstate comes only later.
    await new Promise(done => addEventListener('popstate', done, { once: true }))
    await new Promise(requestAnimationFrame)
    return document.querySelectorAll('.page').length
  })
  // A page still sliding out would remain in the document one frame after the step and make two.
  expect(left).toBe(1)
  await putAway()
})

test.each(['/packagesA/businessStatistics/main?shopId=201', '/pages/index/placeOrder'])(
  '%s, whose readings are all refused, says so once and has one retry for all',
  async path => {
    const { page, screen, openAs, putAway } = await pickUpPhone()
    const reply = { state: 402, msg: '系统繁忙' }
    // The refusal sits in the body of a reply that itself succeeds, and is in place before the
    // page makes its first call.
    await page.route('**/wine/api/**', route => route.fulfill({ json: reply }))
    await openAs('13800000001', path)
    const failures = screen.getByText('没有加载成功')
    await expect.poll(() => failures.count()).toBeGreaterThan(2)
    // Several parts of the page have failed, but only one may show the message. The retry below
    // must likewise be the only button of its name, or the click throws; it has to clear all the
    // failures.
    expect(await failures.filter({ visible: true }).count()).toBe(1)
    await page.unroute('**/wine/api/**')
    await screen.getByRole('button', { name: '重试' }).click()
    await expect.poll(() => failures.count()).toBe(0)
    await putAway()
  },
)

test('a plain field keeps the size at which an iPhone does not zoom, also beside Vant’s styles', async () => {
  const { screen, openAs, putAway } = await pickUpPhone()
  await openAs('13800000001', '/subShopPages/pages/purchaseOrder/orderList')
  // Safari on an iPhone zooms in on a focused field whose text is smaller than 16px.
  const size = await screen.getByRole('searchbox').evaluate(field => getComputedStyle(field).fontSize)
  expect(size).toBe('16px')
  await putAway()
})
