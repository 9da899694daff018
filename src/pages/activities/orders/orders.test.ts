/*
 * Follows a sign-up's order through its detail page and the list: paying, running out of time,
 * cancelling, deleting and refunding. The tests change the server behind the page, with control or
 * as a second phone, and check that page and list catch up. Several compare app.sent as well,
 * since a right text alone would not show that a call was repeated or made in vain.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { control, openApp } from '@/testing/openApp'
import { signIn } from '../../../../sandbox/testing'

const phone = '13800000021'
const list = '/packagesF/activeOrderList/main'
const order = '/packagesF/activeOrder/main'
const detailsCall = '/activity/orderDetails.json'

// Order 98108 is approved like 98103 but has no button, because buttonsOf drops withdraw once
// signState is no longer notSignedIn.
test.each([
  [98101, /待付款.*待支付金额：￥39.90.*支付剩余时间：29分0秒.*待付金额￥39.90/s, ['去支付', '取消订单']],
  [98103, /审核已通过.*已付金额：￥68.*12人\/限12人/s, ['取消报名']],
  [98104, /退款中.*退款金额￥99/s, []],
  [98106, /已取消.*58人\/不限制.*实付金额￥0/s, ['删除订单']],
  [98107, /审核未通过.*已退金额：￥128/s, []],
  [98108, /审核已通过/, []],
])('order %i tells how it stands, and offers what can be done', async (id, text, buttons) => {
  const app = await openApp(`${order}?id=${id}`, { phone, today: '2026-05-06' })
  expect(app.text()).toMatch(text)
  // Both sides are sorted, so the order of the buttons on the page is not checked.
  expect([...document.querySelectorAll('.buttons button')].map(one => one.textContent.trim()).sort()).toEqual(
    buttons.sort(),
  )
})

test('the time to pay is the same wherever the phone is', async () => {
  // The server's time has no zone, and secondsTo reads it as +0800. Read in New York's time, the
  // end would be hours off and the 29 minutes wrong.
  vi.stubEnv('TZ', 'America/New_York')
  onTestFinished(() => void vi.unstubAllEnvs())
  const app = await openApp(`${order}?id=98101`, { phone, today: '2026-05-06' })
  expect(app.has('支付剩余时间：29分0秒')).toBe(true)
})

test('the end of the time to pay is told once, also where the server’s clock lags', async () => {
  const app = await openApp(`${order}?id=98101`, { phone, today: '2026-05-06' })
  // The phone's countdown ends while the server still calls the order unpaid, so the reading after
  // the dialog brings an unpaid order with no time left. Without isTold in usePayDeadline, that
  // would start a countdown of 0 and tell the end again.
  await control('setClock', { to: '2026-05-06T09:59:00' })
  await app.pass(29 * 60_000 + 1000)
  expect(app.has('此订单已超时,请重新下单')).toBe(true)
  await app.tap('知道了')
  await app.pass(65_000)
  expect(app.has('此订单已超时')).toBe(false)
  await app.pullDown()
  expect(app.has('订单支付已超时')).toBe(true)
})

test('the list pages, a search moves to all orders, and a tab forgets the search', async () => {
  const app = await openApp(list, { phone })
  expect(app.has('手冲咖啡入门')).toBe(false)
  await app.reachBottom()
  await app.reachBottom()
  expect(['手冲咖啡入门', '没有更多订单了！'].map(app.has)).toEqual([true, true])

  await app.tap('已取消', 0)
  // Part of the order number is enough. The order found is an approved one, so it shows only if
  // the search has left the tab of cancelled orders.
  await app.fill('请输入订单号', '098103')
  await app.tap('搜索')
  expect(['亲子烘焙课', '城市晨跑'].map(app.has)).toEqual([true, false])
  await app.tap('待支付', 0)
  expect([app.value('请输入订单号'), app.has('小小画家')]).toEqual(['', true])
})

test('a row is cancelled and deleted in place, also when the answers are lost', async () => {
  const app = await openApp(list, { phone })
  await app.tap('待支付', 0)
  // Two answers are lost, one for cancelling and one for deleting. Each write then has to look up
  // how the order stands: isGivenUp reads the order, isGone searches the list.
  await control('nextCall', { path: '/activity/updateOrderStatus.json', unanswered: true, times: 2 })
  for (const button of ['取消订单', '删除订单']) {
    await app.tap(button)
    await app.tap('确认')
    await app.pass(30_000)
  }
  // The list must match in length too, so this also proves that neither call was sent a second
  // time.
  expect(app.sent('/activity/updateOrderStatus.json')).toMatchObject([
    { id: '7001', status: '1' },
    { id: '7001', status: '2' },
  ])
  expect(app.has('小小画家')).toBe(false)
})

test.each([list, `${order}?id=98101`])(
  '%s: a sign-up that was deleted on another phone goes',
  async address => {
    const app = await openApp<unknown>(address, { phone })
    const otherPhone = await signIn(phone)
    // An order is cancelled first (status 1) and then deleted (status 2). The page still shows the
    // old buttons, its own cancelling is refused, and showWhatIsLeft finds the order gone.
    for (const status of [1, 2]) await otherPhone('/activity/updateOrderStatus', { id: 7001, status })
    await app.tapAll('取消订单', '确认')
    expect([app.has('报名不存在'), app.has('小小画家')]).toEqual([true, false])
  },
)

test('what is done in the detail shows in the list below, which never asks for a deleted order', async () => {
  const app = await openApp(list, { phone })
  await app.tapAll('纸鸢读书会', '取消报名', '再想想')
  expect(app.sent('/activity/cancelApply.json')).toEqual([])
  await app.tapAll('取消报名', '确认')
  await app.back()
  expect(app.text()).toMatch(/纸鸢书店已取消/)

  await app.tapAll('纸鸢读书会', '删除订单')
  // Counted before the confirmation: the number must stay the same, as a deleted order can no
  // longer be read.
  const readings = app.sent(detailsCall).length
  await app.tap('确认')
  expect([app.path(), app.has('纸鸢读书会'), app.sent(detailsCall).length]).toEqual([list, false, readings])
})

test('a row whose time to pay is over no longer asks for money once that was refused', async () => {
  const app = await openApp(list, { phone })
  // The row is not read again while time passes, so it still offers to pay after 31 minutes. The
  // tap names the order through signUpVisited before the payment page opens, and that lets the row
  // learn of its failure.
  await app.pass(31 * 60_000)
  await app.tapAll('去支付', '确定')
  expect([app.path(), app.has('去支付')]).toEqual([list, false])
  expect(app.text()).toMatch(/小象乐园支付失败/)
})

test('a cancelled sign-up leaves the activities and frees its place, and the fee comes back', async () => {
  const app = await openApp('/packagesF/myActive/main', { phone })
  await app.fill('搜索活动', '烘焙')
  await app.tapAll('搜索', '报名订单', '取消报名', '确认')
  expect(app.has('退款中')).toBe(true)
  await app.back()
  expect(app.has('报名订单')).toBe(false)
  await app.open(order, { id: 98103 })
  // A paid sign-up stays in refunding until the server has refunded it; only then does the pulled
  // page call it cancelled.
  await control('refundSignUp', { id: 98103 })
  await app.pullDown()
  expect(app.has('订单取消成功')).toBe(true)
  await app.tap('亲子烘焙课')
  // The same activity had 12 of 12 places taken in the first table, so 11 shows that the place is
  // free again.
  expect(app.text()).toMatch(/已报名11位\/12位.*报名/s)
})
