import { bottle } from './bottle'
import { seedOf } from './canvas'
import { glyphFor, icon, tile } from './icons'
import { cardBack, closedGift, giftCard, lace, openedGift } from './rewards'
import { banner, logo, mark, nobody, nothingFound, person, receipt, shop } from './scenes'

type Drawing = (seed: number) => string

const byName: [RegExp, Drawing][] = [
  [/^(z-)?logo$/, logo],
  [/^barLogo$/, mark],
  [/default_head/, nobody],
  [/Empty$|^(not|null)$/, nothingFound],
  [/^(share-pack|getShare)( |%20)+$/, closedGift],
  [/^share$/, openedGift],
  [/^share-bg$/, giftCard],
  [/^cardBack$/, cardBack],
  [/_lace$/, lace],
  [/(^|[-_])bg$|Back$/, banner],
]

/** Numbered pictures, by a word in their folder. */
const series: [RegExp, Drawing][] = [
  [/goods|wines/, bottle],
  [/shops/, shop],
  [/people/, person],
  [/banners/, banner],
  [/receipts/, receipt],
]

const iconFolders = /\/(icons?|images|tabs|me)$/

const matching = (drawings: [RegExp, Drawing][], text: string) =>
  drawings.find(([pattern]) => pattern.test(text))?.[1]

/**
 * Every address of the object storage has a picture, drawn on request from the words in it. Of the address only
 * the choice of a drawing gets in.
 */
export function drawByName(path: string) {
  const [, folder = '', name = ''] = /^(.*)\/([^/]+?)(?:\.\w+)?$/.exec(path) ?? []
  const seed = seedOf(name)
  const named = matching(byName, name)
  if (named) return named(seed)
  const glyph = glyphFor(name)
  if (iconFolders.test(folder)) return icon(glyph, /[-_](off|gr)$/.test(name))
  if (glyph) return tile(glyph, seed)
  return matching(series, folder)?.(seed) ?? tile(glyphFor(folder), seed)
}
