/*
 * Checks how a poster is wrapped, drawn, saved and given up, from `wrapText` alone up to the whole
 * popup. `watchPosters` records what is drawn, fetched and saved, and can make a picture fail to
 * load, so the tests compare lists instead of pixels.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { h, shallowRef } from 'vue'
import { showPage } from '@/testing/showPage'
import { watchPosters } from '@/testing/watchPosters'
import PosterPopup from './PosterPopup.vue'
import { type Area, type Poster, preparePoster, wrapText } from './poster'

const code: Area = [10, 10, 50, 50]
const card: Poster = {
  width: 100,
  height: 150,
  layers: [
    { picture: '/code.png', at: code, missing: '二维码获取失败' },
    { text: '山岚茶事', at: [0, 80], size: 10, limit: 40 },
    { text: '拾光家居生活馆', at: [0, 100], size: 10, limit: 55 },
  ],
}

function show() {
  const poster = shallowRef<Poster | undefined>(card)
  const buttons = [{ text: '下载二维码', area: code }, { text: '下载海报' }]
  return showPage(() =>
    h(PosterPopup, { poster: poster.value, buttons, onClose: () => (poster.value = undefined) }),
  )
}

test.each([
  ['一二三四五', ['一二三四五']],
  ['一二三四五六', ['一二三四五', '六']],
  ['一二三四五六七八九十百', ['一二三四五', '六七...']],
])('“%s” keeps within two lines', (text, lines) => {
  // Each character is 1 wide here. Of eleven, five fill the first line; the other six are too
  // wide, and with three dots only two of them fit into 5.
  expect(wrapText(text, 5, 2, part => part.length)).toEqual(lines)
})

test('a poster cuts the texts that are too long, and is saved whole or in part', async () => {
  const seen = watchPosters()
  const app = await show()
  expect(seen.drawn).toEqual(['/code.png', '山岚茶事', '拾光...'])
  await app.tap('下载海报')
  await app.tap('下载二维码')
  // Four pixels for each unit by default: 100 by 150 gives 400×600, and the code's area of 50 by
  // 50 gives 200×200.
  expect(seen.saved).toEqual(['400×600', '200×200'])
  expect(app.has('图片已开始下载')).toBe(true)
})

test('a picture that the web view may not draw is fetched through the phone', async () => {
  const seen = watchPosters({ broken: 'code' })
  vi.stubGlobal('fetch', async () => new Response('picture'))
  // Registered inside the test, so that the stub goes even when an expectation fails.
  onTestFinished(() => void vi.unstubAllGlobals())
  const paint = await preparePoster(card)
  paint(document.createElement('canvas'), 1)
  expect(seen.drawn[0]).toMatch(/^blob:/)
})

test('a picture that does not come is tried three times, and then the poster gives up', async () => {
  const seen = watchPosters({ broken: 'code' })
  const app = await show()
  // The card has a single picture, so all three are tries for it; after the last, its own
  // `missing` text is shown.
  expect(seen.fetched).toHaveLength(3)
  expect(app.has('二维码获取失败')).toBe(true)
  expect(app.has('下载海报')).toBe(false)
})
