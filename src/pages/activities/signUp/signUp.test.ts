/*
 * Fills in sign-up forms as a user would and checks the request as well as the page that comes
 * next. `openForm` answers name and phone, which leaves each test to its own fields. The day is
 * fixed because the date field sends it when the picker is confirmed unchanged.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000022'
const orderCall = '/activity/activityApplyOrder.json'

async function openForm(id: number) {
  const app = await openApp(`/packagesF/activeSignUp/main?id=${id}`, { phone, today: '2026-05-06' })
  await app.fill('请输入姓名', '方以南')
  await app.fill('请输入手机号', phone)
  return app
}

test('the first empty required field is told, and all five kinds of answer are sent in the order of the form', async () => {
  const app = await openForm(801)
  await app.tap('确认报名')
  expect(app.has('场次不能为空')).toBe(true)
  await app.tapAll('请选择选项', '傍晚场', '确认报名')
  expect(app.has('经验不能为空')).toBe(true)

  // 行家 replaces 第一次 because that field takes one answer. 干白 is tapped twice and so drops out, and
  // the other two are sent in the order of the options, not of the taps. 双人同行 is the project that
  // costs 178.
  for (const text of [
    '生日当月有小礼物',
    '确认',
    '第一次',
    '行家',
    '甜酒',
    '干白',
    '干红',
    '干白',
    '双人同行',
  ])
    await app.tap(text)
  // The phone ends the app behind another one.
  await app.leave()
  // The reload empties the memory, so the chips below can only come from answers that were stored.
  await app.reload()
  await app.comeBack()
  const pressed = Array.from(document.querySelectorAll('[aria-pressed="true"]'), chip =>
    chip.textContent?.trim(),
  )
  expect(pressed).toEqual(['行家', '干红', '甜酒'])
  await app.tap('确认报名')
  const [sent] = app.sent(orderCall)
  const values = ['方以南', phone, '傍晚场', '2026-05-06', '行家', '干红,甜酒']
  expect(JSON.parse(String(sent?.template))).toEqual(
    values.map((value, nth) => ({ templateId: nth + 1, value })),
  )
  expect(app.text()).toMatch(/活动支付.*双人同行.*178/s)
})

test('a refusal keeps the answers, and a free sign-up leads straight to its order', async () => {
  const app = await openForm(804)
  await control('nextCall', { path: orderCall, state: 402, msg: '名额已满' })
  await app.tap('确认报名')
  expect([app.has('名额已满'), app.value('请输入姓名')]).toEqual([true, '方以南'])
  // The refusal was set for one call, so the same answers now go through.
  await app.tap('确认报名')
  expect(app.text()).toMatch(/活动订单详情.*待审核.*姓名方以南/s)
})

test('a sign-up without an answer is found, and paid under its own id', async () => {
  const app = await openForm(809)
  await control('nextCall', { path: orderCall, unanswered: true })
  await app.tap('确认报名')
  await app.pass(30_000)
  expect(app.text()).toMatch(/活动支付.*小小画家写生日/s)
  expect(app.sent(orderCall)).toHaveLength(1)
})
