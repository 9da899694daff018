import { Capacitor } from '@capacitor/core'
import { Media } from '@capacitor-community/media'
import { appName } from '@/settings'
import { dataAddress, download, fetchFile, shareFile } from './localFiles'
import type { Saving } from './pictures'
import { isIos, isNative } from './system'

export async function keepPicture(source: string | Blob): Promise<Saving> {
  const picture = typeof source === 'string' ? await fetchFile(source) : source
  const name = `${appName}-${Date.now()}.${/\/(\w+)/.exec(picture.type)?.[1] ?? 'png'}`
  if (isNative)
    return Capacitor.isPluginAvailable('Media') ? intoAlbum(picture) : throughShareSheet(picture, name)
  download(picture, name)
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

/** An iPhone project built from Swift packages lacks the plug-in; its share sheet offers the album, and says what was chosen. */
async function throughShareSheet(picture: Blob, name: string): Promise<Saving> {
  const chosen = await shareFile(picture, name)
  return chosen?.activityType === 'com.apple.UIKit.activity.SaveToCameraRoll' ? 'saved' : 'cancelled'
}
