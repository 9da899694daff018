/*
 * Tests activities from the rules behind their countdown and sign-up button to the pages
 * themselves. The first two tables vary one base record; the other tests open the app with a phone
 * number and go through the list, the pass phrase and the sign-in on site.
 */
import { expect, test } from 'vitest'
import type { ActivityInfo } from '@/backend/records/activities/signUps'
import { control, openApp } from '@/testing/openApp'
import { widgetId } from '../../../../sandbox/subjects/mall/pageBuilder/definitions'
import { canSignUp, phaseOf } from './activity'

const phone = '13800000021'
const detail = '/packagesF/activeDetail/main'
const signInCall = '/activity/ewmSignIn.json'

const hour = 3600_000
/**
 * Times count from a `now` of 0: signing up has been possible for an hour, and the activity begins
 * in 72 hours.
 */
const activity: ActivityInfo = {
  id: 1,
  name: '品鉴会',
  isApply: 0,
  applyStatus: 1,
  activityStatus: 0,
  registrationTimeBegin: -hour,
  registrationTimeEnd: 49.5 * hour,
  activityTimeBegin: 72 * hour,
  activityTimeEnd: 75 * hour,
}

// The figures are days, hours and minutes. In the first row the awaited moment lies an hour back,
// so they stop at zero; in the last, neither status has a phase, so there is no text either.
test.each([
  [{ applyStatus: 0 }, '距离报名开始：', [0, 0, 0]],
  [{ activityStatus: 4 }, '距离报名结束：', [2, 1, 30]],
  [{ isApply: 2 }, '距离活动开始：', [3, 0, 0]],
  [{ applyStatus: 2, activityStatus: 2 }, '距离活动结束：', [3, 3, 0]],
  [{ isApply: 1, activityStatus: 3 }, '活动已结束', []],
  [{ applyStatus: 2, activityStatus: 9 }, undefined, []],
])('an activity with %o stands at %s', (changes, text, figures) => {
  const phase = phaseOf({ ...activity, ...changes }, 0)
  expect([phase?.text, Object.values(phase?.left ?? {})]).toEqual([text, figures])
})

test.each([
  [{ number: 0, actualNumber: 0 }, true],
  [{ number: 5, actualNumber: 4 }, true],
  [{ number: 5, actualNumber: 5 }, false],
  [{ number: 5, actualNumber: 6 }, false],
  [{ applyStatus: 2 }, false],
  [{ isApply: 2 }, false],
])('an activity with %o offers a sign-up: %s', (changes, offers) => {
  expect(canSignUp({ ...activity, ...changes })).toBe(offers)
})

test('the list pages to its end, and a row opens its activity', async () => {
  const app = await openApp(
    () => `/packagesF/activeList/main?id=${widgetId(10, 'exercise')}&marketId=54&title=本周`,
    { phone },
  )
  // The second activity must be absent at first, or finding it later would not prove that
  // scrolling loaded more.
  expect([app.has('本周'), app.has('手冲咖啡入门')]).toEqual([true, false])
  await app.reachBottom()
  await app.reachBottom()
  expect([app.has('手冲咖啡入门'), app.has('没有更多数据')]).toEqual([true, true])
  await app.tap('城市晨跑五公里')
  expect(app.text()).toContain('已报名58位/不限制')
})

test('only the right pass phrase leads to the form, and it outlasts a look into another app', async () => {
  const app = await openApp(`${detail}?scene=805`, { phone })
  await app.tap('报名')
  await app.fill('口令', 'CHA2')
  await app.tap('确认')
  expect(app.text()).toMatch(/报名口令.*口令输入错误/s)

  await app.pass(2000)
  await app.leave()
  await app.comeBack()
  // The 6 is added to what the field still holds, so the phrase becomes CHA26 only if CHA2 has
  // outlasted the absence.
  await app.fill('口令', `${app.value('口令')}6`)
  await app.tap('确认')
  await app.pass(1800)
  // The page was opened with `scene`, yet the form gets the same number as `id`.
  expect([app.query(), app.has('选择项目')]).toEqual([{ id: '805', commend: 'CHA26' }, true])
})

test('signing in on site takes only its own code, and a lost answer is looked up', async () => {
  const app = await openApp(`${detail}?id=802`, { phone })
  // The bare text, the JSON without a `signId` and the JSON `null` must each be turned down before
  // a request is sent.
  for (const code of ['QD802', '{"id":802}', 'null']) {
    await app.tap('扫码签到')
    await app.scan(code)
    expect(app.has('请扫描正确的二维码')).toBe(true)
  }
  expect(app.sent(signInCall)).toEqual([])

  await app.tap('扫码签到')
  // A well-formed code with another `signId` gets past that check and is refused with different
  // words.
  await app.scan('{"signId":"QD801"}')
  expect(app.has('您没有报名该活动')).toBe(true)

  // With no answer to the call, the page has to find out by itself that the sign-in was taken, and
  // then drop the scan button.
  await control('nextCall', { path: signInCall, unanswered: true })
  await app.tap('扫码签到')
  await app.scan('{"signId":"QD802"}')
  await app.pass(30_000)
  await app.tap('知道了')
  expect([app.has('已签到'), app.has('扫码签到')]).toEqual([true, false])
})
