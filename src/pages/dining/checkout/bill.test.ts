/*
 * Drives the page where a guest types the amount of a bill, up to the order that the server ends
 * up with. The tests set the server's state, or the fate of a coming request, through `control`,
 * tap by visible text, and compare the page with the requests sent or with the meals and wallet on
 * the server. A fate set with `nextCall` has to stand before the tap that sends the request.
 */
import { expect, test } from 'vitest'
import type { SignIn } from '@/backend/records/common/accounts'
import { payMeal } from '@/pages/common/meals/mealPayment'
import { store } from '@/platform/storage'
import { storeSignIn } from '@/session'
import { newMeals, payOnSheet, phone, total, wallet } from '@/testing/meals'
import { control, openApp } from '@/testing/openApp'

const bill = '/packagesB/giveMoney/main'
const details = '/packagesB/readyToPay/main'
const pay = '/order/payAndCreateFoodOrder.json'
const field = '请询问服务员后输入'

/**
 * Opens the bill of restaurant 301 with 30 in the balance and no points, the figures from which
 * the wallet checks below are reckoned.
 */
async function typeAmount(amount: string) {
  const app = await openApp<unknown>(`${bill}?id=301`, {
    phone,
    before() {
      store('giveMoneyVoucherFlag', '1')
      return control('setWallet', { phone, balance: 30, points: 0 })
    },
  })
  await app.fill(field, amount)
  return app
}

// Nothing and zero ask for an amount; a negative, a third decimal and an exponent are called
// wrong. `Number` would read 1e3 as 1000, so the form of the text counts, not just its value.
test.each([
  ['', '请输入付款金额'],
  ['0.00', '请输入付款金额'],
  ['-5', '请输入正确的付款金额'],
  ['1.005', '请输入正确的付款金额'],
  ['1e3', '请输入正确的付款金额'],
])('the amount "%s" is not sent', async (amount, complaint) => {
  const app = await typeAmount(amount)
  await app.tap('去支付')
  expect([app.has(complaint), app.sent(pay)]).toEqual([true, []])
})

test('a new amount drops the coupon, and the member’s rate comes off before the next', async () => {
  const app = await typeAmount('200')
  await control('giveVoucher', { phone, vId: 22 })
  await app.tapAll('Orvessa', '听雨楼八八折券', '确认')
  // 200 less the member's 5% (10) and the coupon's 12% (24), both taken from the typed 200; 12% of
  // the remaining 190 would give 167.20.
  expect(total(app)).toBe('166.00')
  await app.fill(field, '100')
  // 95 is the member's price alone, so the coupon is gone. Chosen again, it takes 12 more, which
  // gives the 83 below.
  expect(total(app)).toBe('95.00')
  await app.tapAll('Orvessa', '听雨楼八八折券', '确认')
  await payOnSheet(app)
  expect([app.path(), await newMeals()]).toMatchObject([details, [{ status: 1, realPrice: 83 }]])
})

test('a cancelled sheet leads to the order, which keeps its voucher and balance for later', async () => {
  const app = await typeAmount('200')
  await app.tapAll('Brantor广场优惠券', '满100可用', '确认', '当前余额', '去支付', '取消')
  await app.pass(100)
  expect(app.sent(pay)).toMatchObject([{ payWay: '2', vId: 'GC12101', vPrice: '20.00', balance: '30.00' }])
  const [order] = await newMeals()
  expect([app.path(), order?.status]).toEqual([details, 0])

  if (order) payMeal(order)
  await app.settle()
  await app.tap('确认支付')
  await app.pass(3000)
  // 200 − 10 for the member − 20 voucher − 30 balance = 140: what was chosen before the cancel
  // still counts.
  expect([await newMeals(), await wallet()]).toMatchObject([[{ status: 1, realPrice: 140 }], [0, 0]])
})

