import { distance } from '@/platform/position'

/** The distance between two points given in degrees, as kilometres with one decimal. */
export function geoDistance(lat1: number, lng1: number, lat2: number, lng2: number) {
  const far = distance({ latitude: lat1, longitude: lng1 }, { latitude: lat2, longitude: lng2 })
  return (Math.round(far * 10000) / 10000).toFixed(1)
}
