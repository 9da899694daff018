import { storePicture } from '@/backend/storeFile'
import { toast, whileSending } from '@/host'
import type { FileSource } from '@/platform/files'
import { choosePictures } from '@/platform/pictures'

/** Lets the user choose a picture of a person. Returns its address once it is stored. */
export async function choosePortrait(source?: FileSource) {
  const [file] = await choosePictures({ source })
  if (!file) return
  const stored = whileSending(storePicture(file, { use: 'portrait' }), '正在上传')
  return stored.catch(() => void toast('头像上传失败，请重试'))
}
