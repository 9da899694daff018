import { placeAt } from '@/platform/places'
import { currentPosition } from '@/platform/position'
import { briefly } from '@/utils/briefly'
import { commit } from './store'

/** Finds out where the user is, and tells whether it did. */
export async function loadLocation(patience = 5000) {
  const end = Date.now() + patience
  const position = await currentPosition(patience)
  if (!position) return false
  // Distances need no city, so its name has what is left of the time, or a second where the user was asked meanwhile.
  const left = end - Date.now()
  const place = await briefly(placeAt(position), left > 0 ? left : 1000)
  commit('setTab', { ...position, city: place?.city ?? '' })
  return true
}

/** The same for a page that waits: a phone that takes too long counts as one that doesn't tell. */
export const locateBriefly = () => loadLocation(3000)
