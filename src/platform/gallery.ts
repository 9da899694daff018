import { Media } from '@capacitor-community/media'
import { appName } from '@/settings'
import { fetchFile } from './fetchFile'
import { dataAddress, download } from './localFiles'
import type { Saving } from './pictures'
import { isIos, isNative } from './system'

export async function keepPicture(source: string | Blob): Promise<Saving> {
  const picture = typeof source === 'string' ? await fetchFile(source) : source
  if (isNative) return intoAlbum(picture)
  download(picture, `${appName}-${Date.now()}.${/\/(\w+)/.exec(picture.type)?.[1] ?? 'png'}`)
  return 'downloaded'
}

async function intoAlbum(picture: Blob): Promise<Saving> {
  try {
    // Without an album an iPhone asks only for the right to add pictures, not to see them.
    await Media.savePhoto({
      path: await dataAddress(picture),
      albumIdentifier: isIos ? undefined : await ownAlbum(),
    })
    return 'saved'
  } catch (problem) {
    return problem instanceof Object && 'code' in problem && problem.code === 'accessDenied'
      ? 'denied'
      : 'failed'
  }
}

/** Android's gallery shows the app's own album, and writing there takes no permission. */
async function ownAlbum() {
  const album = `${(await Media.getAlbumsPath()).path}/${appName}`
  const { albums } = await Media.getAlbums()
  if (!albums.some(({ identifier }) => identifier === album)) await Media.createAlbum({ name: appName })
  return album
}
