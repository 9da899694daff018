import { parkList } from '@/backend/parking'
import { dataOf } from '@/backend/reply'
import { getters } from '@/session'
import { locateBriefly } from '@/session/position'

export const readCarParks = async (mainId?: string) => (await dataOf(parkList({ mainId }))).parkingList ?? []

/** Asks the phone where it is, unless that is known. */
export const locateOnce = () => getters.getTab() || locateBriefly()
