/*
 * Plays the lottery pages as a user would, and checks the words of chances and winners on their
 * own. A draw is decided on the server beforehand with decideDraw, started by a tap, and followed
 * with app.pass through the time that the balls take. What the server was really asked is read
 * from app.sent, which is how the tests prove that a tap did not draw twice. The later tests cover
 * the ticker, the won prizes, the list of lotteries and the demonstration.
 */
import { expect, test } from 'vitest'
import { myPoint } from '@/backend/mall'
import type { SignIn } from '@/backend/records/common/accounts'
import { asUser, storeSignIn } from '@/session'
import { phone } from '@/testing/meals'
import { type App, control, openApp } from '@/testing/openApp'
import { chancesOf, tickerLines } from './lotteryWords'

const begin = '/lottery/beginLottery.json'
const prizes = '/packagesG/lotteryExchange/main'

const openLottery = (id = 851) => openApp(`/packagesG/lotteryIndex/main?id=${id}`, { phone })

/**
 * The 5000 ms are the 4000 ms of swirling and the 1000 ms of waiting in useDraw, so the result is
 * on the screen afterwards. It stays open, and the caller has to tap it away before the next draw.
 */
async function draw(app: App, outcome: string) {
  await app.control('decideDraw', { lotteryId: 851, outcome })
  await app.tap('开始抽奖')
  await app.pass(5000)
}

// An extractNumber of 0 means no limit, and then reCount is ignored. The daily number is told only
// before the first draw, and a missing reCount counts as 0.
test.each([
  [{ extractNumber: 0, participationNum: 0, reCount: 2 }, '本场抽奖不限制抽奖次数！'],
  [{ extractNumber: 3, participationNum: 0, reCount: 2 }, '一天3次,您还有2次抽奖机会'],
  [{ extractNumber: 3, participationNum: 1 }, '您还有0次抽奖机会'],
])('the chances of %o', (lottery, words) => expect(chancesOf(lottery)).toBe(words))

// Whether the first line is repeated depends on the winners before doubles are dropped: [1, 1] has
// two winners but one number, and still makes two lines.
test.each([
  [[1], [1]],
  [
    [1, 1],
    [1, 1],
  ],
  [
    [1, 2, 1, 3],
    [1, 2, 3, 1],
  ],
])('the winners %j make the lines %j', (winners, lines) => {
  const list = winners.map(nth => ({ memberPhone: `1381234000${nth}` }))
  expect(tickerLines(list)).toEqual(lines.map(nth => `138****000${nth}`))
})

