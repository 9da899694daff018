/** Map tiles of a made-up town. Its streets run along the tiles' edges and through their middles, so they join. */
import { dice, type Served } from '../../../core'

const size = 256
const half = size / 2
const lots = ['#e9e5df', '#e9e5df', '#ece6dc', '#e6e2de', '#e9e5df', '#d5e6cf', '#efe3dc', '#cfe0ec']

/**
 * Draws a quarter of a tile. The lot is inset by 8 on each side, so two neighbours leave a street
 * 16 wide between them, across a tile's edge too. The lane runs down, across or not at all.
 */
function block(left: number, top: number, roll: (sides: number) => number) {
  const lane = 40 + roll(48)
  const lanes = [`M${left + lane} ${top}v${half}`, `M${left} ${top + lane}h${half}`, ''][roll(3)]
  return `<rect x="${left + 8}" y="${top + 8}" width="${half - 16}" height="${half - 16}" rx="6" fill="${lots[roll(lots.length)]}"/>
<path d="${lanes}" stroke="#faf8f5" stroke-width="6"/>`
}

function tile(address: string) {
  const [, x, y] = /^\d+\/(\d+)\/(\d+)\.svg$/.exec(address) ?? []
  if (!x || !y) return undefined
  const roll = dice(address)
  const blocks = [0, half].flatMap(left => [0, half].map(top => block(left, top, roll)))
  // An avenue depends on x alone or y alone, so it goes on unbroken into the next tile along its
  // way. With x = 4 and y = 6 a tile has both; with x = 5 and y = 7, neither.
  const avenues = [Number(x) % 2 ? '' : `M${half} 0v${size}`, Number(y) % 3 ? '' : `M0 ${half}h${size}`]
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}" width="${size}" height="${size}">
<path d="M0 0h${size}v${size}H0z" fill="#faf8f5"/>${blocks.join('')}
<path d="${avenues.join('')}" stroke="#f6dfae" stroke-width="11"/></svg>`
}

export const served: Served = { '/oss/tiles/': tile }
