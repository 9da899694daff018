/*
 * Saves pictures through a stubbed media plug-in, as on Android. Its list of albums outlasts each
 * test, so the first save makes the album and later ones find it.
 */
import { expect, test, vi } from 'vitest'
import { savePicture } from './pictures'

/**
 * Hoisted, because `vi.mock` is moved above the imports and its factory needs this object.
 */
const Media = vi.hoisted(() => {
  const albums: { identifier: string }[] = []
  return {
    getAlbumsPath: async () => ({ path: '/media' }),
    getAlbums: async () => ({ albums }),
    createAlbum: vi.fn(async ({ name }: { name: string }) => albums.push({ identifier: `/media/${name}` })),
    savePhoto: vi.fn(),
  }
})
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true, getPlatform: () => 'android' },
}))
vi.mock('@capacitor-community/media', () => ({ Media }))

const save = () => savePicture(new Blob(['x'], { type: 'image/png' }))

test('a picture goes into the app’s album, made once; a refusal is told from a failure', async () => {
  expect(await save()).toBe('saved')
  // The letter x is the byte 0x78, which is `eA==` in base64.
  expect(Media.savePhoto).toHaveBeenCalledWith({
    path: 'data:image/png;base64,eA==',
    albumIdentifier: '/media/Orvessa',
  })
  Media.savePhoto
    .mockRejectedValueOnce({ code: 'accessDenied' })
    .mockRejectedValueOnce({ code: 'filesystemError' })
  // The saves run one after the other, so each meets its own rejection.
  expect([await save(), await save()]).toEqual(['denied', 'failed'])
  expect(Media.createAlbum).toHaveBeenCalledOnce()
})

test('a picture with a Chinese address is asked for in letters that an iPhone knows', async () => {
  const fetch = vi.fn(async () => new Response(new Blob(['x'], { type: 'image/png' })))
  vi.stubGlobal('fetch', fetch)
  expect(await savePicture('https://a.example/酒 1.png')).toBe('saved')
  // 酒 becomes its three UTF-8 bytes, and the space `%20`.
  expect(fetch).toHaveBeenCalledWith('https://a.example/%E9%85%92%201.png')
})
