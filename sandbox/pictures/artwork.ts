/** The layouts behind `picture`: each makes a drawing of a few motifs, a tone and some words. */
import { safe } from '../markup'
import { pick, svg } from './canvas'
import { motif } from './motifs'

export interface Artwork {
  /** The first is the subject; the others stand beside it. */
  motifs: string[]
  /**
   * Any whole number from zero up will do, such as an id: `pick` chooses one of the six rows of
   * `tones` by it.
   */
  tone: number
  /**
   * Read by position, and each layout gives the places its own meaning: a name for `logo`,
   * headline and subline for `banner`. Words that are missing or empty draw as an empty line.
   */
  words: string[]
}

/** A light ground, a deeper one, and two dark shades of the same hue. */
export const tones = [
  ['#fdf1ec', '#f6d9d0', '#b23a4e', '#6f1428'],
  ['#f0f6ee', '#d5e6d2', '#4f8066', '#27483a'],
  ['#fdf5e4', '#f5dfb4', '#c9803a', '#84461c'],
  ['#eef3f9', '#d2dff0', '#4a6598', '#222f52'],
  ['#f6f0f8', '#e2d3ea', '#82599a', '#432a58'],
  ['#ecf6f6', '#cde6e4', '#358088', '#17464e'],
] as const

/**
 * The gradient has a fixed id, so a drawing should call this once, and first, since it paints over
 * the full area. Equal colours give a flat ground, as in `dish`.
 */
export const ground = (from: string, to: string) =>
  `<linearGradient id="ground" x2=".7" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><rect width="100%" height="100%" fill="url(#ground)"/>`

export const glow = (x: number, y: number, radius: number, opacity: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity="${opacity}"/>`

/** One line of text, made smaller until it fits its room. */
export function line(words = '', { x = 0, y = 0, size = 0, room = 0 }, look: string) {
  // Estimates the width in units of the font size: signs beyond ASCII count 1, the others 0.6. `满
  // 199` makes 1 + 4 × 0.6 = 3.4.
  const length = [...words].reduce((total, sign) => total + (sign > '~' ? 1 : 0.6), 0)
  // Ten Chinese characters in a room of 370 get size 37 instead of 54, while `满 199` would fit at
  // 108 and so stays at 54. The `|| 1` avoids a division by zero for empty words.
  const fitting = Math.min(size, Math.floor(room / (length || 1)))
  return `<text x="${x}" y="${y}" font-size="${fitting}" font-family="'PingFang SC', 'Noto Sans CJK SC', sans-serif" ${look}>${safe(words)}</text>`
}

/**
 * These strings are attributes for the `look` of `line` and go into the tag unescaped, so only
 * fixed text belongs there. They can be joined with a space, as `logo` does.
 */
export const bold = 'fill="#fff" font-weight="700"'
export const light = 'fill="#fff" opacity=".85"'
export const centred = 'text-anchor="middle"'

function goods({ motifs: [subject, second], tone }: Artwork) {
  const [pale, deep, , dark] = pick(tones, tone)
  return svg(
    400,
    400,
    `${ground(pale, deep)}${glow(200, 190, 150, 0.5)}<ellipse cx="200" cy="318" rx="104" ry="12" fill="${dark}" opacity=".1"/>
${motif(subject, second ? 186 : 200, 196, 232)}${motif(second, 298, 272, 104, 10)}`,
  )
}

function dish({ motifs: [subject, second], tone }: Artwork) {
  const [pale, deep, , dark] = pick(tones, tone)
  return svg(
    400,
    400,
    `${ground(deep, deep)}<path stroke="${pale}" stroke-width="26" opacity=".45" d="M0 66h400M0 200h400M0 334h400M66 0v400M200 0v400M334 0v400"/>
<circle cx="204" cy="208" r="168" fill="${dark}" opacity=".12"/>${glow(200, 200, 168, 1)}<circle cx="200" cy="200" r="136" fill="${pale}" stroke="${deep}" stroke-width="2"/>
${motif(subject, 200, 196, 204)}${motif(second, 296, 290, 92, 12)}`,
  )
}

function logo({ motifs: [subject], tone, words: [name] }: Artwork) {
  const [, , rich, dark] = pick(tones, tone)
  // Without a name the mark moves from 82 to the centre at 100 and grows from 68 to 92, filling
  // the room the text would take.
  const middle = name ? 82 : 100
  return svg(
    200,
    200,
    `${ground(rich, dark)}${glow(100, middle, name ? 52 : 70, 0.95)}${motif(subject, 100, middle, name ? 68 : 92)}
${line(name, { x: 100, y: 166, size: 24, room: 116 }, `${bold} ${centred}`)}`,
  )
}

function banner({ motifs: [subject, second, third], tone, words: [headline, subline] }: Artwork) {
  const [, , rich, dark] = pick(tones, tone)
  // With a headline the motifs stand right, around 580, clear of the text that runs from 64 to at
  // most about 434. Without one they move to 375, the middle of the 750. The side motifs are
  // placed relative to `x`, so they move along.
  const x = headline ? 580 : 375
  return svg(
    750,
    320,
    `${ground(dark, rich)}${glow(x, 160, 230, 0.07)}${glow(x, 160, 165, 0.1)}${glow(x, 160, 112, 0.88)}${glow(30, 330, 110, 0.05)}
${motif(subject, x, 160, 156)}${motif(second, x - 108, 240, 80, -14)}${motif(third, x + 104, 72, 68, 14)}
${line(headline, { x: 64, y: subline ? 152 : 178, size: 54, room: 370 }, bold)}${line(subline, { x: 66, y: 204, size: 26, room: 350 }, light)}`,
  )
}

function poster({ motifs: [subject, second, third], tone, words: [title, subline] }: Artwork) {
  const [, , rich, dark] = pick(tones, tone)
  return svg(
    600,
    840,
    `${ground(rich, dark)}${glow(300, 330, 360, 0.05)}${glow(300, 330, 270, 0.08)}${glow(300, 330, 190, 0.88)}
${motif(subject, 300, 330, 270)}${motif(second, 128, 486, 132, -14)}${motif(third, 480, 164, 112, 14)}
${line(title, { x: 300, y: 680, size: 76, room: 500 }, `${bold} ${centred}`)}${line(subline, { x: 300, y: 744, size: 30, room: 500 }, `${light} ${centred}`)}`,
  )
}

function portrait({ motifs: [subject], tone }: Artwork) {
  const [pale, deep] = pick(tones, tone)
  return svg(300, 300, `${ground(pale, deep)}${glow(150, 150, 126, 0.5)}${motif(subject, 150, 154, 216)}`)
}

function icon({ motifs: [subject], tone }: Artwork) {
  const [, deep] = pick(tones, tone)
  return svg(96, 96, `<rect width="96" height="96" rx="32" fill="${deep}"/>${motif(subject, 48, 48, 60)}`)
}

/**
 * The keys are the layout names that stand in picture addresses, and `drawArt` finds the layout by
 * them. Renaming one breaks addresses already stored in seeds or pages.
 */
export const layouts = { goods, dish, logo, banner, poster, portrait, icon }
