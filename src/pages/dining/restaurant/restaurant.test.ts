/*
 * Drives the restaurant page through the opened app: share links, coupons, ways to order, phone
 * binding and reviews. The tests arrange the backend or the storage first, then tap by visible
 * text, and compare the screen with the requests sent and the values stored. When a test changes
 * the restaurant while its page is open, it pulls the page down before it looks at the result.
 */
import { expect, test } from 'vitest'
import type { SignIn } from '@/backend/records/common/accounts'
import { updateFlagByShopId } from '@/backend/tableService'
import { topPage } from '@/host'
import { store, stored } from '@/platform/storage'
import { asUser, storeSignIn } from '@/session'
import { control, openApp } from '@/testing/openApp'

const page = '/packagesB/diningroom-take/main'
const phone = '13800000021'

test('a shared card names the restaurant, and leaves the current mall as it is', async () => {
  const app = await openApp(`${page}?shopId=301&superId=7&roleId=3`, {
    phone,
    // The link carries no `marketId`, so the mall stored here has to survive the opening.
    before: () => store('hotmId', '2'),
  })
  expect(app.text()).toMatch(/听雨楼·江南菜.*人均 ￥128.*好评率 \d+\.\d\d%.*营业时间：10:30-21:30/s)
  expect([stored('hotmId'), stored('shareScene')]).toEqual(['2', { superId: '7', roleId: '3' }])
  // The card that goes out names `superId` 121 instead of the 7 that came in, and keeps the
  // `roleId`.
  expect(topPage.value?.card?.().path).toBe(`${page}?superId=121&roleId=3&shopId=301`)

  await app.tap('营业许可资质')
  expect(document.querySelectorAll('img[alt="营业许可资质"]')).toHaveLength(2)
})

test('three coupons show under the name and all in the panel; one is taken and the restaurant followed', async () => {
  const app = await openApp(`${page}?id=301`, { phone })
  expect(app.text()).toMatch(/局部\s*8.8折\s*满100可用\s*已领\s*外卖\s*￥8.*自取\s*￥6/s)
  expect(app.has('抢空')).toBe(false)
  await app.tap('公告：')
  // The open panel shows the coupon that has run out, which the short row left out, and the page's
  // other parts are gone meanwhile.
  expect([app.has('抢空'), app.has('营业许可资质')]).toEqual([true, false])

  await app.tap('8.8折')
  await app.tap('满60可用')
  // Two coupons were tapped but one request was sent: the 8.8折 one was already taken, and tapping
  // it asks for nothing.
  expect(app.sent('/voucher/addUserVoucher.json')).toMatchObject([{ vId: '23' }])
  expect(app.text()).toMatch(/满60可用\s*已领/)

  await app.tap('关注')
  // Pulled down after the tap, so that the mark has to outlast a new reading.
  await app.pullDown()
  expect([app.has('已关注'), app.has('营业许可资质')]).toEqual([true, true])
})

test.each([page, '/packagesB/diningroom/main'])(
  '%s asks for the coupons at once, so that they push nothing down later',
  async path => {
    const app = await openApp(`${path}?id=301`, {
      // The restaurant's own answer is held back for five seconds, so its name is still absent
      // when the coupon request is looked for. A page that waited for the restaurant first would
      // fail here.
      before: () => control('nextCall', { path: '/shop/getShop.json', slow: 5000 }),
    })
    expect(app.has('听雨楼·江南菜')).toBe(false)
    expect(app.sent('/voucher/getVoucherList.json')).toMatchObject([{ shopId: '301' }])
  },
)

test('only what the restaurant offers can be chosen, and a resting one has no menu', async () => {
  const app = await openApp(`${page}?id=201`)
  // Delivery stays closed throughout; only the flag for self-service changes between the calls.
  const offer = async (helpOneselfFlag: number) => {
    await asUser(updateFlagByShopId, { id: 201, dineInFlag: 1, takeOutFlag: 0, helpOneselfFlag })
    await app.pullDown()
    await app.tap('自取/外卖')
  }
  await offer(0)
  expect([app.has('暂未开通点菜服务~'), app.has('热销')]).toEqual([true, false])
  await offer(1)
  await app.tap('外卖')
  expect(app.text()).toContain('未开通外卖服务')
  // Closing the notice must not open the menu for a way of ordering that was refused.
  await app.tap('关闭')
  expect(app.has('热销')).toBe(false)
  await app.tapAll('自取/外卖', '自取')
  expect(app.has('热销')).toBe(true)

  await app.control('setRestaurant', { shopId: 201, sellTime: '今日休息' })
  await app.pullDown()
  expect([app.has('自取/外卖'), app.has('热销')]).toEqual([false, false])
})

test('a user without a phone binds one, and then the menu opens', async () => {
  const app = await openApp(`${page}?id=301`, {
    phone: null,
    // Signs user 123 in by hand before the page opens, because `phone: null` leaves the app
    // without its usual sign-in.
    async before() {
      const { token, user } = await control<SignIn>('signIn', { userId: 123 })
      storeSignIn(token, user)
    },
  })
  await app.tap('自取/外卖')
  expect(app.has('热销')).toBe(false)
  await app.fill('请输入手机号', '13900000009')
  await app.tap('获取验证码')
  // The code can be read only after the tap above has requested one for this number.
  const { code } = await control<{ code: string }>('smsCode', { phone: '13900000009' })
  await app.fill('验证码', code)
  // Filling in the code is enough: no further tap stands between it and the menu.
  expect(app.has('热销')).toBe(true)
})

test.each([
  ['has a meal to review there', 301, '/packagesB/myCateringOrder/main'],
  ['has meals to review elsewhere only', 302, page],
])('去点评 for a user who %s', async (_, id, path) => {
  const app = await openApp(`${page}?id=${id}`, { phone })
  await app.tap('评价')
  expect(app.has('暂无评价')).toBe(false)
  await app.tap('去点评')
  // The notice is expected exactly when the user stays on the restaurant page.
  expect([app.path(), app.has('您暂无评价订单哦')]).toEqual([path, path === page])
})

test('a review that was just written stands among the others on the way back', async () => {
  const app = await openApp(`${page}?id=301`, { phone })
  await app.tapAll('评价', '去点评', '去评价')
  await app.fill('请客观写出您的评价', '小排酥软，汤包也很鲜美')
  await app.tap('提交')
  await app.pass(2000)
  await app.back()
  expect([app.path(), app.has('小排酥软，汤包也很鲜美')]).toEqual([page, true])
})

test('a restaurant without reviews has full marks, but not one whose reviews have not come', async () => {
  const app = await openApp(`${page}?id=306`, {
    // Loses the first answer for the reviews, so that the first tap meets a failure and the second
    // one asks again.
    before: () => control('nextCall', { path: '/discuss/getDiscussList.json', lost: true }),
  })
  await app.tap('评价')
  expect([app.has('没有加载成功'), app.has('暂无评价')]).toEqual([true, false])
  await app.tap('评价')
  expect(app.text()).toMatch(/100.00%\s*商家综合好评率.*暂无评价/s)
})
