import { Capacitor } from '@capacitor/core'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { Share } from '@capacitor/share'
import { Media } from '@capacitor-community/media'
import { appName } from '@/settings'
import type { Saving } from './pictures'
import { isIos, isNative } from './system'

export function keepPicture(picture: Blob): Saving | Promise<Saving> {
  const name = `${appName}-${Date.now()}.${/\/(\w+)/.exec(picture.type)?.[1] ?? 'png'}`
  if (!isNative) return download(picture, name)
  return Capacitor.isPluginAvailable('Media') ? intoAlbum(picture) : throughShareSheet(picture, name)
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
async function throughShareSheet(picture: Blob, path: string): Promise<Saving> {
  const data = (await dataAddress(picture)).replace(/^.*,/, '')
  const { uri } = await Filesystem.writeFile({ path, data, directory: Directory.Cache })
  const chosen = await Share.share({ files: [uri] }).catch(() => undefined)
  return chosen?.activityType === 'com.apple.UIKit.activity.SaveToCameraRoll' ? 'saved' : 'cancelled'
}

function download(picture: Blob, name: string): Saving {
  const link = Object.assign(document.createElement('a'), {
    href: URL.createObjectURL(picture),
    download: name,
  })
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
  return 'downloaded'
}

const dataAddress = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = reject
    reader.readAsDataURL(file)
  })
