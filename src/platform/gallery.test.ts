import { expect, test, vi } from 'vitest'
import { savePicture } from './pictures'

const { phone, Media, share } = vi.hoisted(() => {
  const albums: { identifier: string }[] = []
  return {
    phone: { hasPlugin: true },
    share: vi.fn(),
    Media: {
      getAlbumsPath: async () => ({ path: '/media' }),
      getAlbums: async () => ({ albums }),
      createAlbum: vi.fn(async ({ name }: { name: string }) => albums.push({ identifier: `/media/${name}` })),
      savePhoto: vi.fn(),
    },
  }
})
vi.mock('@capacitor/core', () => ({
  Capacitor: {
    isNativePlatform: () => true,
    getPlatform: () => 'android',
    isPluginAvailable: () => phone.hasPlugin,
  },
}))
vi.mock('@capacitor-community/media', () => ({ Media }))
vi.mock('@capacitor/share', () => ({ Share: { share } }))
vi.mock('@capacitor/filesystem', () => ({
  Directory: {},
  Filesystem: { writeFile: async () => ({ uri: 'file:' }) },
}))

const save = () => savePicture(new Blob(['x'], { type: 'image/png' }))

test('a picture goes into the app’s album, made once; a refusal is told from a failure', async () => {
  expect(await save()).toBe('saved')
  expect(Media.savePhoto).toHaveBeenCalledWith({
    path: 'data:image/png;base64,eA==',
    albumIdentifier: '/media/Orvessa',
  })
  Media.savePhoto
    .mockRejectedValueOnce({ code: 'accessDenied' })
    .mockRejectedValueOnce({ code: 'filesystemError' })
  expect([await save(), await save()]).toEqual(['denied', 'failed'])
  expect(Media.createAlbum).toHaveBeenCalledOnce()
})

test('through the share sheet, a picture counts as saved only when the album was chosen', async () => {
  phone.hasPlugin = false
  share
    .mockResolvedValueOnce({ activityType: 'com.apple.UIKit.activity.SaveToCameraRoll' })
    .mockResolvedValueOnce({ activityType: 'com.apple.UIKit.activity.Mail' })
    .mockRejectedValueOnce(new Error('Share canceled'))
  expect([await save(), await save(), await save()]).toEqual(['saved', 'cancelled', 'cancelled'])
})
