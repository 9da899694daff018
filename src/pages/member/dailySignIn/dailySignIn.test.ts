/*
 * Checks the daily sign-in around its seven-day streak: the bonus, the fresh start afterwards, and
 * answers that are refused or lost. The helper after() opens the page on a fixed day with a filled
 * streak, and setClock or pass then moves the time on. Expected points are matched by their number
 * of digits, since that tells a plain reward from one with a bonus.
 */
import { expect, test } from 'vitest'
import { getUserPoint } from '@/backend/restaurants'
import { asUser } from '@/session'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
const page = '/packagesD/signIn/main'
const signIn = '/usersign/userSign.json'

const after = (days: number) =>
  openApp(page, { phone, today: '2026-05-06', before: () => control('fillStreak', { phone, days }) })

// Five days before make today the sixth, with plain points; six make it the seventh, with "+10"
// and vouchers.
test.each([
  [5, /并获赠\s*\d积分/, false],
  [6, /并获赠\s*\d\+10积分/, true],
])(
  'after %i days the sign-in tells its points, and vouchers only where it has some',
  async (days, won, hasVouchers) => {
    const app = await after(days)
    await app.tap('签到')
    expect(app.text()).toMatch(won)
    expect([app.has('[通用] 全部可用'), app.has('[停车] 全部可用')]).toEqual([hasVouchers, hasVouchers])
    expect(app.text()).toContain(`已连续签到${days + 1}天`)
    expect(app.text()).toMatch(/今日已签到 \+ \d+积分/)
  },
)

// Six days and today fill the week, so the next day starts at 0. Three days and today make 4, but
// the 7th is skipped, so the 8th starts at 0 too.
test.each([
  ['a full week', 6, '2026-05-07T10:00'],
  ['a missed day', 3, '2026-05-08T10:00'],
])('the streak starts anew after %s', async (_, days, to) => {
  const app = await after(days)
  await app.tap('签到')
  await app.tap('知道了')
  await app.control('setClock', { to })
  await app.pullDown()
  expect(app.text()).toContain('已连续签到0天')
  await app.tap('签到')
  expect(app.text()).toContain('已连续签到1天')
})

test('a refused sign-in wins nothing, and one whose answer is lost is found with its bonus counted once', async () => {
  const app = await after(6)
  await app.control('nextCall', { path: signIn, state: 402, msg: '活动已暂停' })
  await app.tap('签到')
  expect([app.has('活动已暂停'), app.has('恭喜')]).toEqual([true, false])

  await app.control('nextCall', { path: signIn, unanswered: true })
  await app.tap('签到')
  // The points looked up already hold the bonus, so one sum such as 15 is shown, without another
  // "+10".
  expect(app.text()).toMatch(/并获赠\s*1\d积分/)
  expect(app.sent(signIn)).toHaveLength(2)
})

test('what has changed since the page opened counts', async () => {
  // Ten seconds before midnight: the page still counts six days, but by the time of the press a
  // day has been missed.
  const today = '2026-05-06T23:59:50'
  const app = await openApp(page, { phone, today, before: () => control('fillStreak', { phone, days: 6 }) })
  await app.pass(20_000)
  await app.tap('签到')
  expect(app.text()).toMatch(/已连续签到1天.*并获赠\s*\d积分/s)

  await app.tap('知道了')
  await app.control('setClock', { to: '2026-05-08T10:00' })
  await app.pullDown()
  // Signs in behind the page's back, so the press is refused and the page must read the state
  // again without showing a reward.
  await asUser(getUserPoint)
  await app.tap('签到')
  expect(app.text()).toMatch(/已连续签到2天.*今日已签到/s)
  expect(app.has('恭喜')).toBe(false)
})

test('a state that has not come shows neither figures nor the button', async () => {
  const before = () => control('nextCall', { path: '/usersign/userSignInfo.json', lost: true })
  const app = await openApp(page, { phone, before })
  expect([app.has('没有加载成功'), app.has('已连续签到')]).toEqual([true, false])
  expect(app.text()).toContain('300积分+¥9.90')
})
