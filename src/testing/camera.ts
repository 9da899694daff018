/** The code that is held before the camera, until the app has read it. */
export const held: { code?: string } = {}

const { getContext } = HTMLCanvasElement.prototype

/** The test's browser draws nothing; a canvas that is only there to be read gets by without. */
function getReadableContext(
  this: HTMLCanvasElement,
  kind: string,
  options?: CanvasRenderingContext2DSettings,
) {
  return options?.willReadFrequently
    ? { drawImage() {}, getImageData() {} }
    : getContext.call(this, kind, options)
}

/** Gives the test's browser a camera that sees nothing but what is held before it. */
export function plugInCamera() {
  const getUserMedia = async () => Object.assign(new MediaStream(), { getVideoTracks: () => [] })
  Object.defineProperty(navigator, 'mediaDevices', { value: { getUserMedia }, configurable: true })
  Object.defineProperty(HTMLVideoElement.prototype, 'videoWidth', { value: 1, configurable: true })
}

Object.assign(HTMLCanvasElement.prototype, { getContext: getReadableContext })

// In page tests the two below stand in for the library that reads codes from pictures.
export function prepareZXingModule() {}

export async function readBarcodes() {
  const text = held.code
  held.code = undefined
  return text === undefined ? [] : [{ text }]
}
