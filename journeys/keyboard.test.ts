/*
 * Works the app without a finger: first with Tab, arrows, Enter and Escape, then with an input
 * method. The keyboard journeys rely on where the focus is after something opens or closes, and so
 * fail when it gets lost. For the input method, inputMethod speaks to the browser's debugging
 * protocol, since ordinary typing does not compose. Its calls act on whatever has the focus, so a
 * field is focused before they are used.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000021'

test('goods are sent to a new address and paid with a coupon, with the keyboard alone', async () => {
  const { page, screen, openAs, sees, putAway } = await pickUpPhone()
  const { keyboard } = page
  const focused = page.locator(':focus')
  const isClosed = () => screen.getByRole('dialog').waitFor({ state: 'hidden' })

  /** Presses a key until what has the focus is called so. */
  async function reach(name: string, key = 'Tab') {
    // A key is pressed before the first look, so something that already has the focus is not
    // counted at once. The limit ends the search when the focus goes round without meeting the
    // name.
    for (let presses = 0; presses < 60; presses++) {
      await keyboard.press(key)
      // evaluateAll also accepts an empty match, where evaluate would wait: with nothing in focus
      // the names are just commas, and the search goes on.
      const names = await focused.evaluateAll(([thing]) =>
        [thing?.ariaLabel, thing?.getAttribute('placeholder'), thing?.textContent].join(),
      )
      if (names.includes(name)) return
    }
    throw new Error(`no ${key} leads to “${name}”`)
  }
  async function press(...names: string[]) {
    for (const name of names) {
      await reach(name)
      await keyboard.press('Enter')
    }
  }

  await control('setWallet', { phone: customer, balance: 1000 })
  await openAs(customer, '/packagesC/conversionDetail/main?id=501')
  await sees('立即购买')
  await press('立即购买', '250g')
  await keyboard.press('Escape')
  await isClosed()
  // The focus is back on the button that opened the sheet.
  await keyboard.press('Enter')
  await press('确认')

  await sees('店铺优惠')
  // The focus is on the page that has opened.
  await focused.and(page.getByRole('region', { name: '确认订单' })).waitFor()
  await press('叶知秋')
  await sees('设置为默认地址')
  await press('新增收货地址')
  await sees('所在地区')
  for (const [field, text] of Object.entries({ 姓名: '赵新宇', 手机号码: '13912345678' })) {
    await reach(field)
    await keyboard.type(text)
  }
  await press('所在地区')
  for (const name of ['浙江省', '杭州市', '西湖区']) {
    // The regions are a list moved through by arrows, unlike the buttons and fields, which Tab
    // reaches.
    await reach(name, 'ArrowDown')
    await keyboard.press('Enter')
  }
  await isClosed()
  await reach('详细地址')
  await keyboard.type('酒仙大厦 8 层')
  await press('确定')
  await sees('赵新宇')
  await press('赵新宇')

  await sees('店铺优惠', /西湖区\s*酒仙大厦/)
  await press('店铺优惠', '满100减10', '确认')
  await isClosed()
  await press('支付')
  await sees('已付款', '赵新宇', /-￥10/)
  await putAway()
})

test('a sheet that opens while its page still sends has the focus, and the first key of all closes it', async () => {
  const { page, screen, openAs, tap, putAway } = await pickUpPhone()
  const sheet = screen.getByRole('dialog')
  await openAs(customer, '/packagesB/diningroom-take/main?id=301&orderType=2')
  await tap('自取', '选规格')
  // The sheet itself must have the focus, or the Escape below would not reach it.
  await page.locator(':focus').and(sheet).waitFor()
  await page.keyboard.press('Escape')
  await sheet.waitFor({ state: 'hidden' })
  await putAway()
})

test('where the button that led to a dialog is gone, its page has the focus next', async () => {
  const { page, thing, openAs, sees, putAway } = await pickUpPhone()
  await openAs(customer, '/packagesD/signIn/main')
  // Once signed in, the button is gone, so the focus can't return to it when the dialog closes; it
  // must go to the page and not be lost.
  await thing('签到').press('Enter')
  await sees('恭喜！签到成功，并获赠')
  await page.keyboard.press('Escape')
  await page
    .locator(':focus')
    .and(page.getByRole('region', { name: '我的签到' }))
    .waitFor()
  await putAway()
})

