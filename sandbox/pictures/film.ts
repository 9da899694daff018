/** Makes an MP4 file that phones and browsers play: H.264 whose blocks are all stored as they are. */

export type Colour = [red: number, green: number, blue: number]

/** The colour at a point, measured in widths from the middle, at a time from 0 to 1. */
type Scene = (x: number, y: number, time: number) => Colour

const width = 208
const height = 368
const frames = 30
const perSecond = 15

const times = <T>(count: number, make: (nth: number) => T) =>
  Array.from({ length: count }, (_, nth) => make(nth))

/** A number in the code of H.264's headers: as many zeros as it has further digits, then itself plus one. */
function coded(value: number) {
  const digits = (value + 1).toString(2)
  return '0'.repeat(digits.length - 1) + digits
}

const bits = (...parts: string[]) =>
  (parts.join('').match(/.{1,8}/g) ?? []).map(byte => Number.parseInt(byte.padEnd(8, '0'), 2))

// The baseline profile at level 3.1, frames shown in the order in which they come, and their size in blocks.
const sequence = [
  0x67,
  66,
  0xc0,
  31,
  ...bits(...[0, 0, 2, 1].map(coded), '0', coded(width / 16 - 1), coded(height / 16 - 1), '11001'),
]
const pictureSettings = [0x68, 0xce, 0x38, 0x80]
const plainBlock = coded(25)

const light = ([red, green, blue]: Colour) => 16 + 0.257 * red + 0.504 * green + 0.098 * blue
const blueness = ([red, green, blue]: Colour) => 128 - 0.148 * red - 0.291 * green + 0.439 * blue
const redness = ([red, green, blue]: Colour) => 128 + 0.439 * red - 0.368 * green - 0.071 * blue

function frame(scene: Scene, nth: number) {
  const header = [coded(0), coded(7), coded(0), '0000', coded(nth % 2), '001']
  const blocks = times((width * height) / 256, block => {
    const left = ((block * 16) % width) - width / 2
    const top = Math.floor((block * 16) / width) * 16 - height / 2
    const dots = times(256, dot =>
      scene((left + (dot % 16)) / width, (top + (dot >> 4)) / width, nth / frames),
    )
    const coarse = dots.filter((_, dot) => dot % 2 === 0 && (dot >> 4) % 2 === 0)
    const start = block ? bits(plainBlock) : [0x65, ...bits(...header, plainBlock)]
    return Buffer.from([...start, ...dots.map(light), ...coarse.map(blueness), ...coarse.map(redness)])
  })
  const unit = Buffer.concat([...blocks, Buffer.from([0x80])])
  return Buffer.concat([field(unit.length), unit])
}

/** Numbers take four bytes. */
function field(value: number | string | Buffer) {
  if (typeof value === 'number') return Buffer.from(value.toString(16).padStart(8, '0'), 'hex')
  return typeof value === 'string' ? Buffer.from(value) : value
}

function box(name: string, ...fields: (number | string | Buffer)[]): Buffer {
  const content = Buffer.concat([name, ...fields].map(field))
  return Buffer.concat([field(content.length + 4), content])
}

const one = 0x1_0000
const upright = [one, 0, 0, 0, one, 0, 0, 0, 0x4000_0000]
const zeros = (count: number) => Buffer.alloc(count)

/** All that stands before the frames, which begin at `offset`. */
function head(sizes: number[], offset: number) {
  const settings = [1, ...sequence.slice(1, 4), 0xff, 0xe1, 0, sequence.length, ...sequence]
  const decoder = box('avcC', Buffer.from([...settings, 1, 0, pictureSettings.length, ...pictureSettings]))
  const format = box(
    'avc1',
    0,
    1,
    zeros(16),
    width * one + height,
    72 * one,
    72 * one,
    0,
    one,
    zeros(30),
    0x18_ffff,
    decoder,
  )
  const table = box(
    'stbl',
    box('stsd', 0, 1, format),
    box('stts', 0, 1, frames, 1),
    box('stsc', 0, 1, 1, frames, 1),
    box('stsz', 0, 0, frames, ...sizes),
    box('stco', 0, 1, offset),
  )
  const media = box(
    'mdia',
    box('mdhd', zeros(12), perSecond, frames, 0x55c4_0000),
    box('hdlr', 0, 0, 'vide', zeros(13)),
    box('minf', box('vmhd', 1, 0, 0), box('dinf', box('dref', 0, 1, box('url ', 1))), table),
  )
  const track = box('tkhd', 3, 0, 0, 1, 0, frames, zeros(16), ...upright, width * one, height * one)
  const movie = box('mvhd', zeros(12), perSecond, frames, one, 0x100_0000, 0, 0, ...upright, zeros(24), 2)
  return Buffer.concat([box('ftyp', 'isom', 0, 'isomavc1'), box('moov', movie, box('trak', track, media))])
}

export function film(scene: Scene) {
  const pictures = times(frames, nth => frame(scene, nth))
  const sizes = pictures.map(({ length }) => length)
  return new Uint8Array(Buffer.concat([head(sizes, head(sizes, 0).length + 8), box('mdat', ...pictures)]))
}
