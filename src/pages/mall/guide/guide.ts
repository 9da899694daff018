/*
 * Reads a mall's record and shows a place on the map for the guide pages.
 */
import { getMarketInfor } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import { dataOf, needed } from '@/backend/reply'
import { toast } from '@/host'
import { openLocation } from '@/platform/places'

export interface Whereabouts {
  name?: string
  addr?: string
  lat?: number
  lon?: number
}

export const readMall = async (id: Id) => needed((await dataOf(getMarketInfor({ id }))).market)

export function showOnMap({ name = '', addr = '', lat, lon }: Whereabouts) {
  // Both coordinates must be truthy, so a 0 counts as missing just like undefined and ends in the
  // toast.
  if (lat && lon) return openLocation({ name, address: addr, latitude: lat, longitude: lon })
  toast('暂无位置信息')
}