test('the arrows go through a calendar, and Enter chooses its days', async () => {
  const { page, openAs, tap, sees, putAway } = await pickUpPhone()
  await openAs('13800000001', '/pages/index/data')
  await tap('自选', '请选择时间范围')
  const day = page.getByRole('gridcell')
  await day.first().waitFor()
  // The first arrow only brings the focus to today. The keys below go up a week and choose, come
  // down again and choose, then reach the button that confirms: seven days ago to today.
  await page.keyboard.press('ArrowUp')
  await page.locator(':focus').and(day).waitFor()
  for (const key of ['ArrowUp', 'Enter', 'ArrowDown', 'Enter', 'Tab', 'Enter']) await page.keyboard.press(key)
  // The Swedish form of a date is year-month-day, here in local time, where toISOString would give
  // the day in UTC.
  const date = (ago: number) => new Date(Date.now() - ago * 86_400_000).toLocaleDateString('sv')
  await sees(`${date(7)} 至 ${date(0)}`)
  await putAway()
})

/** A Chinese input method: what it `composes` is not yet typed, until it `writes` something in its place. */
async function inputMethod(page: Page) {
  // Such a session exists only in Chromium.
  const browser = await page.context().newCDPSession(page)
  // 229 is the key code that browsers report for a key handled by an input method.
  const enter = { key: 'Enter', windowsVirtualKeyCode: 229 }
  return {
    async composes(...texts: string[]) {
      for (const text of texts) {
        // The cursor stands at the end of the composed text, and each text takes the place of the
        // one before.
        const end = text.length
        await browser.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end })
      }
    },
    writes: (text: string) => browser.send('Input.insertText', { text }),
    /** The Enter that ends a composition belongs to the input method. */
    async pressesEnter() {
      await browser.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...enter })
      await browser.send('Input.dispatchKeyEvent', { type: 'keyUp', ...enter })
    },
  }
}

// In each case 15 is typed and the cursor put between its figures. Writing ２。 there gives 12.5,
// and ６ must follow at the cursor for 12.65; a cursor thrown to the end would give 12.56. The card
// number takes no point and becomes 1265, and the phone number gets ２３ instead, for 12365.
test.each([
  ['a price', '/subShopPages/pages/commodityList/editGoods?id=51101', '原价', '２。', '12.65'],
  ['an amount', '/packagesA/withdrawal/main?shopId=401', '请输入提现金额', '２。', '12.65'],
  ['a card number', '/subShopPages/pages/balance/submitApplicat', '请输入银行卡号', '２。', '1265'],
  ['a phone number', '/pages/login/account', '请输入手机号', '２３', '12365'],
])(
  '%s takes the figures of a Chinese input method, where the cursor stands',
  async (_, path, name, wide, plain) => {
    const { page, screen, openAs, putAway } = await pickUpPhone()
    await openAs('13800000001', path)
    const field = screen.getByPlaceholder(name, { exact: true }).first()
    const { composes, writes } = await inputMethod(page)
    // The field may already hold a value, which would spoil the result.
    await field.fill('')
    await writes('15')
    await page.keyboard.press('ArrowLeft')
    await composes('２', wide)
    await writes(wide)
    await writes('６')
    expect(await field.inputValue()).toBe(plain)
    await putAway()
  },
)

test('an input method shows what it composes, and its Enter sends nothing', async () => {
  const { page, openAs, tap, sees, putAway } = await pickUpPhone()
  const { composes, writes, pressesEnter } = await inputMethod(page)
  await openAs(customer, '/packagesF/activeDetail/main?id=805')
  await tap('报名')
  await page.locator(':focus').and(page.getByLabel('口令')).waitFor()
  await composes('c', 'ch')
  // The two letters stand apart, each as a text of its own, though nothing has been committed yet.
  await sees(/^c$/, /^h$/)

  // Collects the code of each exchange call. The listener is in place before any typing, so a call
  // sent too early would be caught as well.
  const codes: (string | null)[] = []
  page.on('request', call => {
    const { pathname, searchParams } = new URL(call.url())
    if (pathname.endsWith('/exchangeUserVoucher.json')) codes.push(searchParams.get('vCode'))
  })
  await openAs(customer, '/pages/me/main')
  await page.getByPlaceholder('请输入兑换码').focus()
  await writes('PA')
  await composes('RK5')
  // This Enter comes while RK5 is still being composed and must not send the form.
  await pressesEnter()
  await writes('RK5')
  await page.keyboard.press('Enter')
  await sees('兑换成功，请至我的优惠券查看')
  // Exactly one call, with the whole code: neither PA alone nor PARK5 twice.
  expect(codes).toEqual(['PARK5'])
  await putAway()
})
