import type { Served } from '../../../core'
import { svg, wine } from '../../../pictures/canvas'

const seat = (x: number, look: string) => `<rect x="${x}" y="18" width="52" height="52" rx="14" ${look}/>`

/** A chosen seat, an empty one that is crossed out, and a sold one. */
const gap = svg(
  200,
  88,
  `${seat(10, `fill="${wine}"`)}${seat(74, `fill="none" stroke="${wine}" stroke-width="2" stroke-dasharray="5 4"`)}${seat(138, 'fill="#8d8281"')}
<g fill="none" stroke-width="4" stroke-linecap="round"><path d="m25 45 8 8 14-17" stroke="#fff"/><path d="m91 35 18 18m0-18L91 53" stroke="${wine}"/></g>`,
)

export const served: Served = { '/oss/static/icon/not.png': () => gap }
