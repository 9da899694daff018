/*
 * Follows an invitation from both ends: the landing page, where a friend's gift is drawn, and the
 * inviter's page with awards and friends' records. The landing page asks for the gift as soon as
 * it loads, so the campaign and the fate of the next answer are mostly set in `before`; set after
 * `openApp`, they would come too late for that first call.
 */
import { expect, test } from 'vitest'
import { commit } from '@/session'
import { control, openApp } from '@/testing/openApp'
import { offerOf } from '../../../../sandbox/subjects/common/coupons/vouchers'

const inviter = '13800000021'
const friend = '13800000022'
const landing = '/packagesD/getShare/main?scene=121'
const inviterPage = '/packagesD/share/main'
const gift = '/invitation/getInviteeAwardRecord.json'

/**
 * Gives a function for `before` to run, so nothing is called while the tables of cases are being
 * built.
 */
const campaign = (params: object) => () => control('setInviteCampaign', { ...params })

test.each([
  [1, '200积分积分可在', '/pages/integral/main'],
  [2, '5现金现金可在', '/packagesA/myBlance/main'],
  [3, '15元优惠券优惠券可在', '/packagesB/getDiscount/main'],
])(
  'a friend’s gift of type %i opens by itself, and leads to where it has arrived',
  async (awardType, text, path) => {
    const app = await openApp(landing, { phone: friend, before: campaign({ awardType }) })
    expect(app.text()).toContain(text)
    await app.tap('去查看')
    expect(app.path()).toBe(path)
  },
)

test.each([
  ['an old user', '13800000001', 1, '您已经是老用户'],
  ['a friend who comes too late', friend, 0, '奖励与你擦身而已'],
])('%s gets nothing, and may still invite', async (_, phone, awardType, text) => {
  const app = await openApp(landing, { phone, before: campaign({ awardType }) })
  expect([app.has(text), app.has('去查看')]).toEqual([true, false])
  await app.tap('我也要玩')
  expect(app.has('长按保存图片')).toBe(true)
})

test('a friend gets the last coupon, though none is left for who invited them', async () => {
  const before = async () => {
    await control('setInviteCampaign', { awardType: 3 })
    // One coupon is enough for the friend, but not for a second one to the inviter. That shortage
    // must not cost the friend the gift.
    offerOf(31).remanent = 1
  }
  expect((await openApp(landing, { phone: friend, before })).has('去查看')).toBe(true)
})

test('a gift whose answer was lost stays closed, and is credited once when it is opened again', async () => {
  const before = () => control('nextCall', { path: gift, unanswered: true })
  const app = await openApp(landing, { phone: friend, before })
  expect(app.text()).toContain('您的好友"叶知秋"')
  await app.tap('开启礼包')
  await app.tap('去查看')
  // The figure comes from the user's record, read again by `openAward`. A second credit would show
  // as more than 600.
  expect(app.query()).toEqual({ userJifen: '600' })
})

test('a guest is led to the sign-in only while the campaign runs', async () => {
  const app = await openApp('/packagesD/getShare/main?scene=undefined', {
    phone: null,
    before: campaign({ runs: false }),
  })
  await app.tap('开启礼包')
  expect(app.has('活动未开始')).toBe(true)

  await app.control('setInviteCampaign', { runs: true })
  await app.reload()
  await app.tap('开启礼包')
  // The link's text "undefined" arrives as an empty scene. No gift was asked for, as `takeUp`
  // returns at once without a token.
  expect([app.path(), app.query()]).toEqual(['/pages/login/main', { state: 'true', scene: '' }])
  expect(app.sent(gift)).toEqual([])
})

test('a user without a phone number binds one, and then the gift opens', async () => {
  const app = await openApp('/pages/me/main', { phone: null })
  const { token } = await app.control<{ token: string }>('signIn', { userId: 123 })
  commit('setToken', token)
  await app.open(landing)
  // Loading alone doesn't move a user without a phone number. Only a tap sets `isWanted`, and with
  // it the way to the binding page opens.
  expect(app.path()).toBe('/packagesD/getShare/main')
  await app.tap('开启礼包')
  expect(app.path()).toBe('/packagesD/phone/main')

  const phone = '13900000077'
  await app.tap('绑定手机号码')
  await app.fill('请输入手机号', phone)
  await app.tap('获取验证码')
  await app.fill('验证码', (await app.control<{ code: string }>('smsCode', { phone })).code)
  // The gift isn't tapped again after the binding, so this answer shows that the page asked by
  // itself once the number was bound.
  expect(app.has('您已经是老用户')).toBe(true)
})

test('the inviter sees only awards that were won, and the friends’ records to their end', async () => {
  const app = await openApp(inviterPage, { phone: inviter })
  const records = () => app.text().match(/领取了/g)
  expect(app.text()).toContain('您有200积分到账')
  expect(records()).toHaveLength(10)
  await app.reachBottom()
  await app.reachBottom()
  // Ten records come with the first page and two with the second. The second reach of the bottom
  // asks for nothing, which leaves two calls in all.
  expect(records()).toHaveLength(12)
  expect(app.sent('/invitation/getAwardRecordList.json')).toHaveLength(2)

  await app.tap('查看')
  expect(app.text().match(/活动发放\s*\d\d-\d\d 16:\d\d\s*\+200/g)).toHaveLength(1)
})

test('the gift shows neither closed nor open before the inviter’s awards have come', async () => {
  const before = () => control('nextCall', { path: '/invitation/getLatestAwardRecord.json', slow: 3000 })
  const app = await openApp(inviterPage, { phone: inviter, before })
  // Until the awards have come the page can't tell which of the two buttons is right, so it must
  // show neither.
  expect([app.has('开启礼包'), app.has('立即分享领取')]).toEqual([false, false])
  await app.pass(3000)
  expect(app.has('立即分享领取')).toBe(true)
})

// Two users see the same halted campaign: the friend's pack is still closed, while the inviter,
// who has an award already, gets the share button.
test.each([
  ['the closed pack shows the code', friend, '开启礼包', '长按保存图片'],
  ['the button does not', inviter, '立即分享领取', '活动未开始!'],
])('before the campaign starts %s', async (_, phone, button, text) => {
  const app = await openApp(inviterPage, { phone, before: campaign({ runs: false }) })
  await app.tap(button)
  expect(app.has(text)).toBe(true)
})
