import { expect, test, vi } from 'vitest'
import { smallerPicture } from './smallerPicture'

test.each([
  ['a photo', 4000, 3000, 2048, 1536],
  ['a tall screenshot, whose print stays as it is', 1170, 9360, 1170, 9360],
  ['one that is too large to be drawn', 1600, 40_000, 800, 20_000],
])('%s leaves as a picture of %i × %i pixels, or fewer', async (_, naturalWidth, naturalHeight, ...size) => {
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
    drawn.push(canvas.width, canvas.height)
    done(new Blob())
  })
  await smallerPicture(new File(['x'.repeat(400_000)], 'a.png', { type: 'image/png' }), 1536)
  expect(drawn).toEqual(size)
})
