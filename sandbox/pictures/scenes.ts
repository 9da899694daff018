/*
 * Draws the brand's mark, shops, people, banners, a receipt and two placeholders as SVG strings.
 * Drawings that take a seed hand it to `pick`, which wraps round at the end of a list, so a number
 * keeps its picture; the others are constant. Within a drawing the order of the elements matters,
 * since later ones cover earlier ones.
 */
import { cream, pick, sand, svg, wine } from './canvas'

/** The mark of Orvessa: a drop of wine that holds a glass. */
const drop = `<path fill="${wine}" d="M50 6C62 24 82 42 82 63a32 32 0 0 1-64 0C18 42 38 24 50 6z"/>
<path fill="none" stroke="#fff" stroke-width="3.5" stroke-linecap="round" stroke-linejoin="round" d="M38 42h24c2 15-3 24-12 24s-14-9-12-24zM50 66v15M41 81h18"/>
<path fill="#fff" d="M40 53q5-3 10 0t10 0c-1 7-4 10.5-10 10.5S41 60 40 53z"/>`

export const mark = () => svg(100, 100, drop)

/**
 * The drop's middle, x = 50, lands at 38 + 50 * 1.24 = 100, and its lowest point, y = 95, at about
 * 128, which leaves room for the name below.
 */
export const logo = () =>
  svg(
    200,
    200,
    `<path fill="#fff" d="M0 0h200v200H0z"/><g transform="translate(38 10) scale(1.24)">${drop}</g>
<text x="100" y="167" fill="${wine}" font-family="Georgia, 'Noto Serif', serif" font-size="33" letter-spacing="1.5" text-anchor="middle">Orvessa</text>`,
  )

/**
 * As long as `shopEmblems` and read with the same seed, so each colour stays with one emblem:
 * seeds 2 and 9 both give the third of each. A list of another length would mix the pairs.
 */
const shopColours = [wine, '#3f5d4c', '#b4713d', '#3d4f73', '#7a5a86', '#a2843b', '#2f6a72']
/**
 * Only strokes show, as the group around them has no fill. The small circles are arcs that end .1
 * beside their start, because SVG leaves out an arc whose two ends coincide; `z` closes the gap.
 */
const shopEmblems = [
  '<path d="M100 52v14M76 84h48M84 104h32M92 124h16M76 84a8 8 0 1 0 .1 0zM100 84a8 8 0 1 0 .1 0zM124 84a8 8 0 1 0 .1 0zM88 106a8 8 0 1 0 .1 0zM112 106a8 8 0 1 0 .1 0zM100 128a8 8 0 1 0 .1 0z"/>',
  '<path d="M48 132 84 76l22 34 14-20 32 42zM128 68a10 10 0 1 0 .1 0z"/>',
  '<path d="M100 146C60 124 62 84 100 54c38 30 40 70 0 92zM100 146V84M100 112l16-14M100 124l-16-14"/>',
  '<path d="M78 56h44c6 32-4 50-22 50S72 88 78 56zM100 106v34M82 140h36M77 76h46"/>',
  '<path d="M122 62a44 44 0 1 0 20 64 38 38 0 0 1-20-64z"/>',
  '<path d="M68 60h64q14 40 0 80H68q-14-40 0-80zM62 84h76M62 116h76"/>',
  '<path d="M48 86q13-14 26 0t26 0 26 0 26 0M48 108q13-14 26 0t26 0 26 0 26 0M48 130q13-14 26 0t26 0 26 0 26 0"/>',
]

export const shop = (seed: number) =>
  svg(
    200,
    200,
    `<path fill="${pick(shopColours, seed)}" d="M0 0h200v200H0z"/>
<g fill="none" stroke="${cream}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round">${pick(shopEmblems, seed)}<circle cx="100" cy="100" r="80" stroke-width="2" opacity=".5"/></g>`,
  )

const crop = 'M62 92c-4-40 18-54 38-54s42 14 38 54c-4-12-10-20-14-24-16 6-40 4-50-2-6 8-10 16-12 26z'
const bob = 'M58 128c-10-60 8-92 42-92s52 32 42 92h-18V76c-14 2-34-2-42-12-2 8-6 12-8 14v50z'
const bun = 'M100 20a13 13 0 1 1-.1 0zM62 90c-4-38 16-50 38-50s42 12 38 50c-6-20-18-30-38-30s-32 10-38 30z'
const short = 'M61 84c0-32 16-46 39-46s39 14 39 46c-4-8-6-14-8-18H69c-2 4-4 10-8 18z'
/**
 * Four styles fill seven places, so the bun, listed once, comes up half as often as each of the
 * others.
 */
