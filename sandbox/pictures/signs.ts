/** Pictures for the operator's pages, in whatever size a widget has room for. Their last word is that size. */
import { type Artwork, bold, centred, glow, ground, light, line, tones } from './artwork'
import { pick, svg } from './canvas'
import { motif } from './motifs'

function sizeIn(words = '') {
  const [width = 0, height = 0] = words.split('x').map(Number)
  // `||` also replaces NaN and 0, so words that are no size give 400 by 400, and "750" alone gives
  // 750 by 400.
  return { width: width || 400, height: height || 400 }
}

/** Words at the top and the motif below them, or beside them where the picture is wide. */
function sign(
  { motifs: [subject, second, third], words: [title, subline, size] }: Artwork,
  ink: [string, string],
) {
  const { width, height } = sizeIn(size)
  // A square counts as narrow, since 400 < 440. Between 1.1 and 1.6 times the height neither flag
  // holds: the words start at the left and the motif sits low on the right.
  const isNarrow = width < height * 1.1
  const isWide = width > height * 1.6
  const margin = Math.min(width, height) * 0.1
  // Bound by both sides, so the circle fits either way. At 750x300 the margin is 30, the radius
  // 108 and the centre (612, 150); the words get 612 - 108 - 45 = 459, which ends 15 before the
  // circle.
  const radius = Math.min(width * (isNarrow ? 0.36 : 0.24), height * (isWide ? 0.36 : isNarrow ? 0.24 : 0.29))
  const x = isNarrow ? width / 2 : width - radius - margin
  const y = isWide ? height / 2 : Math.min(height - radius - margin * 0.8, height * 0.68)
  const type = Math.max(28, Math.min(width, height) * 0.125)
  const words = { x: isNarrow ? x : margin, room: isWide ? x - radius - margin * 1.5 : width - margin * 2 }
  const top = isWide ? height * 0.47 : Math.max(margin, height * 0.09) + type * 0.9
  const align = isNarrow ? centred : ''
  // Smaller motifs appear only above a width of 400, so not at the fallback size. A missing name
  // is fine, as `motif` then returns nothing.
  const beside =
    width > 400
      ? motif(second, x - radius, y + radius * 0.62, radius * 0.75, -14) +
        motif(third, x + radius * 0.85, y - radius * 0.8, radius * 0.6, 14)
      : ''
  return `${glow(x, y, radius * 1.9, 0.07)}${glow(x, y, radius * 1.4, 0.1)}${glow(x, y, radius, 0.88)}${motif(subject, x, y, radius * 1.4)}${beside}
${line(title, { ...words, y: top, size: type }, `${ink[0]} ${align}`)}${line(subline, { ...words, y: top + type * 0.95, size: Math.max(21, type * 0.5) }, `${ink[1]} ${align}`)}`
}

export function slide(artwork: Artwork) {
  const { width, height } = sizeIn(artwork.words[2])
  const [, , rich, dark] = pick(tones, artwork.tone)
  return svg(width, height, ground(dark, rich) + sign(artwork, [bold, light]))
}

/** A light card with a clear rim, which keeps it apart from its neighbours. */
export function cell(artwork: Artwork) {
  const { width, height } = sizeIn(artwork.words[2])
  const [pale, deep, rich, dark] = pick(tones, artwork.tone)
  // Clips ground and motifs alike, 5 in from each side; what lies outside stays transparent.
  const rim = `<clipPath id="rim"><rect x="5" y="5" width="${width - 10}" height="${height - 10}" rx="24"/></clipPath>`
  const drawn = ground(deep, pale) + sign(artwork, [`fill="${dark}" font-weight="700"`, `fill="${rich}"`])
  return svg(width, height, `${rim}<g clip-path="url(#rim)">${drawn}</g>`)
}

/**
 * Takes no notice of a size in the words: the picture is always 188 by 200. The motif's centre,
 * (94, 78), is that of the square behind it, 42 + 52 and 26 + 52.
 */
export function entry({ motifs: [subject], tone, words: [name] }: Artwork) {
  const [pale] = pick(tones, tone)
  return svg(
    188,
    200,
    `<rect x="42" y="26" width="104" height="104" rx="36" fill="${pale}"/>${motif(subject, 94, 78, 70)}
${line(name, { x: 94, y: 168, size: 26, room: 170 }, `fill="#251d1d" ${centred}`)}`,
  )
}
