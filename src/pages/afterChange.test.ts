/*
 * Checks that pages show the result of an action even when the reading after it fails. Each row
 * names the user, the page, the button, the call that will fail, the thanks, and a text that only
 * the change can bring.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const outlet = '13800000001'
const buyer = '13800000021'
const order = '/order/getOrder.json'
const signUp = '/activity/orderDetails.json'

test.each([
  [buyer, '/packagesC/exchangeOrder/main', '确认实物收货', order, '收货成功', /禾下食集已签收/],
  [buyer, '/packagesC/exchangeOrderDetail/main?id=2004', '实物确认收货', order, '收货成功', /已签收/],
  [outlet, '/subShopPages/pages/purchaseOrder/index?id=8', '领取', order, '领取成功！', /停车场已领/],
  [buyer, '/packagesF/activeOrder/main?id=98103', '取消报名', signUp, '取消成功', /退款金额￥68/],
  [buyer, '/packagesF/activeOrderList/main', '取消订单', signUp, '取消成功', /小象乐园已取消/],
  [buyer, '/packagesD/signIn/main', '签到', '/usersign/userSignInfo.json', '签到成功', /没有加载成功/],
])(
  '%s on %s: “%s” shows what it has changed also where nothing can be read after it',
  async (phone, page, button, reading, thanks, known) => {
    const app = await openApp(page, { phone, today: '2026-05-06' })
    // Without this, a text that was there from the start would pass as the change.
    expect(app.text()).not.toMatch(known)
    await app.control('nextCall', { path: reading, state: 402, msg: '系统繁忙', times: 9 })
    await app.tap(button)
    // Dialogs confirm with either word, and some buttons may ask nothing.
    for (const yes of ['确定', '确认']) if (app.has(yes)) await app.tap(yes)
    expect(app.text()).toContain(thanks)
    await app.pass(2500)
    expect([app.path(), app.text()]).toEqual([page.split('?')[0], expect.stringMatching(known)])
  },
)
