import { randomUUID } from 'node:crypto'
import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { onTestFinished } from 'vitest'
import { prepareZXingModule, type WriteInputBarcodeFormat, writeBarcode } from 'zxing-wasm/writer'

const writerProgram = createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm')
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(writerProgram)).buffer } })

const width = 640
const height = 480

interface Drawing {
  data: Uint8ClampedArray
  width: number
  height: number
}

async function draw(text: string, format: WriteInputBarcodeFormat): Promise<Drawing> {
  const { symbol, error } = await writeBarcode(text, { format, scale: -360 })
  if (error) throw new Error(error)
  return symbol
}

/** A film of one picture: a drawing in the middle of white paper. */
function film(drawing: Drawing) {
  const light = Buffer.alloc(width * height, 235)
  const left = Math.floor((width - drawing.width) / 2)
  const top = Math.floor((height - drawing.height) / 2)
  for (let row = 0; row < drawing.height; row++) {
    const line = drawing.data.subarray(row * drawing.width, (row + 1) * drawing.width)
    light.set(line, (top + row) * width + left)
  }
  const colour = Buffer.alloc(light.length / 2, 128)
  return Buffer.concat([
    Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420\nFRAME\n`),
    light,
    colour,
  ])
}

const nothing: Drawing = { data: new Uint8ClampedArray(), width: 0, height: 0 }

const file = join(tmpdir(), `camera-${randomUUID()}.y4m`)

/** Every journey begins with nothing before the camera. */
export function plugInCamera() {
  writeFileSync(file, film(nothing))
  onTestFinished(() => rmSync(file, { force: true }))
}

/** Gives a browser a camera, which its pages may use. */
export const withCamera = [
  '--use-fake-ui-for-media-stream',
  '--use-fake-device-for-media-stream',
  `--use-file-for-fake-video-capture=${file}`,
]

/**
 * Holds a code before the camera, or takes it away; a scan that is under way sees the change. All films are equally
 * long and written over each other, since a camera that finds its film cut short stops for good.
 */
export async function showCode(text?: string, format: WriteInputBarcodeFormat = 'QRCode') {
  writeFileSync(file, film(text ? await draw(text, format) : nothing), { flag: 'r+' })
}
