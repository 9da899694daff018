import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer'

const drawer = createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm')
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(drawer)).buffer } })

export const codeFolder = '/oss/code/'

/** Where the picture of a code is found. */
export const codeAddress = (kind: 'qr' | 'bar', text: string) =>
  `${codeFolder}${kind}/${encodeURIComponent(text)}.svg`

/** What a printed code holds for a page of the app. */
export const webAddress = (page: string) => `https://m.orvessa.example/#${page}`

/** The picture of a code, drawn from its address below the folder; it fits any frame. */
export async function codePicture(path: string) {
  const [, kind, text] = /^(qr|bar)\/(.+)\.svg$/.exec(path) ?? []
  if (!text) return
  const { svg } = await writeBarcode(decodeURIComponent(text), {
    format: kind === 'qr' ? 'QRCode' : 'Code128',
    scale: 4,
  })
  return svg.replace(/width="(\d+)" height="(\d+)"/, '$& viewBox="0 0 $1 $2"')
}
