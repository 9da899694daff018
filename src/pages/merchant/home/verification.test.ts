/*
 * Tests how orders, services and vouchers are checked at the counters of restaurant 201 and
 * supplier 401, mostly through the whole app, with codes typed or scanned. Many cases turn on
 * calls that fail: 'lost' means that the server never acted, 'unanswered' that it acted but its
 * reply did not come. Counting the calls sent shows that nothing is submitted twice unasked. The
 * last two tables test the voucher rules directly, without a page.
 */
import { expect, test } from 'vitest'
import { type App, control, openApp } from '@/testing/openApp'
import { objectionTo, voucherCodeIn } from './voucherRules'

const restaurant = '/packagesA/businessStatistics/main?shopId=201'
const supplier = '/packagesA/supplyStatistics/main?shopId=401'
const orderField = '手动输入核销码'
const voucherField = '手动输入优惠券号'
const completing = '/order/updateOrderStatus.json'
const otherShop = '扫码核销不成功,不是该店铺订单'

const makeOrder = (params: object) =>
  control<{ id: number; orderNum: string; lineIds: number[] }>('makeOrder', { ...params })

async function submit(app: App, field: string, code: string) {
  await app.fill(field, code)
  await app.enter(field)
}

/**
 * Wraps the order in `data`, the shape in which a code holds its record.
 */
async function scanOrder(app: App, data: object) {
  await app.tap('订单扫码')
  await app.scan(JSON.stringify({ data }))
}

// The `foodType` of a meal decides which page opens. The second code has its shop as text, which
// must count as the same shop as the number.
test.each([
  [
    restaurant,
    { orderType: 1, shopId: 201, foodType: 7, id: 3001 },
    '/packagesH/orderDetailByTS/main',
    { orderType: '6', orderStatus: '1', from: 'saocode' },
  ],
  [
    restaurant,
    { orderType: 1, shopId: '201', foodType: 2, id: 3004 },
    '/packagesB/storeHandling/main',
    { hexiaoFlag: 'true' },
  ],
  [supplier, { orderType: 2, shopId: 401, type: 'hx', id: 2003 }, '/packagesC/supplyStoreHandling/main', {}],
])('on %s the code %o opens its order', async (home, code, path, query) => {
  const app = await openApp(home)
  await scanOrder(app, code)
  expect([app.path(), app.query()]).toEqual([path, { id: String(code.id), ...query }])
})

// The second code belongs to shop 402 and is still answered by its kind, since a restaurant checks
// that first. A supplier checks the shop first, so the last code has to name 401 to reach the
// answer about meals.
test.each([
  [restaurant, { orderType: 1, shopId: 301 }, otherShop],
  [restaurant, { orderType: 2, shopId: 402 }, '该订单为兑换订单,请到供应端操作'],
  [supplier, { orderType: 1, shopId: 201 }, otherShop],
  [supplier, { orderType: 1, shopId: 401 }, '该订单为餐饮订单,请到商户端操作'],
])('on %s the code %o is turned down', async (home, code, text) => {
  const app = await openApp(home)
  await scanOrder(app, { id: 1, ...code })
  expect(app.has(text)).toBe(true)
})

// The same order line is scanned twice. The second answer comes from the server's side, which no
// longer accepts the code.
test('a service is confirmed once', async () => {
  const app = await openApp(supplier, { before: () => makeOrder({ lines: [{ goodsId: 506 }] }) })
  for (const answer of ['确认成功', '服务码已使用或已失效']) {
    await scanOrder(app, { orderType: 2, shopId: 401, type: 'fw', id: app.made.lineIds[0] })
    await app.tap('确定')
    expect(app.has(answer)).toBe(true)
    await app.back()
  }
})

test('a service without an answer is confirmed again only at the word of the user', async () => {
  const confirming = '/order/hxOrderExt.json'
  const app = await openApp(supplier, { before: () => makeOrder({ lines: [{ goodsId: 506 }] }) })
  await app.control('nextCall', { path: confirming, lost: true })
  // The first round sends the call and gets no answer. The second must stop at an offer to submit
  // again, so the count of calls stays at 1 in both.
  for (const answer of ['结果还不确定', '再次提交']) {
    await scanOrder(app, { orderType: 2, shopId: 401, type: 'fw', id: app.made.lineIds[0] })
    await app.tap('确定')
    expect([app.text().includes(answer), app.sent(confirming).length]).toEqual([true, 1])
  }
  await app.tap('再次提交')
  expect(app.has('确认成功')).toBe(true)
})

test('a typed number completes a meal of the own shop, also without an answer, and no other', async () => {
  const app = await openApp(restaurant)
  // The order belongs to shop 301. Its refusal has to be closed before the next number is entered.
  await submit(app, orderField, (await makeOrder({ kind: 'meal', foodType: 2, shopId: 301 })).orderNum)
  expect(app.has('核销不成功,不是该店铺订单')).toBe(true)
  await app.tap('确定')

  // The server completes the order but its reply is missing, so the page has to look the order up
  // to learn how it stands.
  await app.control('nextCall', { path: completing, unanswered: true })
  await submit(app, orderField, (await makeOrder({ kind: 'meal', foodType: 2 })).orderNum)
  await app.pass(6000)
  expect(app.text()).toContain('该订单现已核销，但无法确定')
  await app.tap('我知道了')
  // The order is found completed, but that does not prove that this call did it, so no success is
  // claimed. The single call also shows that the foreign order before it sent none.
  expect([app.has('核销成功'), app.value(orderField), app.sent(completing).length]).toEqual([false, '', 1])
})

