/*
 * Covers the partner's centre: withdrawing, the ranking, applying, and inviting by card or poster.
 * The tests check that something unknown is not taken for something missing, and that an
 * application whose answer is lost is found and not sent twice. The role in the address is
 * followed through the binding of a phone, into the shared path and into the poster's code.
 * Posters are observed through watchPosters, which records what is drawn and what is saved.
 */
import { expect, test, vi } from 'vitest'
import { addUserReply } from '@/backend/mall'
import type { SignIn } from '@/backend/records/common/accounts'
import { topPage } from '@/host'
import { asUser, storeSignIn } from '@/session'
import { control, openApp } from '@/testing/openApp'
import { watchPosters } from '@/testing/watchPosters'

const partner = '13800000021'
const customer = '13800000022'
const centre = '/packagesG/myRetail/main'
const application = '/packagesG/applicationPartner/main'
const invitation = '/packagesG/inviteRetail/main'

test('without a phone the binding comes first, then the bank account, and the centre keeps its role', async () => {
  const phone = '13900000009'
  const app = await openApp(`${centre}?roleId=2`, {
    phone: null,
    // This user is signed in but has no phone, which the phone option could not express.
    async before() {
      const { token, user } = await control<SignIn>('signIn', { userId: 123 })
      storeSignIn(token, user)
    },
  })
  await app.tap('提现')
  expect(app.path()).toBe('/packagesD/phone/main')
  await app.tap('绑定手机号码')
  await app.fill('请输入手机号', phone)
  await app.tap('获取验证码')
  await app.fill('验证码', (await app.control<{ code: string }>('smsCode', { phone })).code)
  // Role 2 may invite customers only, so the missing "邀请分享官" proves that the role outlived the
  // detour.
  expect([app.path(), app.has('邀请分享官'), app.has('邀请顾客')]).toEqual([centre, false, true])
  await app.tap('提现')
  await app.tap('去设置')
  expect([app.path(), app.query()]).toEqual(['/packagesG/setBlankCard/main', { type: '0' }])
})

test.each(['/user/getUserInfo.json', '/retail/getUserAccount.json'])(
  'while %s is unknown, "提现" reads it again and asks for nothing',
  async path => {
    // The first loss hits the reading on opening, the second the retry by the first press. The
    // next press reads a third time and gets through.
    const before = () => control('nextCall', { path, lost: true, times: 2 })
    const app = await openApp(centre, { phone: partner, before })
    await app.tap('提现')
    expect([app.path(), app.has('去设置')]).toEqual([centre, false])
    await app.tap('提现')
    expect(app.path()).toBe('/packagesG/cashOut/main')
  },
)

test('the ranking opens only while the server has it open', async () => {
  const app = await openApp(centre, { before: () => control('openRanking', { open: false }) })
  await app.tap('排行榜')
  expect([app.path(), app.has('该功能暂未开放')]).toEqual([centre, true])
  await app.control('openRanking', { open: true })
  // The ranking's state is read with the page, so the change counts only after a reload.
  await app.pullDown()
  await app.tap('排行榜')
  expect(app.text()).toMatch(/人气TOP\d+.*叶知秋1.*林晓棠2/s)
})

test('a refused application tells why, and one whose answer is lost or that another phone has sent is found', async () => {
  const app = await openApp(application, { phone: customer })
  await app.tap('确认申请')
  // With a reason the review refuses the application; without one, as further below, it accepts.
  await app.control('reviewPartner', { phone: customer, reason: '资料不全' })
  await app.pullDown()
  expect(app.text()).toMatch(/申请失败\s*资料不全/)

  await app.control('nextCall', { path: '/user/addUserReply.json', unanswered: true })
  await app.tap('重新申请')
  expect([app.has('提交成功'), app.has('重新申请')]).toEqual([true, false])
  // One call is the first application and one the renewed one, so the unanswered call was not
  // repeated.
  expect(app.sent('/user/addUserReply.json')).toHaveLength(2)

  await app.control('reviewPartner', { phone: customer, reason: '资料不全' })
  await app.pullDown()
  // Stands for the other phone: the page still offers "重新申请" while the application is already
  // sent, and then accepted.
  await asUser(addUserReply)
  await app.control('reviewPartner', { phone: customer })
  await app.tap('重新申请')
  expect([app.has('您已经是合伙人'), app.has('重新申请')]).toEqual([true, false])
})

test.each([
  { query: '', roleId: 2, title: '邀请分享官', isFull: true },
  { query: '?roleId=3', roleId: 3, title: '邀请顾客', isFull: false },
])('$title shares and draws its own role', async ({ query, roleId, title, isFull }) => {
  const posters = watchPosters()
  const before = () => control('setSharerQuota', { phone: partner, quota: 3 })
  const app = await openApp(invitation + query, { phone: partner, before })
  const path = `/pages/index/main?superId=121&roleId=${roleId}`
  expect([topPage.value?.title, topPage.value?.card?.().path]).toEqual([title, path])
  // The quota of 3 is used up, but it is shown only where sharers are invited, not customers.
  expect(app.has('我的分享官3/3')).toBe(isFull)
  await app.tap('下载图片')
  // The code's picture is fetched by an address that carries the shared path, so the poster and
  // the card lead to the same place.
  expect(posters.drawn.at(-1)).toContain(encodeURIComponent(path))
  expect(posters.saved).toHaveLength(1)
})

test('a poster whose code does not load is not saved', async () => {
  const posters = watchPosters({ broken: '/code/' })
  const app = await openApp(invitation, { phone: partner })
  // Stubbed only after the page has opened, so that nothing but the drawing of the poster is
  // affected.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('offline')))
  await app.tap('下载图片')
  await app.pass(100)
  expect([posters.saved, app.has('海报生成失败')]).toEqual([[], true])
})