const hair = [short, bob, crop, short, bun, crop, bob]

/**
 * Doubling the seed walks through the clothes in another order than the grounds. Seed 8 gives,
 * counted from 0, ground 3, clothes 16 % 5 = 1, hair colour 2 and hair 1, the bob. The hair
 * follows the face so that it covers the forehead.
 */
export const person = (seed: number) =>
  svg(
    200,
    200,
    `<path fill="${pick(['#f0dfd8', '#dfe7df', '#e6e0ec', '#efe6d2', '#dbe6ea'], seed)}" d="M0 0h200v200H0z"/>
<path fill="${pick([wine, '#44604f', '#3d4f73', '#c08a4a', '#5c5560'], seed * 2)}" d="M30 200c2-40 28-54 70-54s68 14 70 54z"/>
<path fill="#e3b596" d="M86 118h28v30a14 12 0 0 1-28 0z"/><ellipse cx="100" cy="92" rx="34" ry="40" fill="#f2cbb0"/>
<path fill="${pick(['#2e2522', '#4a3228', '#22252b'], seed)}" d="${pick(hair, seed)}"/>
<path fill="none" stroke="#5b3c32" stroke-width="3" stroke-linecap="round" d="M87 94v2M113 94v2M91 112q9 7 18 0"/>`,
  )

export const nobody = () =>
  svg(
    200,
    200,
    `<path fill="${cream}" d="M0 0h200v200H0z"/><g fill="${sand}"><circle cx="100" cy="82" r="34"/><path d="M34 200c2-48 28-70 66-70s64 22 66 70z"/></g>`,
  )

/** Sky, sun, far hills, near hills. */
const lights = [
  ['#f9e3d0', '#f3b38a', '#c98a80', '#7d2b40'],
  ['#e3ecec', '#f6dfa4', '#9fb8a5', '#55745f'],
  ['#efe3ee', '#f4c7b8', '#b39ab5', '#5f4a70'],
  ['#fbeed3', '#f0c060', '#cfae70', '#8a6a35'],
]

export function banner(seed: number) {
  const [sky, sun, far, near] = pick(lights, seed)
  // Rows 54 apart at the bottom close up to 20 apart at the top, which gives depth. They start at
  // y = 330, below the visible 320, and reach from x = -4 to 752, so the whole width is planted.
  const vines = Array.from({ length: 15 }, (_, row) => `M${row * 54 - 4} 330L${row * 20 + 236} 214`).join('')
  // The sun has five places and the light four versions, so the pair repeats after twenty seeds.
  // Seed 7 takes the last light and puts the sun at 180 + 2 * 90 = 360.
  return svg(
    750,
    320,
    `<path fill="${sky}" d="M0 0h750v320H0z"/><circle cx="${180 + (seed % 5) * 90}" cy="104" r="46" fill="${sun}"/>
<path fill="${far}" d="M0 190q120-80 250-30t230-20 270 20v160H0z"/>
<path fill="${near}" d="M0 250q200-66 400-36t350-14v120H0z"/>
<path stroke="${sky}" stroke-width="3" opacity=".28" d="${vines}"/>`,
  )
}

/**
 * The torn edge is eight steps of 11, which lead back across the paper's width of 88; the two have
 * to change together.
 */
export const receipt = () =>
  svg(
    200,
    200,
    `<path fill="${sand}" d="M0 0h200v200H0z"/><path fill="#fff" d="M56 22h88v150l-11-8-11 8-11-8-11 8-11-8-11 8-11-8-11 8z"/>
<path stroke="#b9aaa0" stroke-width="4" d="M78 42h44M68 64h40M120 64h12M68 80h32M120 80h12M68 96h36M120 96h12"/><path stroke="${wine}" stroke-width="5" d="M68 124h24M108 124h24"/>`,
  )

/**
 * Has no ground of its own, so the page shows around the circle.
 */
export const nothingFound = () =>
  svg(
    320,
    240,
    `<ellipse cx="160" cy="206" rx="92" ry="10" fill="${sand}" opacity=".6"/><circle cx="160" cy="110" r="86" fill="${cream}"/>
<g fill="none" stroke="#cdb3a6" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"><path fill="#fff" d="M128 52h64c8 46-8 74-32 74s-40-28-32-74z"/><path d="M160 126v66M132 194h56M126 84q17-9 34 0t34 0" /></g>
<g fill="${sand}"><circle cx="76" cy="70" r="6"/><circle cx="250" cy="52" r="8"/><circle cx="262" cy="132" r="4"/></g>`,
  )
