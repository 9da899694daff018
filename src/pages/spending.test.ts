/*
 * Walks the app's ways of spending money and checks that a mishap does not make the user pay or
 * order twice. A road holds the steps and calls of one purchase. `setOut` opens the app for it and
 * gives back `walk` to take the steps, `wait` to let time go by, and `made` and `paid` to count
 * what came of it. `user.knowsItIsDone` tells whether the app has made the outcome clear, which
 * decides if a user would try again.
 */
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { needed } from '@/backend/reply'
import { goodsRoads } from '@/testing/spending/goodsRoads'
import { mealRoads } from '@/testing/spending/mealRoads'
import { memberRoads } from '@/testing/spending/memberRoads'
import { outingRoads } from '@/testing/spending/outingRoads'
import type { Road } from '@/testing/spending/road'
import { shopRoads } from '@/testing/spending/shopRoads'
import { setOut } from '@/testing/spending/spender'
import { catchUp } from '../../sandbox/core'
import { orders } from '../../sandbox/subjects/common/orders/ledger'

afterEach(() => vi.restoreAllMocks())

const roads = [...shopRoads, ...goodsRoads, ...mealRoads, ...outingRoads, ...memberRoads]
const roadNamed = (wanted: string) => needed(roads.find(({ name }) => name === wanted))

const mishaps = [
  { mishap: 'its answer is lost', fault: { unanswered: true } },
  { mishap: 'the app is restarted while it is on its way', fault: { slow: 25_000 }, restarts: true },
  {
    mishap: 'its answer comes behind another app, and the phone ends this one',
    fault: { slow: 1000 },
    restarts: true,
    leaves: true,
  },
]

describe.each(roads)('$name', road => {
  // Each call of a road meets each mishap, so a road with two calls gives 2 × 3 = 6 cases.
  const cases = road.calls.flatMap(path => mishaps.map(mishap => ({ path, ...mishap })))

  test.each(cases)('is there once when $mishap ($path)', async ({ path, fault, restarts, leaves }) => {
    const { app, user, made, walk, wait } = await setOut(road)
    await app.control('nextCall', { path, ...fault })
    await walk()
    // Shows that the walk did reach the faulty call, and that the app did not repeat it unasked.
    expect(app.sent(path)).toHaveLength(1)
    // The answer takes 1000 ms, so within these 3000 it arrives while the app is still in the
    // background.
    if (leaves) await app.leave().then(() => app.pass(3000))
    await (restarts ? app.reload() : wait(8))
    await app.comeBack()
    await wait(1)

    // Whoever has not learnt that it worked tries again, and this second walk is where a double
    // purchase would come from.
    if (!user.knowsItIsDone) await walk().then(() => wait(7))
    // A call slowed by 25 seconds may still be on its way, so the count has to wait for it.
    await app.pass(25_000)
    catchUp()
    // Neither the things made nor the sheets paid may exceed one. Zero passes, as a purchase may
    // also have come to nothing.
    expect(Math.max(made(), user.sheetsPaid)).toBeLessThanOrEqual(1)
  })
})

test.each([
  ['a draw', '上一次抽奖已经生效，结果请到抽奖兑换查看'],
  ['a cart', '上一次下单已经生效，结果请到订单列表查看'],
])('%s whose ending a restart has cut off is told of, before another is made', async (name, words) => {
  const { app, walk, wait } = await setOut(roadNamed(name))
  await walk()
  await wait(1)
  await app.reload()
  expect(app.has(words)).toBe(true)
})

test('with a full storage goods are sold, and a reload tells of those that it has cut off', async () => {
  const setItem = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  // This storage reads as empty and throws on writing, so what the reload tells cannot come from a
  // note kept there.
  vi.stubGlobal('localStorage', { getItem: () => null, removeItem() {}, clear() {}, setItem })
  // `restoreAllMocks` does not take back stubbed globals, so this test does it itself.
  onTestFinished(() => void vi.unstubAllGlobals())
  const { app, made, walk, wait } = await setOut(roadNamed('a cart'))
  await walk()
  await wait(1)
  await app.reload()
  expect([made(), app.text().includes('上一次下单已经生效')]).toEqual([1, true])
})

test.each(['a cart', 'a delivery'])(
  '%s that a restart has cut off is not told of when it was cancelled since',
  async name => {
    const { app, walk } = await setOut(roadNamed(name))
    await walk()
    await app.control('stepOrder', { id: orders()[0]?.id, step: 'cancel' })
    await app.reload()
    expect(app.text()).not.toContain('已经生效')
  },
)

