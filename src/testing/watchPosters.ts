import { onTestFinished, vi } from 'vitest'

/**
 * Tests have no canvas and fetch no pictures. This stands in for both, and notes what is drawn and saved. A
 * character is as wide as its type is high; pictures whose address holds `broken` don't come.
 */
export function watchPosters({ broken }: { broken?: string } = {}) {
  const seen = { fetched: [] as string[], drawn: [] as string[], saved: [] as string[] }
  const address = (image: Element) => image.getAttribute('src') ?? ''

  function getContext() {
    seen.drawn = []
    const pen = {
      font: '',
      measureText: (text: string) => ({ width: text.length * Number.parseFloat(pen.font) }),
      fillText: (text: string) => seen.drawn.push(text),
      drawImage: (image: Element) => seen.drawn.push(address(image)),
    }
    return new Proxy(pen, { get: (own, name) => Reflect.get(own, name) ?? (() => {}) })
  }

  const canvas: { getContext(kind: string): unknown } = HTMLCanvasElement.prototype
  const spies = [
    vi.spyOn(canvas, 'getContext').mockImplementation(getContext),
    vi.spyOn(HTMLImageElement.prototype, 'decode').mockImplementation(async function (this: Element) {
      seen.fetched.push(address(this))
      if (broken && address(this).includes(broken)) throw new Error('no such picture')
    }),
    vi.spyOn(HTMLCanvasElement.prototype, 'toBlob').mockImplementation(function (
      this: HTMLCanvasElement,
      give,
    ) {
      seen.saved.push(`${this.width}×${this.height}`)
      give(new Blob([], { type: 'image/png' }))
    }),
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {}),
  ]
  onTestFinished(() => {
    for (const spy of spies) spy.mockRestore()
  })
  return seen
}
