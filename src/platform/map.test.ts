/*
 * Shows markers twice in a detached element; the text left there proves that the first are gone
 * and that tags aren't parsed.
 */
import { expect, test } from 'vitest'
import { createMap } from './map'

test('markers are replaced, and a label from the server stays text', () => {
  const ground = document.createElement('div')
  const here = { latitude: 23.1, longitude: 113.3 }
  const map = createMap(ground, here)
  map.showMarkers([{ ...here, icon: 'shop.png', label: '商家已接单' }])
  map.showMarkers([{ ...here, icon: 'rider.png', label: '<b>配送中</b>' }])
  expect(ground.textContent).toBe('<b>配送中</b>')
  map.remove()
})
