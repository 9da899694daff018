/**
 * Addresses of full-colour pictures for seeds: `picture.banner('wine-glass grapes', '秋日品鉴', '满 199 减 30')`.
 * Motifs are English emoji names, up to three with spaces between. The address says all that is drawn.
 */
import { layouts as fixedSizes } from './pictures/artwork'
import { seedOf } from './pictures/canvas'
import { isMotif } from './pictures/motifs'
import { cell, entry, slide } from './pictures/signs'

const layouts = { ...fixedSizes, slide, cell, entry }

export const artFolder = '/oss/art/'

function address(layout: keyof typeof layouts, motifs: string, words: string[], tone?: number) {
  const names = motifs.split(' ')
  const unknown = names.find(name => !isMotif(name))
  if (unknown !== undefined) throw new Error(`there is no emoji named "${unknown}"`)
  const text = words.join('\n')
  // Spelt so that it passes through queries, style sheets and comma-separated lists unchanged.
  const spelt = Buffer.from(text).toString('base64url')
  return `${artFolder}${layout}/${names.join('_')}/${tone ?? seedOf(motifs + text)}-${spelt}.png`
}

/** A `tone` picks the colours: 0 wine, 1 green, 2 amber, 3 blue, 4 violet, 5 teal, and round again, so an id will do. */
export const picture = {
  /** Square, on a soft ground. */
  goods: (motifs: string, tone?: number) => address('goods', motifs, [], tone),
  /** Square, on a plate. */
  dish: (motifs: string, tone?: number) => address('dish', motifs, [], tone),
  /** Square, and fit to be cut round. */
  logo: (motif: string, name = '', tone?: number) => address('logo', motif, [name], tone),
  /** 750 × 320. */
  banner: (motifs: string, headline = '', subline = '', tone?: number) =>
    address('banner', motifs, [headline, subline], tone),
  /** 600 × 840. */
  poster: (motifs: string, title = '', subline = '', tone?: number) =>
    address('poster', motifs, [title, subline], tone),
  /** Square: "woman-light", "man-beard-medium-light", "cook-light". */
  portrait: (motif: string, tone?: number) => address('portrait', motif, [], tone),
  /** A small rounded tile, for an entry of a menu. */
  icon: (motif: string, tone?: number) => address('icon', motif, [], tone),
  /** 188 × 200: such a tile with its name under it. */
  entry: (motif: string, name: string, tone?: number) => address('entry', motif, [name], tone),
  /** A banner of any width and height. */
  slide: (size: number[], motifs: string, title: string, subline: string, tone?: number) =>
    address('slide', motifs, [title, subline, size.join('x')], tone),
  /** The same as a light card. */
  cell: (size: number[], motifs: string, title: string, subline: string, tone?: number) =>
    address('cell', motifs, [title, subline, size.join('x')], tone),
}

/** Draws what an address made by `picture` says. */
export function drawArt(path: string) {
  const [, name, motifs = '', tone, spelt = ''] =
    /(\w+)\/([\w-]+)\/(\d{1,15})-([\w-]*)\.png$/.exec(path) ?? []
  const [, layout] = Object.entries(layouts).find(([known]) => known === name) ?? []
  const words = Buffer.from(spelt, 'base64url').toString().split('\n')
  return layout?.({ motifs: motifs.split('_'), tone: Number(tone), words })
}