const ticket = roadNamed('a ticket')
/**
 * The ticket is otherwise paid on the sheet. Its last step gives way to choosing the balance and
 * paying from it.
 */
const paidFromBalance = [
  ...['one goods', 'a meal eaten in', 'a bill from the balance'].map(roadNamed),
  { ...ticket, steps: [...ticket.steps.slice(0, -1), '余额', '去支付'] },
]

/** The order's answer is slow, and its user puts the phone away meanwhile. */
async function putAway(road: Road) {
  const journey = await setOut(road)
  await journey.app.control('nextCall', { path: road.calls[0], slow: 1000 })
  await journey.walk()
  await journey.app.leave()
  await journey.app.pass(3000)
  return journey
}

test.each(['one goods', 'a meal eaten in'])(
  '%s is paid from the balance with the phone put away',
  async name => {
    const { app, user, paid, wait } = await putAway(roadNamed(name))
    // Counted before the user comes back, so the payment has not waited for the screen.
    expect(paid()).toBe(1)
    await app.comeBack()
    await wait(1)
    expect(user.knowsItIsDone).toBe(true)
  },
)

test.each(['a cart', 'a delivery'])('the sheet for %s opens when its user is back', async name => {
  const { app, made } = await putAway(roadNamed(name))
  expect([made(), app.has('测试支付')]).toEqual([1, false])
  await app.comeBack()
  expect(app.has('测试支付')).toBe(true)
})

/** The network goes while the payment leaves, and is back before or after the order's own page has opened. */
async function leaveUnknown(road: Road, { arrives = true, isShown = false } = {}) {
  const journey = await setOut(road)
  const { app, walk, wait } = journey
  const { fetch: online } = globalThis
  let isOffline = false
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    // Once the road's last call has been tried, the network stays gone for the calls after it too.
    isOffline ||= String(request[0]).includes(road.calls.at(-1) ?? '')
    // With `arrives` the server gets the request and only the answer is lost; without it the
    // request does not leave the phone.
    const reply = (!isOffline || arrives) && (await online(...request))
    if (isOffline || !reply) throw new TypeError('offline')
    return reply
  })
  await walk()
  for (let waited = 0; waited < 9000 && !app.has('支付结果还不确定'); waited += 500) {
    await app.pass(500)
    expect(app.text()).not.toContain('请稍后重试')
  }
  expect(app.has('支付结果还不确定')).toBe(true)
  await app.tap('我知道了')
  // With `isShown` the network is back before the order's page loads; otherwise that page opens
  // offline and the network returns after it.
  if (isShown) vi.stubGlobal('fetch', online)
  await wait(3)
  vi.stubGlobal('fetch', online)
  return journey
}

test.each(paidFromBalance)(
  '$name whose payment ended unknown is told of before the same is sold again',
  async road => {
    const { user, paid, walk, wait } = await leaveUnknown(road)
    user.knowsItIsDone = false
    await walk()
    await wait(7)
    expect([user.knowsItIsDone, paid()]).toEqual([true, 1])
  },
)

test.each([
  ['cancelled it', { arrives: false }, ['取消订单', '确认'], '已取消'],
  ['seen it paid', { arrives: true }, [], '已付款'],
])(
  'an order whose payment ended unknown is not told of when the user has %s',
  async (_, how, taps, status) => {
    const { app, user, made, walk } = await leaveUnknown(roadNamed('one goods'), { ...how, isShown: true })
    await app.tapAll(...taps)
    expect(app.has(status)).toBe(true)
    user.knowsItIsDone = false
    await walk()
    // The second purchase is a new one that the user wants, so two are made and no warning holds
    // it up.
    expect([made(), app.text().includes('已经生效')]).toEqual([2, false])
  },
)

const paidOnSheet = [
  'a cart',
  'a vending machine',
  'a bill',
  'a delivery',
  'a table’s bill',
  'a ticket',
  'a sign-up with a fee',
]

test.each(paidOnSheet.map(roadNamed))(
  '$name that is cancelled before its booking does not count as paid',
  async road => {
    const { app, walk, wait, paid } = await setOut(road)
    await walk()
    await app.tap('确认支付')
    // The order is cancelled after the user has confirmed the payment and before it is booked.
    await app.control('stepOrder', { id: orders()[0]?.id, step: 'cancel' })
    await app.pass(1000)
    expect(app.has('这笔支付没有入账')).toBe(true)
    await wait(4)
    expect(paid()).toBe(0)
  },
)
