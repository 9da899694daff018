import { fetchedOverlay } from './fetchedOverlay'
import { chooseFiles, type FileSource } from './files'

/** Pictures from the album or the camera, as the user likes unless `source` says. */
export const choosePictures = ({
  several = false,
  source,
}: {
  several?: boolean
  source?: FileSource
} = {}): Promise<File[]> => chooseFiles('image/*', several, source)

export const chooseVideo = async (): Promise<File | undefined> => (await chooseFiles('video/*'))[0]

const picturePreview = () => import('./PicturePreview.vue')

/** Shows pictures in full, beginning with the one at `index`. */
export const previewPictures = (addresses: string[], index = 0) =>
  fetchedOverlay<void>(picturePreview, { addresses, index })

/** How the saving of a picture ended. Only `saved` means that it is in the phone's album; browsers download. */
export type Saving = 'saved' | 'downloaded' | 'denied' | 'failed'

/** What to tell the user, where a page has no words of its own for it. */
export const savingTexts: Record<Saving, string> = {
  saved: '图片已保存到相册',
  downloaded: '图片已开始下载',
  denied: '您没有授权，无法保存到相册',
  failed: '出现了错误，请稍后再试',
}

/** Saves a picture, given by its address or as it is. The phone asks for its permission on the way. */
export async function savePicture(picture: string | Blob): Promise<Saving> {
  try {
    const { keepPicture } = await import('./gallery')
    return await keepPicture(picture)
  } catch {
    return 'failed'
  }
}
