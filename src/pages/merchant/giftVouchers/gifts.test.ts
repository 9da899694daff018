/*
 * Plays a merchant who gives vouchers to customers, from typed phone numbers to the request that
 * goes out and the words on screen. Each test opens an app of its own, plants faults on the next
 * call to a path and lets time pass by hand. The recurring concern is a gift without an answer: it
 * must be looked up in the records and not sent twice.
 */
import { expect, test } from 'vitest'
import { type App, control, openApp } from '@/testing/openApp'
import { findAll } from '@/testing/screen'

const restaurant = '/packagesA/forGive/main?shopId=201&navs=4'
const gifts = '/voucher/sendUserVoucher.json'
const customer = '13800000022'

/**
 * The first 确定 submits the sheet, the second answers the question that `useGiving` asks before it
 * sends.
 */
async function give(app: App, phones: string) {
  await app.fill('用户电话号码', phones)
  await app.tap('确定')
  await app.tap('确定')
}

test.each([
  [restaurant, '棠溪小馆满80减12[餐饮]指定店铺可用', '满80减12'],
  ['/subShopPages/pages/forGive/forGive?shopId=401', '商场停车券[停车]全部可用', '满5减5'],
  ['/packagesA/supplyForGive/main?shopId=401', '山岚茶事九折券[商城]', '满100减10未使用[餐饮|商城]'],
  ['/subShopPages/pages/supplyForGive/supplyForGive?shopId=401', '9折满200可用', '满100减10'],
])('%s shows the vouchers and the records of its own side', async (address, voucher, record) => {
  const app = await openApp(address)
  expect(app.text()).toContain(voucher)
  await app.tap('赠送记录')
  expect(app.text()).toContain(record)
})

test('the count stays between one and what is left, and a refusal keeps the entries', async () => {
  const app = await openApp(restaurant)
  await app.tap('赠送', 1)
  await app.tap('减少一件')
  expect(app.has('不能再减了')).toBe(true)
  // From 1 with 3 left, two taps reach 3 and the third is refused.
  for (let taps = 0; taps < 3; taps++) await app.tap('增加一件')
  expect([app.has('剩余3份'), app.has('不能再加了')]).toEqual([true, true])
  await app.tap('确定')
  expect(app.has('请输入用户手机号码')).toBe(true)

  // Pasted numbers bring full-width commas, direction marks, +86 and odd spaces or hyphens; two
  // bare numbers must remain. Three for each of two customers would take 6 of 3, so this is
  // refused, while one customer can have all three.
  await give(app, '138 0000 0022，\u202d+86\xa01380000\u20110021\u202c\n')
  expect(app.sent(gifts)).toMatchObject([{ phone: `${customer},13800000021` }])
  expect(app.has('可赠送的优惠券不足')).toBe(true)
  await give(app, customer)
  expect(app.has('赠送成功')).toBe(true)
  await app.tap('赠送', 1)
  expect([app.has('剩余0份'), app.value('用户电话号码')]).toEqual([true, ''])
})

test('the sheet never shows what is left of another voucher', async () => {
  const app = await openApp(restaurant)
  // The first voucher's answer comes after its sheet was closed, when the second voucher's sheet
  // is open with a failed reading. It must not fill that sheet.
  await app.control('nextCall', { path: '/voucher/getVoucherGive.json', late: 1000 })
  await app.tap('赠送', 0)
  await app.tap('取消')
  await app.control('nextCall', { path: '/voucher/getVoucherGive.json', lost: true })
  await app.tap('赠送', 1)
  await app.pass(1000)
  await app.tap('点击重试')
  expect(app.has('剩余3份')).toBe(true)
})

test.each([
  ['unanswered', false],
  ['lost', true],
])('a gift that is %s is looked up', async (fault, staysOpen) => {
  const app = await openApp(restaurant, {
    before: () => control('allotVouchers', { shopId: 201, vId: 21, left: 1 }),
  })
  await app.tap('赠送', 0)
  await app.control('nextCall', { path: gifts, [fault]: true })
  await give(app, customer)
  await app.pass(6000)
  // An unanswered gift is found in the records, so the sheet closes; a lost one is not, so it
  // stays. Neither is sent again by itself.
  expect([app.has('取消'), app.sent(gifts).length]).toEqual([staysOpen, 1])
})

test("a colleague's gift is not taken for the one that was lost", async () => {
  const app = await openApp(restaurant)
  await app.tap('赠送', 0)
  await app.control('nextCall', { path: gifts, lost: true, slow: 100 })
  await give(app, customer)
  // What is left drops as if the gift had gone through. Only the customer's own records count, so
  // the doubt remains.
  await app.control('allotVouchers', { shopId: 201, vId: 21, left: 19 })
  await app.pass(7000)
  await app.tap('稍后')
  expect([app.has('取消'), app.has('剩余19份')]).toEqual([true, true])
})

test('a gift in doubt is looked up before it is sent again, also from a new sheet', async () => {
  const app = await openApp(restaurant)
  await app.tap('赠送', 0)
  await app.control('nextCall', { path: gifts, unanswered: true, slow: 100 })
  await give(app, customer)
  // With the look-ups failing too, the doubt outlives the sheet. The same voucher and phone make
  // the same key, so the next attempt finds the first gift.
  await app.control('nextCall', { path: '/voucher/getMyGiveVoucherRecord.json', lost: true, times: 3 })
  await app.pass(10_000)
  await app.tap('稍后')
  await app.tap('取消')
  await app.tap('赠送', 0)
  await give(app, customer)
  expect([app.has('赠送成功'), app.sent(gifts).length]).toEqual([true, 1])
})

test('a refused list is told in the words of the console, and can be asked for again', async () => {
  const before = () =>
    control('nextCall', { path: '/voucher/getMyGiveVoucher.json', state: 402, msg: '繁忙' })
  const app = await openApp('/subShopPages/pages/forGive/forGive', { before })
  expect(app.has('没有可赠送优惠券')).toBe(true)
  await app.tap('重试')
  expect(app.has('商场停车券')).toBe(true)
})

test('records come at once, are filtered by use and searched; pulling down ends the search', async () => {
  const app = await openApp(restaurant)
  await app.tap('赠送', 0)
  for (let taps = 0; taps < 10; taps++) await app.tap('增加一件')
  await give(app, customer)
  await app.tap('赠送记录')
  const count = () => findAll('1张').length
  expect(count()).toBe(13)
  const asked = () => app.sent('/voucher/getMyGiveVoucherRecord.json').length
  const before = asked()
  // All 13 records came in one piece, so reaching the bottom must ask for nothing.
  await app.reachBottom()
  expect(asked()).toBe(before)

  await app.tap('已使用', 0)
  expect(app.has('空空如也哦~')).toBe(true)
  await app.fill('输入用户电话号码', '138 0000 0021')
  await app.tap('搜索')
  expect([count(), app.has('[停车]全部可用')]).toEqual([1, true])
  await app.pullDown()
  expect(count()).toBe(13)
})
