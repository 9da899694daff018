import type { CarParkRow, MallInfo } from '@/backend/records/common/malls'
import { getters } from '@/session'
import { geoDistance } from '@/utils/distance'

/** Kilometres from the user, with one decimal; nothing while either position is unknown. */
export function distanceTo({ lat, lon }: Pick<MallInfo, 'lat' | 'lon'>) {
  const here = getters.getTab()
  if (here && lat && lon) return geoDistance(lat, lon, here.latitude, here.longitude)
}

/** A car park without coordinates counts as right here. */
export function distanceToPark({ coordinateX, coordinateY }: CarParkRow) {
  if (getters.getTab()) return distanceTo({ lat: coordinateY, lon: coordinateX }) ?? '0'
}

/** Rows at the same distance keep their order, and those at an unknown one come last. */
function nearestFirst<Row>(rows: Row[], distanceOf: (row: Row) => string | undefined) {
  const away = (row: Row) => Number(distanceOf(row) ?? Number.MAX_VALUE)
  return [...rows].sort((one, other) => away(one) - away(other))
}

export const mallsByDistance = (malls: MallInfo[] = []) => nearestFirst(malls, distanceTo)

export const parksByDistance = (parks: CarParkRow[] = []) => nearestFirst(parks, distanceToPark)
