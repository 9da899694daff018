import { fetchedOverlay } from './fetchedOverlay'
import type { Position } from './position'
import { vendor } from './vendor'

export interface Place extends Position {
  name: string
  address: string
  city: string
}

const placeChooser = () => import('./PlaceChooser.vue')
const placeView = () => import('./PlaceView.vue')

/** Lets the user search for a place and choose it. */
export const chooseLocation = () => fetchedOverlay<Place>(placeChooser)

/** Shows a place, how far it is, and the way into the phone's own map. */
export const openLocation = (place: Omit<Place, 'city'>) => fetchedOverlay<void>(placeView, { place })

/** The place at a position, with its city. */
export async function placeAt(position: Position): Promise<Place | undefined> {
  try {
    return await (await vendor()).placeAt(position)
  } catch {
    return undefined
  }
}
