import { expect, test, vi } from 'vitest'
import { smallerPicture } from './smallerPicture'

/** Returns the widths and heights in which pictures are drawn from now on. */
function drawnSizes(naturalWidth: number, naturalHeight: number) {
  vi.stubGlobal(
    'Image',
    class {
      decode = async () => Object.assign(this, { naturalWidth, naturalHeight })
    },
  )
  const canvas = document.createElement('canvas')
  const drawn: number[] = []
  vi.spyOn(document, 'createElement').mockReturnValue(canvas)
  vi.spyOn(canvas, 'getContext').mockReturnValue({ fillRect() {}, drawImage() {} } as never)
  vi.spyOn(canvas, 'toBlob').mockImplementation(done => {
    // Noted at this moment, since `draw` sets the canvas width to 0 as soon as it has the blob.
    drawn.push(canvas.width, canvas.height)
    done(new Blob())
  })
  return drawn
}

// The smallest factor wins. The photo gets 1536 / 3000 = 0.512; the screenshot's short side and
// its 10.95 million pixels are within the limits, so it keeps 1; the last has 64 million pixels
// and gets √(16 / 64) = 0.5.
test.each([
  ['a photo', 4000, 3000, 2048, 1536],
  ['a tall screenshot, whose print stays as it is', 1170, 9360, 1170, 9360],
  ['one that is too large to be drawn', 1600, 40_000, 800, 20_000],
])('%s leaves as a picture of %i × %i pixels, or fewer', async (_, width, height, ...size) => {
  const drawn = drawnSizes(width, height)
  await smallerPicture(new File(['x'.repeat(400_000)], 'a.png', { type: 'image/png' }), 1536)
  expect(drawn).toEqual(size)
})

test.each([
  ['a PNG', 0x89, true],
  ['a GIF', 0x47, true],
  ['a JPEG, also by the name of a PNG', 0xff, false],
  ['a WebP', 0x52, false],
])('%s that is small, and begins with %i, leaves as it came: %s', async (_, first, stays) => {
  // The file's single byte is far below the size limit, so the first byte alone decides.
  drawnSizes(300, 400)
  const file = new File([Uint8Array.of(first)], 'a.png', { type: 'image/png' })
  expect((await smallerPicture(file, 1536)) === file).toBe(stays)
})
