/*
 * Runs the repeated asking for a push id on a fake clock, with the vendor's module replaced by one
 * mock function that each test scripts.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pushClientId } from './push'

/**
 * Hoisted because `vi.mock` moves above the imports, and its factory needs `ask` by then.
 */
const ask = vi.hoisted(() => vi.fn<() => Promise<string>>())
vi.mock('@vendor', () => ({ default: { pushClientId: ask } }))

beforeEach(() => {
  vi.useFakeTimers()
  ask.mockReset()
})
afterEach(() => {
  vi.useRealTimers()
})

test('an answer without an id is asked for again, with growing pauses, a few times only', async () => {
  const times: number[] = []
  ask.mockImplementation(async () => {
    times.push(Date.now())
    return ''
  })
  const answer = pushClientId()
  // Also runs the timers that the loop sets only after an earlier pause has ended.
  await vi.runAllTimersAsync()
  expect(await answer).toBe('')
  const pauses = times.slice(1).map((time, index) => time - (times[index] ?? 0))
  expect(pauses).toEqual([1000, 5000, 30000, 120000])
})

test('the asking ends with the first id, and with a failed request', async () => {
  ask.mockResolvedValueOnce('').mockResolvedValueOnce('phone-1')
  const answer = pushClientId()
  await vi.runAllTimersAsync()
  expect(await answer).toBe('phone-1')

  ask.mockReset().mockRejectedValue(new Error('no service'))
  // Needs no timers run: the first request leaves without a pause, and its rejection ends the
  // loop.
  expect(await pushClientId()).toBe('')
  expect(ask).toHaveBeenCalledTimes(1)
})
