/*
 * Checks the shift into map coordinates and the wording of distances against fixed points.
 */
import { expect, test } from 'vitest'
import { distanceText, toGcj02 } from './position'

test('positions in China move to where its maps are drawn; others stay', () => {
  const shifted = toGcj02({ latitude: 39.915, longitude: 116.404 })
  expect(shifted.latitude).toBeCloseTo(39.916404, 6)
  expect(shifted.longitude).toBeCloseTo(116.410244, 6)
  // Longitude 2.2945 lies below the lower bound of 72.004, so both numbers come back unchanged.
  const paris = { latitude: 48.8584, longitude: 2.2945 }
  expect(toGcj02(paris)).toEqual(paris)
})

test('a distance reads in metres, then in kilometres', () => {
  const here = { latitude: 30, longitude: 120 }
  // 0.005° of latitude makes 556.6 m; 0.1° of longitude, shortened by cos 30°, makes 9.64 km.
  expect(distanceText(here, { latitude: 30.005, longitude: 120 })).toBe('557 米')
  expect(distanceText(here, { latitude: 30, longitude: 120.1 })).toBe('9.6 公里')
})
