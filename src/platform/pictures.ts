import { appName } from '@/settings'
import { chooseFiles, type FileSource, saveFile } from './files'
import { overlay } from './overlay'

/** Pictures from the album or the camera, as the user likes unless `source` says. */
export const choosePictures = ({
  count = 1,
  source,
}: {
  count?: number
  source?: FileSource
} = {}): Promise<File[]> => chooseFiles('image/*', count, source)

export const chooseVideo = async (): Promise<File | undefined> => (await chooseFiles('video/*', 1))[0]

/** Shows pictures in full, beginning with the one at `index`. */
export async function previewPictures(addresses: string[], index = 0) {
  const { default: PicturePreview } = await import('./PicturePreview.vue')
  await overlay(PicturePreview, { addresses, index })
}

/** Answers whether the picture was saved; false also when the user has changed their mind. */
export async function savePicture(picture: string | Blob): Promise<boolean> {
  try {
    const file = typeof picture === 'string' ? await load(picture) : picture
    const ending = /\/(\w+)/.exec(file.type)?.[1] ?? 'png'
    await saveFile(file, `${appName}-${Date.now()}.${ending}`)
    return true
  } catch {
    return false
  }
}

async function load(address: string) {
  const reply = await fetch(address)
  if (!reply.ok) throw new Error(`${address}: ${reply.status}`)
  return reply.blob()
}
