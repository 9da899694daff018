/*
 * Checks that `currentPosition` still gives the position when the stubbed plug-in answers long
 * after the time limit.
 */
import { expect, test, vi } from 'vitest'
import { currentPosition } from './position'

const getCurrentPosition = vi.hoisted(() => vi.fn())
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true, getPlatform: () => 'ios' },
}))
vi.mock('@capacitor/geolocation', () => ({ Geolocation: { getCurrentPosition } }))
vi.mock('@vendor', () => ({ default: {} }))

test('an iPhone asks the user once, and the time that the answer takes is not counted', async () => {
  vi.useFakeTimers()
  const paris = { latitude: 48.8584, longitude: 2.2945 }
  // `setTimeout` hands its third argument to `resolve`, so the plug-in answers with `{ coords:
  // paris }`.
  getCurrentPosition.mockImplementation(
    () => new Promise(resolve => setTimeout(resolve, 30_000, { coords: paris })),
  )
  const found = currentPosition(3000)
  // Ten times the 3000 ms that were asked for.
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await found).toEqual(paris)
  expect(getCurrentPosition).toHaveBeenCalledWith(expect.objectContaining({ timeout: 3000 }))
})
