import { prepareZXingModule, type ReaderOptions, readBarcodes } from 'zxing-wasm/reader'
import readerProgram from 'zxing-wasm/reader/zxing_reader.wasm?url'

prepareZXingModule({ overrides: { locateFile: () => readerProgram } })

const canvas = document.createElement('canvas')
const canvasContext = canvas.getContext('2d', { willReadFrequently: true })

/** The QR or bar code that the video shows at this moment. */
export async function readCode(
  video: HTMLVideoElement,
  formats: ReaderOptions['formats'] = ['QRCode', 'EAN13', 'Code128'],
): Promise<string | undefined> {
  const { videoWidth: width, videoHeight: height } = video
  if (!width || !canvasContext) return
  Object.assign(canvas, { width, height })
  canvasContext.drawImage(video, 0, 0)
  const [code] = await readBarcodes(canvasContext.getImageData(0, 0, width, height), {
    formats,
    maxNumberOfSymbols: 1,
  })
  return code?.text
}
