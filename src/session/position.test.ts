/*
 * Checks loadLocation against a faked browser geolocation: once with a place lookup that fails,
 * once with a phone that never answers.
 */
import { expect, test, vi } from 'vitest'
import { openApp } from '@/testing/openApp'
import testVendor from '../platform/testVendor'
import { loadLocation } from './position'
import { getters } from './store'

type Hear = (position: { coords: { latitude: number; longitude: number } }) => void

const phoneTells = (getCurrentPosition: (hear: Hear) => void) =>
  vi.spyOn(navigator, 'geolocation', 'get').mockReturnValue(Object({ getCurrentPosition }))

test('a position is kept without its city, and an open permission prompt is not waited for', async () => {
  const app = await openApp()
  vi.spyOn(testVendor, 'placeAt').mockRejectedValueOnce(new Error())
  phoneTells(hear => hear({ coords: { latitude: 48, longitude: 2 } }))
  expect(await loadLocation()).toBe(true)
  expect(getters.getTab()).toMatchObject({ latitude: 48, longitude: 2 })

  const asked = phoneTells(() => {})
  // Not awaited yet: the patience of 5000 ms runs on the fake clock, which moves on only in `pass`
  // below, so awaiting here would hang.
  const waiting = loadLocation()
  await app.pass(5000)
  expect(await waiting).toBe(false)
  asked.mockRestore()
})
