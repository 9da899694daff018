import { overlay } from './overlay'
import type { Position } from './position'
import { vendor } from './vendor'

export interface Place extends Position {
  name: string
  address: string
  city: string
}

/** Lets the user search for a place and choose it. */
export async function chooseLocation(near?: Position): Promise<Place | undefined> {
  const { default: PlaceChooser } = await import('./PlaceChooser.vue')
  return overlay<Place>(PlaceChooser, { near })
}

/** Shows a place, how far it is, and the way into the phone's own map. */
export async function openLocation(place: Omit<Place, 'city'>) {
  const { default: PlaceView } = await import('./PlaceView.vue')
  await overlay(PlaceView, { place })
}

/** The place at a position, with its city. */
export async function placeAt(position: Position): Promise<Place | undefined> {
  try {
    return await (await vendor()).placeAt(position)
  } catch {
    return undefined
  }
}