test('one draw for all taps until the result; then points, chances and winners have changed', async () => {
  const app = await openLottery()
  // The points are read before the draw, as the last check compares against them.
  const { point = 0 } = await asUser(myPoint)
  await app.control('decideDraw', { lotteryId: 851, outcome: 'points' })
  await app.control('nextCall', { path: begin, late: 500 })
  // The answer comes at 500 ms, the ball drops at 4500 and the result shows at 5500. The taps fall
  // at 0, 500 and 4500 ms, and the loop ends at 5400, with the ball out but no result yet. The 100
  // ms below complete the time.
  for (const pause of [500, 4000, 900]) {
    await app.tap('开始抽奖')
    await app.pass(pause)
  }
  expect([app.sent(begin).length, app.has('摇出的球'), app.has('恭喜你')]).toEqual([1, true, false])
  await app.pass(100)
  // Points are won without an operationHint, so no bracket may follow the prize, unlike the coupon
  // in the next test.
  expect(app.text()).toMatch(/恭喜你，中奖了！\s*奖品：50积分(?!\()/)
  await app.tap('我知道了')
  expect(app.text()).toMatch(/一天3次,您还有2次抽奖机会.*138\*{4}0021手机用户/s)
  expect((await asUser(myPoint)).point).toBe(point + 50)
})

test("the day's chances run out, a refusal frees the button, and the next day brings new ones", async () => {
  const app = await openLottery()
  for (let nth = 0; nth < 3; nth++) {
    await draw(app, 'nothing')
    expect(app.text()).toMatch(/很遗憾，未中奖！\s*请再接再厉/)
    await app.tap('我知道了')
  }
  await app.tap('开始抽奖')
  // The refusal comes without any pass of time: the balls swirl only once a prize has arrived.
  expect([app.has('今天的抽奖机会已用完'), app.has('摇奖中')]).toEqual([true, false])
  // 86,400,000 ms are one day, which moves the server to a date with no draws yet.
  await app.control('setClock', { to: new Date(Date.now() + 86_400_000).toISOString() })
  await draw(app, 'coupon')
  expect(app.text()).toContain('奖品：全场通用满150减15(已放入我的优惠券)')
})

test('a draw without an answer is never called lost, and is repeated only when asked, also after a restart', async () => {
  const app = await openLottery()
  await app.control('nextCall', { path: begin, unanswered: true })
  await draw(app, 'goods')
  expect([app.has('结果还不确定'), app.has('未中奖')]).toEqual([true, false])
  await app.tap('去查看')
  expect([app.path(), app.has('奖品: 头戴式降噪耳机')]).toEqual([prizes, true])
  await app.back()
  // The doubt has to outlive the reload: the next tap asks first and sends nothing, so the count
  // stays at 1 until the user agrees.
  await app.reload()
  await app.tap('开始抽奖')
  expect([app.has('上一次抽奖没有收到答复'), app.sent(begin).length]).toEqual([true, 1])
  await app.tap('再次提交')
  expect(app.sent(begin)).toHaveLength(2)
})

test('the last piece of a prize is won once', async () => {
  const app = await openLottery()
  await app.control('decideDraw', { lotteryId: 851, outcome: 'goods' })
  await draw(app, 'goods')
  expect(app.has('奖品：头戴式降噪耳机')).toBe(true)
  // The server was told twice to let goods win, here above and inside draw, yet the second draw
  // finds no piece left.
  await app.tapAll('我知道了', '开始抽奖')
  await app.pass(5000)
  expect(app.has('很遗憾，未中奖！')).toBe(true)
})

test('a user without a phone binds one before drawing', async () => {
  const app = await openLottery()
  const { token, user } = await app.control<SignIn>('signIn', { userId: 123 })
  // The page was opened by a user with a phone. Storing another sign-in changes the user beneath
  // it, so the check for a phone has to happen at the tap.
  storeSignIn(token, user)
  await app.tap('开始抽奖')
  expect([app.has('请填写手机短信验证码'), app.sent(begin)]).toEqual([true, []])
})

test('the ticker loops, rests under a finger, and starts over on return', async () => {
  const app = await openLottery()
  // Gives the index of the line that is not hidden from screen readers, or -1 if there is none.
  const shown = () =>
    [...document.querySelectorAll('.ticker li')].findIndex(
      line => line.getAttribute('aria-hidden') === 'false',
    )
  const touch = (type: string) => document.querySelector('.ticker')?.dispatchEvent(new Event(type))
  // Six steps in 12 seconds make 2 seconds a line. Four more seconds go past the end of the loop
  // to index 1, where the finger holds it for 6 seconds that would otherwise be three steps.
  await app.pass(12_000)
  expect(shown()).toBe(6)
  await app.pass(4000)
  touch('touchstart')
  await app.pass(6000)
  expect(shown()).toBe(1)
  touch('touchend')
  await app.pass(2000)
  expect(shown()).toBe(2)
  await app.tap('抽奖兑换')
  await app.back()
  expect(shown()).toBe(0)
})

test('an unknown lottery says so, and offers no draw', async () => {
  const app = await openLottery(1)
  expect([app.has('温馨提示'), app.has('抽奖活动不存在'), app.has('开始抽奖')]).toEqual([true, true, false])
})

test('prizes come in pages, and open the goods or the dish that they give', async () => {
  const app = await openApp(prizes, { phone })
  expect(app.text()).toMatch(/砂糖橘 2.5kg\s*兑换有效截止：[\d-]+ 23:59:00\s*已失效/)
  await app.reachBottom()
  await app.reachBottom()
  expect([app.text().match(/奖品: /g)?.length, app.has('没有更多数据了!')]).toEqual([12, true])
  await app.tap('兑奖', 0)
  // Goods and dishes name their parameters differently: id with winningId for goods, itemId with
  // bingoID for a dish.
  expect(app.query()).toEqual({ id: '554', winningId: '23' })
  await app.back()
  await app.tap('兑奖', 1)
  expect(app.query()).toEqual({ itemId: '714', bingoID: '21' })
})

test("the widget's list holds every lottery", async () => {
  const app = await openApp(
    ({ list }) => list.find(({ address }) => address.includes('lotteryList'))?.address ?? '',
    {
      phone,
      // The address is not fixed here: it is picked from the list that this call returns, by the
      // part lotteryList.
      before: () => control<{ list: { address: string }[] }>('samples'),
    },
  )
  // The second lottery is not on the first page, so it appears only after the bottom has been
  // reached.
  expect([app.has('幸运抽奖'), app.has('开业幸运星')]).toEqual([true, false])
  await app.reachBottom()
  await app.tap('开业幸运星')
  await app.tap('开始抽奖')
  expect(app.has('抽奖活动已结束')).toBe(true)
})

test('the demonstration drops a ball that names its prize', async () => {
  const app = await openApp('/packagesF/lottery/main')
  await app.tap('开始抽奖')
  await app.pass(3000)
  await app.tap('摇出的球')
  expect(app.has('奖品：iphone20')).toBe(true)
})
