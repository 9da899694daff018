import { createRequire } from 'node:module'
import { pick, svg, wine } from './canvas'

/** The app's own line icons, on a grid of 24. */
const own = new Map([
  ['notification', 'M6 17V11a6 6 0 0 1 12 0v6l1.5 2h-15zM10 21.5h4M12 3v2'],
  ['place-order', 'M6 4h12v16.5H6zM9 2.5h6v3H9zM9 10h6M9 13.5h6M9 17h3.5'],
  ['shopping-cart', 'M2.5 4H5l2.5 11h10.5l2.5-8H5.7M9 19.5h.01M16.5 19.5h.01'],
  ['wait-sending', 'M2.5 6H14v11H2.5zM14 10h4l3.5 3.5V17H14M7 18.5h.01M17.5 18.5h.01'],
  ['delivery-comp', 'M3.5 8 12 3.5 20.5 8v8.5L12 21l-8.5-4.5zM8.5 12l2.5 2.5 4.5-4.5'],
  ['left', 'm9 5 7 7-7 7'],
  ['close', 'm6 6 12 12M18 6 6 18'],
  [
    'share_link_logo',
    'M10 14a4 4 0 0 0 5.7 0l3-3A4 4 0 0 0 13 5.3l-1 1M14 10a4 4 0 0 0-5.7 0l-3 3A4 4 0 0 0 11 18.7l1-1',
  ],
  ['share_img_logo', 'M4 4h16v16H4zM4 16l4.5-4.5 4 4L15 13l5 5M15 8.5h.01'],
  [
    'weixin',
    'M15.5 9A6.5 5.5 0 1 0 6 13.5L5.5 16l2.8-1.5M21 15a5 4.2 0 1 0-2.5 3.6l2 1-.4-1.9A4.2 4.2 0 0 0 21 15z',
  ],
  [
    'cash-register',
    'M5 11 6.5 4h11L19 11M3.5 11h17v9h-17zM9 7.5h6M8 14.5h.01M12 14.5h.01M16 14.5h.01M9 17.5h6',
  ],
])

/** Any other is looked up in a large set of the same style, which is read when it is first needed. */
const library = (): Record<string, { body: string }> =>
  createRequire(import.meta.url)('@iconify-json/lucide/icons.json').icons

/** Words of the trade that the set has another name for. */
const synonyms = new Map(
  Object.entries({
    active: 'party-popper',
    cart: 'shopping-cart',
    coupon: 'ticket',
    dishes: 'utensils',
    fail: 'circle-x',
    home: 'house',
    individual: 'user',
    order: 'clipboard-list',
    ranking: 'trophy',
    rider: 'bike',
    service: 'headset',
    shop: 'store',
    success: 'circle-check',
    tip: 'info',
    voucher: 'ticket',
  }),
)

function exactly(word: string) {
  const name = synonyms.get(word) ?? word
  const lines = own.get(name)
  if (lines) return `<path d="${lines}"/>`
  if (Object.hasOwn(library(), name)) return library()[name]?.body.replace(/ stroke(-width)?="[^"]*"/g, '')
}

/** The lines for a name, or else for the first of its words that has some: `ic_Star_hl`, `tickets`, `pizza-3`. */
export function glyphFor(name: string) {
  const words = name.match(/[A-Z]?[a-z]{2,}/g)?.map(word => word.toLowerCase()) ?? []
  const tries = [name, words.join('-'), ...words.flatMap(word => [word, word.replace(/s$/, '')])]
  return tries.map(exactly).find(Boolean)
}

const stroked = (glyph: string | undefined, colour: string, width: number) =>
  `<g color="${colour}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round">${glyph}</g>`

export const icon = (glyph = exactly('sparkles'), isOff = false) =>
  svg(24, 24, stroked(glyph, isOff ? '#a89f9c' : wine, 1.5))

const tints = [
  ['#f6e6e4', wine],
  ['#e6eee6', '#3f5d4c'],
  ['#f6ecdc', '#a8652f'],
  ['#e4eaf2', '#3d4f73'],
  ['#efe7f1', '#7a5a86'],
] as const

/** Stands for a photo: the thing's lines on a tinted ground. */
export function tile(glyph: string | undefined, seed: number) {
  const [ground, ink] = pick(tints, seed)
  return svg(
    200,
    200,
    `<path fill="${ground}" d="M0 0h200v200H0z"/><circle cx="100" cy="100" r="70" fill="#fff" opacity=".6"/>
<g transform="translate(58 58) scale(3.5)">${stroked(glyph ?? exactly('image'), ink, 1.1)}</g>`,
  )
}