// The order is completed from the start and the call never arrives. Looking it up finds the wanted
// status all the same, which must not be reported as a success.
test('a meal that was completed earlier is not taken for the success of a lost call', async () => {
  const app = await openApp(restaurant)
  await app.control('nextCall', { path: completing, lost: true })
  await submit(app, orderField, (await makeOrder({ kind: 'meal', foodType: 2, status: 4 })).orderNum)
  await app.pass(10_000)
  expect(app.has('核销成功')).toBe(false)
})

test('a number that is unknown is wiped, one that got no answer is kept', async () => {
  const app = await openApp(restaurant)
  await app.control('nextCall', { path: '/order/getOrderByOrderNum.json', lost: true })
  await submit(app, orderField, 'CY1')
  // Without an answer nothing is known about the number, so it stays for another try. The second
  // entry is answered, and then the field is emptied.
  expect([app.has('请输入正确的订单号'), app.value(orderField)]).toEqual([false, 'CY1'])
  await app.enter(orderField)
  expect([app.has('请输入正确的订单号'), app.value(orderField)]).toEqual([true, ''])
})

test.each([
  [restaurant, orderField, '/order/getOrderByOrderNum.json', '请输入正确的订单号'],
  [supplier, orderField, '/order/getOrderByOrderNum.json', '请输入正确的订单号'],
  [supplier, voucherField, '/voucher/getUserVoucher.json', '该优惠券不存在!'],
])(
  'on %s an unknown code in “%s” is told, also where the server refuses nothing',
  async (home, field, path, text) => {
    const app = await openApp(home)
    // State 200 makes the reply look like a success with nothing found in it, so the message must
    // come from the app's own check of what it received.
    await app.control('nextCall', { path, state: 200 })
    await submit(app, field, 'CY1')
    expect(app.has(text)).toBe(true)
  },
)

test("a supplier's typed number only opens the order", async () => {
  const app = await openApp(supplier, { before: () => makeOrder({ selfTaking: 2 }) })
  await submit(app, orderField, app.made.orderNum)
  // The empty list shows that opening the order did not complete it.
  expect([app.query(), app.sent(completing)]).toEqual([{ id: String(app.made.id) }, []])
})

// The first write-off takes effect without a reply, so the second attempt with the same code must
// meet a voucher that is already used.
test("a restaurant writes the mall's own voucher off on the spot, and only once", async () => {
  const app = await openApp(restaurant)
  await app.control('nextCall', { path: '/voucher/hxVoucher.json', unanswered: true })
  await submit(app, voucherField, '880000012131')
  await app.tap('确定')
  await app.pass(6000)
  expect(app.text()).toContain('该优惠券现已使用，但无法确定')
  await app.tap('我知道了')

  // The code is entered again without being typed, so it must still be in the field after the
  // uncertain result.
  await app.enter(voucherField)
  await app.tap('确定')
  expect([app.has('优惠券已使用'), app.has('核销成功!')]).toEqual([true, false])
})

// A restaurant writes this very voucher off on the spot, while a supplier gets a page for it.
// Scanned or typed with spaces around it, the code must give the same address.
test('a supplier is led to the page of the same voucher', async () => {
  const app = await openApp(supplier)
  await app.tap('优惠券扫码')
  await app.scan('880000012131')
  const query = { type: '2', shopId: '401', vCode: '880000012131' }
  expect(app.query()).toEqual(query)
  await app.back()
  await submit(app, voucherField, ' 880000012131 ')
  expect(app.query()).toEqual(query)
})

// The first voucher is both used and barred from restaurants, which fixes the order of the checks:
// its use is told first. `vRang3` bars type 1 alone, as number or as text, and `vRang1` bars type
// 2. Shops are compared as whole ids, so '4' is not found in '3,12,40'. A voucher for named shops
// that lists none fits no shop.
test.each([
  [{ status: 2, vRang3: 2 }, '12', 1, '该优惠券已核销过了,请勿重复核销!'],
  [{ status: 3 }, '12', 1, '该优惠券已过期!'],
  [{ vRang3: '2' }, '12', 1, '该优惠券不能在餐饮店铺使用!'],
  [{ vRang3: 2 }, '12', 2, undefined],
  [{ vRang1: 2 }, '12', 2, '该优惠券不能在兑换店铺使用!'],
  [{ vRang: 'shop', vRangExt: '3,12,40' }, '12', 1, undefined],
  [{ vRang: 'shop', vRangExt: '3,12,40' }, '4', 1, '您的店铺不在该优惠券指定的店铺!'],
  [{ vRang: 'shop' }, '4', 1, '您的店铺不在该优惠券指定的店铺!'],
] as const)('the voucher %o at shop %s of type %i: %s', (voucher, shopId, type, objection) => {
  expect(objectionTo({ status: 1, ...voucher }, { shopId, type })).toBe(objection)
})

// Codes have to stay text: as a number, the one of 23 digits would lose its last digits and
// '00123' its zeros. Quotes around a code are removed, while 'null' and '0' count as no code.
test.each([
  ['12345678901234567890123', '12345678901234567890123'],
  ['"A-17"', 'A-17'],
  ['00123', '00123'],
  ['null', ''],
  ['0', ''],
])('the scanned text %s is the voucher code “%s”', (text, code) => {
  expect(voucherCodeIn(text)).toBe(code)
})
