/** The backgrounds of the invitation's poster and of the ranking. */
import type { Served } from '../../../core'
import { centred, glow, ground, light, line } from '../../../pictures/artwork'
import { sand, svg, wine } from '../../../pictures/canvas'
import { motif } from '../../../pictures/motifs'

/**
 * Shared by the poster and the head of the ranking. It comes first in both, because SVG paints
 * later shapes over earlier ones.
 */
const wineGround = ground('#6d1124', '#b52a46')

/** The app writes its slogan above the white card, and puts the code on it. */
const poster = () =>
  svg(
    375,
    727,
    `${wineGround}${glow(191, 321, 230, 0.06)}${glow(191, 321, 180, 0.08)}
<rect x="66" y="196" width="250" height="250" rx="24" fill="#fff"/>
${line('扫码逛商城，好物一起享', { x: 191, y: 492, size: 16, room: 300 }, `${light} ${centred}`)}
${motif('wrapped-gift', 96, 628, 76, -12)}${motif('money-bag', 191, 606, 116)}${motif('coin', 286, 632, 64, 14)}`,
  )

/**
 * Both glows and the trophy share the centre 580, 160, so they have to be moved together.
 */
const rankingHead = () =>
  svg(
    750,
    320,
    `${wineGround}${glow(580, 160, 190, 0.08)}${glow(580, 160, 130, 0.12)}${motif('trophy', 580, 160, 180)}`,
  )

/**
 * `x` is the middle of the step. A height of 140 puts its top at 240 - 140 = 100 and the medal's
 * centre at 56. The extra 20 reaches below the picture's edge at 240, which cuts off the lower
 * rounded corners.
 */
const step = (x: number, height: number, fill: string, medal: string) =>
  `<rect x="${x - 70}" y="${240 - height}" width="140" height="${height + 20}" rx="16" fill="${fill}"/>${motif(medal, x, 196 - height, 76)}`

/**
 * The winner stands in the middle, at half of 750. The centres are 146 apart and the steps 140
 * wide, which leaves gaps of 6.
 */
const podium = () =>
  svg(
    750,
    240,
    step(229, 90, sand, '2nd-place-medal') +
      step(375, 140, wine, '1st-place-medal') +
      step(521, 60, sand, '3rd-place-medal'),
  )

/**
 * Holds the functions themselves, so a picture is put together only when one of them is called.
 */
export const served: Served = {
  '/oss/mall/fenxiao_bg.png': poster,
  '/oss/mall/ranking.png': rankingHead,
  '/oss/mall/podium.png': podium,
}
