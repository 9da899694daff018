/*
 * Reads one code from the middle of a video's current frame. The crop goes onto one canvas that
 * all calls share, and its pixels go to the ZXing reader.
 */
import { prepareZXingModule, type ReaderOptions, readBarcodes } from 'zxing-wasm/reader'
import readerProgram from 'zxing-wasm/reader/zxing_reader.wasm?url'

prepareZXingModule({ overrides: { locateFile: () => readerProgram } })

const canvas = document.createElement('canvas')
const canvasContext = canvas.getContext('2d', { willReadFrequently: true })

/** The QR or bar code that the video shows at this moment. */
export async function readCode(
  video: HTMLVideoElement,
  formats: ReaderOptions['formats'] = ['QRCode', 'EAN13', 'Code128'],
  shownOnly = false,
): Promise<string | undefined> {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video
  // A video's width is 0 until its metadata has loaded.
  if (!videoWidth || !canvasContext) return
  const shape = shownOnly && clientHeight ? clientWidth / clientHeight : videoWidth / videoHeight
  // Largest centred crop of that shape: a 1920×1080 video shown at 360×720 has shape 0.5, so
  // 540×1080 is read, drawn from x = -690.
  const width = Math.round(Math.min(videoWidth, videoHeight * shape))
  const height = Math.round(width / shape)
  Object.assign(canvas, { width, height })
  // At half a pixel the whole picture would blur.
  canvasContext.drawImage(video, Math.trunc((width - videoWidth) / 2), Math.trunc((height - videoHeight) / 2))
  const [code] = await readBarcodes(canvasContext.getImageData(0, 0, width, height), {
    formats,
    maxNumberOfSymbols: 1,
  })
  return code?.text.trim()
}