test('a refusal frees the button, and a bill without an answer is found, not paid again', async () => {
  const app = await typeAmount('20')
  await control('nextCall', { path: pay, state: 402, msg: '请稍后再试' })
  await app.tapAll('当前余额', '去支付')
  expect(app.path()).toBe(bill)
  // The server acts on this request but its reply never comes, so the page has to look for the
  // bill. The balance of 11 is 30 less 19, the member's price of 20, taken once.
  await control('nextCall', { path: pay, unanswered: true })
  await app.tap('去支付')
  await app.pass(25_000)
  expect([app.path(), await newMeals(), await wallet()]).toMatchObject([details, [{ status: 1 }], [11, 0]])
})

test('a refusal that has left a bill leads to that bill, and not to a second one', async () => {
  const app = await typeAmount('60')
  await control('nextCall', { path: pay, slow: 1000, state: 500, msg: '支付通道繁忙' })
  await app.tap('去支付')
  // The bill turns up while the slow refusal is still under way. It is at status 0, so the page
  // must not show it as paid.
  const { id } = await control('makeOrder', { kind: 'meal', shopId: 301, phone, status: 0, foodType: 2 })
  await app.pass(1100)
  expect([app.path(), app.query()?.id, app.has('支付成功')]).toEqual([details, `${id}`, false])
})

test('a bill that comes late is not taken for the next one, of another amount', async () => {
  const app = await typeAmount('10')
  await control('nextCall', { path: pay, slow: 33_000 })
  await control('nextCall', { path: pay, lost: true })
  await app.tapAll('当前余额', '去支付')
  await app.pass(26_000)
  await app.tap('我知道了')
  await app.fill(field, '20')
  await app.tap('去支付')
  // With 26 s gone, this wait and the next bring the clock to 36 s, so the bill of 10, due at 33
  // s, arrives while the payment of 20 is in doubt.
  await app.pass(5000)
  await app.tap('仍要支付')
  await app.pass(5000)
  expect([app.has('支付结果还不确定'), await newMeals()]).toMatchObject([true, [{ totalPrice: 10 }]])
})

test('a guest without a phone binds one, and the bill is paid once', async () => {
  const app = await openApp('/pages/null/main', {
    phone: null,
    before: () => store('giveMoneyVoucherFlag', '1'),
  })
  const { token, user } = await control<SignIn>('signIn', { userId: 123 })
  storeSignIn(token, user)
  await app.open(bill, { id: 301 })
  await app.fill(field, '60')
  await app.tap('去支付')
  await app.fill('请输入手机号', '13900000009')
  await app.tap('获取验证码')
  expect(app.sent(pay)).toEqual([])
  // The binding has no answer, yet the payment must still follow, and only once.
  await control('nextCall', { path: '/user/bindUserPhone.json', unanswered: true })
  await app.fill('验证码', (await control<{ code: string }>('smsCode', { phone: '13900000009' })).code)
  await app.tap('确认支付')
  await app.pass(3000)
  expect([app.path(), await newMeals()]).toMatchObject([details, [{ status: 1, realPrice: 60 }]])
})

test('who pays before an earlier bill has been looked up pays no second one', async () => {
  const app = await typeAmount('10')
  await control('nextCall', { path: pay, slow: 1000 })
  await app.tapAll('当前余额', '去支付')
  await app.reload()
  await app.pass(1000)
  // The list is slowed so that the look-up after the reload is still open when the guest taps to
  // pay again.
  await control('nextCall', { path: '/order/getOrderList.json', slow: 1000 })
  await app.reload()
  await control('nextCall', { path: '/user/getUserPoint.json', slow: 2000 })
  await app.fill(field, '10')
  await app.tapAll('当前余额', '去支付')
  for (let waited = 0; waited < 5000 && !app.has('上一次支付'); waited += 500) await app.pass(500)
  await app.tap('确定')
  await app.pass(5000)
  expect([app.has('上一次支付'), await newMeals()]).toMatchObject([false, [{ totalPrice: 10 }]])
})
