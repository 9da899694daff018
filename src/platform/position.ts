import { isIos, isNative } from './system'
import { vendor } from './vendor'

/** A point in the "gcj02" coordinates in which maps of China are drawn. */
export interface Position {
  latitude: number
  longitude: number
}

/**
 * Where the phone is; nothing when it does not know or may not tell. Its time to find out, in ms, begins when the user
 * has decided whether it may.
 */
export async function currentPosition(patience = 5000): Promise<Position | undefined> {
  const end = Date.now() + patience
  const timeUp = new Promise<undefined>(resolve => setTimeout(resolve, patience))
  const known = await Promise.race([vendorsPosition().catch(() => undefined), timeUp])
  return known ?? phonesPosition(Math.max(end - Date.now(), 1000)).catch(() => undefined)
}

const vendorsPosition = async () => (await vendor()).position?.()

async function phonesPosition(timeout: number) {
  const measure = isNative && isIos ? measureOnIphone : measureInWebView
  const { coords } = await measure({ enableHighAccuracy: true, timeout, maximumAge: 60_000 })
  return toGcj02(coords)
}

type Measured = { coords: Position }

const measureInWebView = (options: PositionOptions) =>
  new Promise<Measured>((resolve, reject) => {
    // A browser's question can be left open. A phone's cannot, and its time limit waits for the answer.
    if (!isNative) setTimeout(reject, options.timeout)
    navigator.geolocation.getCurrentPosition(resolve, reject, options)
  })

/** Its web view would ask the user a second time, and again at each start. */
async function measureOnIphone(options: PositionOptions): Promise<Measured> {
  const { Geolocation } = await import('@capacitor/geolocation')
  return Geolocation.getCurrentPosition(options)
}

const { PI, sin, cos, sqrt, abs } = Math
const radians = (degrees: number) => (degrees * PI) / 180

/** The distance in kilometres. */
export function distance(from: Position, to: Position) {
  const start = radians(from.latitude)
  const end = radians(to.latitude)
  const turn = radians(from.longitude - to.longitude)
  const half = sin((start - end) / 2) ** 2 + cos(start) * cos(end) * sin(turn / 2) ** 2
  return 2 * 6378.137 * Math.asin(sqrt(half))
}

export function distanceText(from: Position, to: Position) {
  const metres = Math.round(distance(from, to) * 1000)
  return metres < 1000 ? `${metres} 米` : `${(metres / 1000).toFixed(1)} 公里`
}

const semiMajorAxis = 6378245
const eccentricity = 0.006693421622965943

/** Phones measure in WGS 84, from which maps of China are shifted by some hundred metres. */
export function toGcj02({ latitude, longitude }: Position): Position {
  if (longitude < 72.004 || longitude > 137.8347 || latitude < 0.8293 || latitude > 55.8271)
    return { latitude, longitude }
  const x = longitude - 105
  const y = latitude - 35
  const shared = 20 * (sin(6 * x * PI) + sin(2 * x * PI))
  const north =
    -100 +
    2 * x +
    3 * y +
    0.2 * y * y +
    0.1 * x * y +
    0.2 * sqrt(abs(x)) +
    (2 / 3) * (shared + waves(y, [20, 1], [40, 1 / 3], [160, 1 / 12], [320, 1 / 30]))
  const east =
    300 +
    x +
    2 * y +
    0.1 * x * x +
    0.1 * x * y +
    0.1 * sqrt(abs(x)) +
    (2 / 3) * (shared + waves(x, [20, 1], [40, 1 / 3], [150, 1 / 12], [300, 1 / 30]))
  const curve = 1 - eccentricity * sin(radians(latitude)) ** 2
  const meridian = (semiMajorAxis * (1 - eccentricity)) / curve ** 1.5
  const parallel = (semiMajorAxis / sqrt(curve)) * cos(radians(latitude))
  return {
    latitude: latitude + (north / meridian) * (180 / PI),
    longitude: longitude + (east / parallel) * (180 / PI),
  }
}

const waves = (at: number, ...heights: [height: number, frequency: number][]) =>
  heights.reduce((sum, [height, frequency]) => sum + height * sin(at * frequency * PI), 0)
