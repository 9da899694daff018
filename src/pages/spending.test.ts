import { afterEach, describe, expect, test, vi } from 'vitest'
import { setOut } from '@/testing/spender'
import { roads } from '@/testing/spendingRoads'
import { catchUp } from '../../sandbox/core'
import { orders } from '../../sandbox/subjects/common/orders/ledger'

afterEach(() => vi.restoreAllMocks())

const mishaps = [
  { mishap: 'its answer is lost', fault: { unanswered: true } },
  { mishap: 'the app is restarted while it is on its way', fault: { slow: 25_000 }, restarts: true },
]

describe.each(roads)('$name', road => {
  const cases = road.calls.flatMap(path => mishaps.map(mishap => ({ path, ...mishap })))

  test.each(cases)('is there once when $mishap ($path)', async ({ path, fault, restarts }) => {
    const { app, user, made, walk, wait } = await setOut(road)
    await app.control('nextCall', { path, ...fault })
    await walk()
    expect(app.sent(path)).toHaveLength(1)
    await (restarts ? app.reload() : wait(8))
    await wait(1)

    if (!user.knowsItIsDone) await walk().then(() => wait(7))
    await app.pass(25_000)
    catchUp()
    expect(Math.max(made(), user.sheetsPaid)).toBeLessThanOrEqual(1)
  })
})

const paidOnSheet = ['a cart', 'a vending machine', 'a bill', 'a delivery', 'a table’s bill', 'a ticket']

test.each(roads.filter(({ name }) => paidOnSheet.includes(name)))(
  '$name that is cancelled before its booking does not count as paid',
  async road => {
    const { app, walk, wait, paid } = await setOut(road)
    await walk()
    await app.tap('确认支付')
    await app.control('stepOrder', { id: orders()[0]?.id, step: 'cancel' })
    await app.pass(1000)
    expect(app.has('这笔支付没有入账')).toBe(true)
    await wait(4)
    expect(paid()).toBe(0)
  },
)
