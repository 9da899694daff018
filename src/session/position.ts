import { placeAt } from '@/platform/places'
import { currentPosition } from '@/platform/position'
import { briefly } from '@/utils/briefly'
import { commit } from './store'

/** Finds out where the user is, and tells whether it did. */
export async function loadLocation(patience?: number) {
  const position = await currentPosition(patience)
  if (!position) return false
  // Distances need no city.
  const place = await briefly(placeAt(position))
  commit('setTab', { ...position, city: place?.city ?? '' })
  return true
}

/** The same for a page that waits: a phone that takes too long counts as one that doesn't tell. */
export const locateBriefly = () => loadLocation(3000)
