import { placeAt } from '@/platform/places'
import { currentPosition } from '@/platform/position'
import { commit } from './store'

/** Finds out where the user is, and tells whether it did. */
export async function loadLocation() {
  const position = await currentPosition()
  const place = position && (await placeAt(position))
  if (place) commit('setTab', { ...position, city: place.city })
  return Boolean(place)
}
