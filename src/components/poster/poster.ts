import { Failed } from '@/backend/reply'
import { briefly } from '@/utils/briefly'
import { getImageInfo } from '@/utils/images'

export type Area = [left: number, top: number, width: number, height: number]

/** With a `radius` of half its side, a square is a circle. */
interface Shape {
  at: Area
  radius?: number
}

interface Picture extends Shape {
  picture: string | undefined
  /** The message when it does not load. */
  missing?: string
}

interface Text {
  text: string
  at: [left: number, baseline: number]
  size: number
  color?: string
  /** The width at which it is cut. */
  limit?: number
  /** How many lines of that width it may take; one by default. */
  lines?: number
  /** Centred on `left`. */
  centred?: boolean
}

export type Layer = Picture | Text | (Shape & { fill: string })

/** A picture made of layers, the lowest first. It is laid out for a screen that is 375 wide. */
export interface Poster {
  width: number
  height: number
  layers: Layer[]
  /** Pixels of the saved file for each unit; 4 by default. */
  sharpness?: number
}

/** Draws the poster, or an area of it, with so many pixels for each unit. */
export type Painter = (canvas: HTMLCanvasElement, scale: number, area?: Area) => void

/** Fetches the pictures of a poster. Throws `Failed` with a message for the user when one does not load. */
export async function preparePoster({ width, height, layers }: Poster): Promise<Painter> {
  const images = await Promise.all(
    layers.map(layer => ('picture' in layer ? fetchPicture(layer) : undefined)),
  )

  return (canvas, scale, area = [0, 0, width, height]) => {
    canvas.width = Math.round(area[2] * scale)
    canvas.height = Math.round(area[3] * scale)
    const pen = canvas.getContext('2d')
    if (!pen) throw new Failed(notDrawn)
    pen.setTransform(scale, 0, 0, scale, -area[0] * scale, -area[1] * scale)
    layers.forEach((layer, nth) => {
      pen.save()
      if ('text' in layer) write(pen, layer)
      else cover(pen, layer, images[nth])
      pen.restore()
    })
  }
}

/** Cuts a text that is too wide so that it stays within the limit, its three dots included. */
function fitText(text: string, limit: number, widthOf: (text: string) => number) {
  if (widthOf(text) <= limit) return text
  const characters = [...text]
  while (characters.length && widthOf(`${characters.join('')}...`) > limit) characters.pop()
  return `${characters.join('')}...`
}

/** Breaks a text into at most so many lines within the limit; the last one is cut. */
export function wrapText(
  text: string,
  limit: number,
  lines: number,
  widthOf: (text: string) => number,
): string[] {
  if (lines <= 1 || widthOf(text) <= limit) return [fitText(text, limit, widthOf)]
  const characters = [...text]
  while (characters.length > 1 && widthOf(characters.join('')) > limit) characters.pop()
  const first = characters.join('')
  return [first, ...wrapText(text.slice(first.length), limit, lines - 1, widthOf)]
}

const notDrawn = '海报生成失败，请稍后再试'
const tries = 3
const patience = 8000

async function fetchPicture({ picture, missing = notDrawn }: Picture) {
  for (let left = tries; picture && left > 0; left--) {
    const found = await briefly(
      getImageInfo(picture).catch(() => undefined),
      patience,
    )
    if (found) return found.image
  }
  throw new Failed(missing)
}

function write(pen: CanvasRenderingContext2D, layer: Text) {
  const { text, at, size, color = '#000', limit, lines = 1, centred } = layer
  pen.font = `${size}px ${getComputedStyle(document.body).fontFamily}`
  pen.fillStyle = color
  pen.textAlign = centred ? 'center' : 'left'
  const [left, baseline] = at
  const rows = limit ? wrapText(text, limit, lines, part => pen.measureText(part).width) : [text]
  for (const [nth, row] of rows.entries()) pen.fillText(row, left, baseline + nth * size * 1.25)
}

function cover(pen: CanvasRenderingContext2D, layer: Exclude<Layer, Text>, image?: HTMLImageElement) {
  const { at, radius = 0 } = layer
  const [left, top, width, height] = at
  const right = left + width
  const bottom = top + height
  // `roundRect` is too young for the web views of older phones.
  pen.beginPath()
  pen.moveTo(left + radius, top)
  pen.arcTo(right, top, right, bottom, radius)
  pen.arcTo(right, bottom, left, bottom, radius)
  pen.arcTo(left, bottom, left, top, radius)
  pen.arcTo(left, top, right, top, radius)
  pen.clip()
  if (image) pen.drawImage(image, ...at)
  if (!('fill' in layer)) return
  pen.fillStyle = layer.fill
  pen.fillRect(...at)
}
