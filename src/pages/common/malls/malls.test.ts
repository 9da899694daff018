/*
 * Checks how malls and car parks are sorted by distance, and how today's hours are worded.
 * Distances are measured from the position in the session, which the first test sets and the
 * second needs to be absent.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { commit } from '@/session'
import { todaysHours } from './mallWords'
import { distanceTo, distanceToPark, mallsByDistance, parksByDistance } from './nearby'

afterEach(() => {
  // An empty position is falsy, so `distanceTo` returns nothing again for the next test.
  commit('setTab', '')
  vi.useRealTimers()
})

/**
 * Takes a degree of latitude as 111.32 km, so `north(2)` lies 2 km north of latitude 23.
 */
const north = (km: number) => 23 + km / 111.32
const malls = [12, 0.8, undefined, 5.2].map((km, id) => ({ id, lat: km && north(km), lon: 113 }))
const parks = [{ marketId: 1, coordinateY: north(2), coordinateX: 113 }, { marketId: 2 }]

test('malls come nearest first by number, and car parks without coordinates before all', () => {
  commit('setTab', { latitude: 23, longitude: 113, city: '广州市' })
  // Sorted as text, '12.0' would come before '5.2'. The mall without a latitude has no distance
  // and goes last.
  expect(mallsByDistance(malls).map(distanceTo)).toEqual(['0.8', '5.2', '12.0', undefined])
  expect(parksByDistance(parks).map(distanceToPark)).toEqual(['0', '2.0'])
})

test('without a position there is no distance, and the order stays', () => {
  expect(mallsByDistance(malls)).toEqual(malls)
  expect(parksByDistance(parks)).toEqual(parks)
  expect([...malls.map(distanceTo), ...parks.map(distanceToPark)].filter(Boolean)).toEqual([])
})

test('the hours are those of the day of the week', () => {
  // The faked day is a Tuesday, so Monday's hours must not appear.
  vi.setSystemTime('2026-05-05T12:00')
  const marketTime = { monTime1: '9:00', monTime2: '21:00', tuesTime1: '10:00', tuesTime2: '22:00' }
  expect([todaysHours({ id: 1, marketTime }), todaysHours({ id: 1 })]).toEqual(['10:00-22:00', '全天'])
})
