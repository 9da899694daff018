/*
 * Draws a short video of wine swirling in a glass and serves it under a fixed address. The picture
 * is computed point by point as a function of position and time, with no stored file, and the
 * finished bytes are kept for later requests.
 */
import type { Served } from '../../../core'
import { type Colour, film } from '../../../pictures/film'

export const clipAddress = '/oss/static/video/wine.mp4'

const { abs, hypot, max, min, sin, PI } = Math

/** Lays a colour over another where `depth` is positive, with a soft edge. */
function lay(below: Colour, [red, green, blue]: Colour, depth: number, strength = 1): Colour {
  // Depth 0 gives half cover; about 0.0033 to either side it is full or nothing, which makes the
  // soft edge.
  const part = strength * max(0, min(1, 0.5 + depth * 150))
  const mix = (from: number, to: number) => from + (to - from) * part
  return [mix(below[0], red), mix(below[1], green), mix(below[2], blue)]
}

/** Wine that swirls in its glass. */
function swirl(x: number, y: number, time: number): Colour {
  const glow = max(0, 1 - hypot(x, y + 0.15))
  const room: Colour = [36 + 130 * glow, 26 + 96 * glow, 26 + 70 * glow]
  // Each shape is positive inside and negative outside. `min` intersects two shapes, here an oval
  // cut off at the rim, and `max` below joins them.
  const bowl = min(0.25 - hypot(x, (y + 0.22) * 0.8), y + 0.44)
  const stem = min(0.012 - abs(x), 0.16 - abs(y - 0.24))
  const foot = 0.022 - hypot(x * 0.14, y - 0.4)
  // Both waves complete whole turns as time grows by 1, so the surface is then back where it
  // began.
  const level = -0.18 + 0.35 * x * sin(2 * PI * time) + 0.008 * sin(18 * x + 4 * PI * time)
  const glass = lay(room, [255, 248, 240], max(bowl, stem, foot), 0.4)
  // Shrinking the bowl by 0.012 leaves a rim of bare glass around the wine, and y grows downwards,
  // so y - level is positive below the surface.
  return lay(glass, [130 - 180 * y, 22, 48], min(bowl - 0.012, y - level))
}

let bytes: Uint8Array<ArrayBuffer> | undefined

function clip() {
  // Filming happens on the first request only; later ones get the same bytes.
  bytes ??= film(swirl)
  return bytes
}

export const served: Served = { [clipAddress]: () => ({ type: 'video/mp4', bytes: clip() }) }
