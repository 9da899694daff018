import { inform, toast, withLoading } from '@/host'
import { savePicture, savingTexts } from '@/platform/pictures'
import type { Area, Painter } from './poster'

interface Options {
  /** Pixels of the file for each unit of the poster. */
  sharpness?: number
  /** Saves only this part. */
  area?: Area
  /** Shown in a dialog after saving, in place of the toast. */
  thanks?: string
  /** The toast when the album does not take the file. */
  notSaved?: string
  /** The toast when the user does not allow it. */
  denied?: string
}

async function toFile(paint: Painter, { sharpness = 4, area }: Options) {
  const sheet = document.createElement('canvas')
  paint(sheet, sharpness, area)
  const file = await new Promise<Blob | null>(resolve => sheet.toBlob(resolve, 'image/png'))
  // An iPhone keeps the memory of a canvas for as long as it has a size.
  sheet.width = 0
  return file
}

async function keep(paint: Painter, options: Options) {
  const file = await toFile(paint, options).catch(() => undefined)
  return file ? savePicture(file) : 'undrawn'
}

export const whileSaving = <T>(work: Promise<T>) => withLoading('正在保存...', work, { mask: true })

/** Saves a poster to the album, and tells the user how that went. */
export async function savePoster(paint: Painter, options: Options) {
  const { thanks, notSaved = savingTexts.failed, denied = savingTexts.denied } = options
  const texts = { ...savingTexts, undrawn: savingTexts.failed, failed: notSaved, denied }
  const ending = await whileSaving(keep(paint, options))
  if (ending !== 'saved') toast(texts[ending], { duration: 2000 })
  else if (thanks) await inform({ text: thanks, confirmText: '好的' })
  else toast('保存成功', { icon: 'success' })
}
