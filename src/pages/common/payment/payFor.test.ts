/*
 * Drives payments from the tap to the message that the user reads: `control` sets up orders and
 * faults behind the app, while `app` taps, passes time and looks at the screen. Most tests pay an
 * order that `openUnpaid` has made; the last calls `payFor` directly with a `Payable` whose pay
 * call makes the order. Several turn on the note that an open payment leaves, which has to outlast
 * a restart or a lost answer.
 */
import { expect, test, vi } from 'vitest'
import { userOrderInfo } from '@/backend/goodsOrders'
import { payAndCreateMachineOrder } from '@/backend/mall'
import { orderTypes } from '@/backend/records/common/orderCodes'
import noVendor from '@/platform/noVendor'
import testVendor from '@/platform/testVendor'
import { asUser } from '@/session'
import { control, openApp } from '@/testing/openApp'
import { recallPayment } from './earlierPayment'
import { bookingOf, type Payable } from './payable'
import { payFor } from './payFor'

const phone = '13800000022'
const payment = '/order/payPointOrder.json'

const openUnpaid = () =>
  openApp(({ id }) => `/packagesC/exchangeOrderDetail/main?id=${id}`, {
    phone,
    before: () => control<{ id: number }>('makeOrder', { phone, status: 0 }),
  })

test.each([
  // how the sheet behaves, what the user does there → what the app says
  ['away', '确认支付', '支付成功'],
  ['away', '取消支付', '取消支付'],
  ['silent', '确认支付', '支付成功'],
  ['silent', '取消支付', '支付结果还不确定'],
  ['fails', '确认支付', '支付成功'],
  ['fails', '取消支付', '支付结果还不确定'],
])('a sheet in another app (%s), left by “%s”, ends in “%s”', async (manner, button, told) => {
  const app = await openUnpaid()
  await app.control('paymentSheet', { manner })
  await app.tap('去支付')
  await app.tap(button)
  // Stops once the message is there, since a toast for "paid" or "cancelled" lasts only two
  // seconds. The limit of six leaves time for `awaitBooking` to give up where the sheet has said
  // nothing.
  for (let waited = 0; waited < 6000 && !app.has(told); waited += 500) await app.pass(500)
  expect([app.has(told), app.has('测试支付')]).toEqual([true, false])
})

test('a sheet within the app outlives a phone call', async () => {
  const app = await openUnpaid()
  await app.tap('去支付')
  await app.leave()
  await app.comeBack()
  await app.pass(6000)
  // The sheet still counts as an open overlay, so `showSheet` goes on waiting when the page is
  // visible again.
  expect(app.has('支付结果还不确定')).toBe(false)
  await app.tap('确认支付')
  await app.pass(1500)
  expect(app.has('支付成功')).toBe(true)
})

test('after a restart in mid-payment, another sheet needs the server’s word and the user’s', async () => {
  const app = await openUnpaid()
  await app.tap('去支付')
  await app.reload()
  for (const answer of ['取消', '仍要支付']) {
    await app.tap('去支付')
    await app.pass(5000)
    // Still one pay call: `payUnlessPaid` looks the first payment up, then asks, and sends only
    // after "仍要支付".
    expect([app.has('再次支付可能会重复扣款'), app.sent(payment).length]).toEqual([true, 1])
    await app.tap(answer)
  }

  // Cancelling the second sheet says nothing about the first.
  await app.tap('取消支付')
  await app.tap('去支付')
  await app.pass(5000)
  // The second call makes it 2. Its cancelling put the note of the first payment back, so the
  // question returns.
  expect([app.has('再次支付可能会重复扣款'), app.sent(payment).length]).toEqual([true, 2])
})

test('an order that is cancelled before its booking is not thanked for', async () => {
  const app = await openUnpaid()
  await app.tap('去支付')
  await app.tap('确认支付')
  await app.control('stepOrder', { id: app.made.id, step: 'cancel' })
  await app.pass(1000)
  // A closed booking ends as "refused", for which `tell` adds no message of its own.
  expect([app.has('订单已关闭'), app.has('支付成功')]).toEqual([true, false])
})

test('without a vendor the app says so, and leaves no doubt', async () => {
  const app = await openUnpaid()
  vi.spyOn(testVendor, 'pay').mockImplementationOnce(noVendor.pay)
  await app.tap('去支付')
  expect(app.has('在线支付尚未开通')).toBe(true)
  // The refusal has ended the note, so this tap reaches the sheet without a question.
  await app.tap('去支付')
  expect(app.has('确认支付')).toBe(true)
})

const creation = '/order/payAndCreateMachineOrder.json'
const orders = async () => (await asUser(userOrderInfo, { orderType: orderTypes.vending })).orderList ?? []

/** Every pay call makes an order, as that of a bill does. */
const newOrder: Payable = {
  kind: 'bill',
  target: 1,
  // Relies on the list starting with the newest order. `lookUp` compares this id with the one read
  // before the pay call.
  newest: async () => (await orders())[0]?.id,
  booking: async id => bookingOf((await orders()).find(order => order.id === id)),
}

/**
 * Doesn't wait for `payFor`, which may need a tap on its message before it settles; the test
 * follows it through `done`.
 */
function payAnew(orderNum: string) {
  const done = vi.fn()
  const asked = { orderNum, totalPrice: '5', vId: '', totalPoint: 0, balance: '5' }
  void payFor(newOrder, {
    shown: { topayMoney: 0 },
    send: () => asUser(payAndCreateMachineOrder, asked),
    done,
  })
  return done
}

test('a call that creates and pays is found when its answer is lost, and an older order is not taken for it', async () => {
  const app = await openApp('/pages/null/main', { phone })
  await app.control('nextCall', { path: creation, unanswered: true })
  const first = payAnew('1')
  await app.pass(1000)
  expect(first).toHaveBeenCalledWith('paid', (await orders())[0]?.id)

  await app.control('nextCall', { path: creation, lost: true })
  const second = payAnew('2')
  // No new order turns up, so the newest id stays that of the first one and the lookup runs out.
  // `done` is called only after the notice is dismissed.
  await app.pass(6000)
  await app.tap('我知道了')
  expect(second).toHaveBeenCalledWith('unknown', undefined)

  // Now the newest id differs from the noted `newestBefore`, so the second payment counts as
  // found.
  await app.control('makeOrder', { kind: 'vending', phone })
  // Where the app ends before the user has read it, it is told again.
  for (const tell of [() => payAnew('3'), () => recallPayment(newOrder)]) {
    await app.reload()
    void tell()
    await app.settle()
    expect(app.has('上一次支付已经生效')).toBe(true)
  }
})
