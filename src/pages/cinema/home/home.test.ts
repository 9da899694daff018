/*
 * Checks a cinema's home page and the plan of shows on it. The first test calls `planOf` directly;
 * the others drive the app through `openApp`. Several set the clock with `today` and move it on
 * with `app.pass`, to reach the moment at which a show begins or a day ends. `control` prepares
 * what the server does, so it has to come before the step that depends on it.
 */
import { expect, test } from 'vitest'
import type { SignIn } from '@/backend/records/common/accounts'
import { storeSignIn } from '@/session'
import { control, openApp } from '@/testing/openApp'
import { planOf } from './plan'

const home = '/packagesH/cinemaIndex/main?id=1'
const start = { today: '2026-05-01T17:00:00', phone: '13800000021' }

test('shows are grouped by day in the order in which the days first come, as a list or as text', () => {
  const shows = ['05-04', '05-01', '05-04', '05-03', '05-02'].map((day, id) => ({
    id,
    businessDate: `2022-${day} 00:00:00`,
    startTime: `2022-${day} 19:30:00`,
    endTime: `2022-${day} 21:05:00`,
  }))
  // An hour before midnight 05-02 is already 明天, because whole dates are compared and not hours.
  // 05-04 lies three days ahead, beyond the near names, and gets its weekday.
  const today = new Date('2022-05-01T23:00')
  const plan = planOf(shows, today)
  expect([...plan.keys()]).toEqual(['周三05-04', '今天05-01', '后天05-03', '明天05-02'])
  // Shows 0 and 2 share a day and keep their order, although show 1 of another day stands between
  // them.
  expect(plan.get('周三05-04')).toMatchObject([
    { id: 0, businessDate: '2022-05-04', startTime: '19:30', endTime: '21:05' },
    { id: 2 },
  ])
  expect(planOf(JSON.stringify(shows), today)).toEqual(plan)
})

test('a show of another day leads to its seats, with the cinema’s name', async () => {
  const app = await openApp(home, start)
  expect(app.sent('/yy/getMoviePlays.json')).toMatchObject([{ start: '2026-05-01', end: '2026-05-15' }])
  // The clock stands at 17:00, so today's show of 10:15 has already begun.
  expect(app.text()).not.toContain('10:15')
  await app.tap('周五05-15')
  await app.tap('购票', 0)
  expect(JSON.parse(app.query()?.data ?? '')).toMatchObject({
    businessDate: '2026-05-15',
    startTime: '10:15',
    cinemaName: '棠溪星辉影城',
  })
})

test('a show that has begun while its seats were looked at is no longer on sale', async () => {
  const app = await openApp(home, { ...start, today: '2026-05-01T10:14:00' })
  await app.tap('购票', 0)
  // Two minutes after 10:14 it is 10:16: the show of 10:15 has begun, and that of 13:45 has not.
  await app.pass(120_000)
  await app.back()
  // `app.has` is handed over detached from `app`, so it has to work without `this`.
  expect(['10:15', '13:45'].map(app.has)).toEqual([false, true])
})

test('a plan that was left open overnight names its days anew, and the films that are still on', async () => {
  const app = await openApp(home, start)
  await app.leave()
  // Fifteen hours after 17:00 it is 08:00 on 05-02, so the labels move on by a day and the films
  // are asked for again with the new start.
  await app.pass(15 * 3600_000)
  await app.comeBack()
  expect(app.text()).toContain('今天05-02明天05-03')
  expect(app.sent('/yy/getMovieList.json').map(({ start }) => start)).toEqual(['2026-05-01', '2026-05-02'])
})

test('who looks at seats past midnight comes back to the film and the day that they had chosen', async () => {
  const app = await openApp(home, { ...start, today: '2026-05-01T23:58:00' })
  await app.tapAll('葡萄成熟时海报', '后天05-03')
  await app.tap('购票', 0)
  // Four minutes after 23:58 it is 00:02. The chosen day, which was 后天05-03, is now labelled
  // 明天05-03, so a choice remembered by its label alone would be lost.
  await app.pass(240_000)
  await app.back()
  await app.tap('购票', 0)
  expect(JSON.parse(app.query()?.data ?? '')).toMatchObject({ businessDate: '2026-05-03' })
  expect(app.query()?.data).toContain('葡萄成熟时')
})

test('the late plan of another film is dropped, and a tap on the current poster opens the film', async () => {
  const app = await openApp(home, start)
  await control('nextCall', { path: '/yy/getMoviePlays.json', late: 1000 })
  await app.tap('葡萄成熟时海报')
  await app.tap('熊猫邮差海报')
  // Only now does the answer for the first film arrive, after the second was chosen. It must not
  // replace the plan of the second.
  await app.pass(1000)
  await app.tap('购票')
  expect(app.query()?.data).toContain('熊猫邮差')
  await app.back()
  await app.tap('熊猫邮差海报')
  expect(app.query()).toEqual({ movieId: '3', cinemaId: '1' })
})

test('a user without a phone binds one, and goes on to the seats', async () => {
  const app = await openApp('', { ...start, phone: null })
  const { token, user } = await control<SignIn>('signIn', { userId: 123 })
  // The sign-in is stored before the home is opened, so that the page starts with a user who has
  // no phone yet.
  storeSignIn(token, user)
  await app.open(home)
  await app.tap('购票')
  expect(app.path()).toBe('/packagesH/cinemaIndex/main')
  await app.fill('请输入手机号', '13800000099')
  await app.tap('获取验证码')
  const { code } = await control<{ code: string }>('smsCode', { phone: '13800000099' })
  await app.fill('验证码', code)
  // No second tap on 购票 is needed: filling in the code leads on to the seats.
  expect(app.path()).toBe('/packagesH/seatSelection/main')
})
