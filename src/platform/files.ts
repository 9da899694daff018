import ActionSheet from './ActionSheet.vue'
import { overlay } from './overlay'
import { isIos, isNative } from './system'

export type FileSource = 'camera' | 'album'

/** Lets the user take or choose pictures or videos; returns none when cancelled. */
export async function chooseFiles(accept: 'image/*' | 'video/*', count: number, source?: FileSource) {
  const from = source ?? (await askSource())
  if (!from) return []
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, multiple: count > 1, hidden: true })
  if (from === 'camera') input.capture = 'environment'
  document.body.append(input)
  await new Promise(resolve => {
    input.onchange = resolve
    input.oncancel = resolve
    input.click()
  })
  input.remove()
  return [...(input.files ?? [])].slice(0, count)
}

/** Browsers and iPhones offer the camera beside the album by themselves; Android's web view does not. */
async function askSource(): Promise<FileSource | 'either' | undefined> {
  if (!isNative || isIos) return 'either'
  const sources: FileSource[] = ['camera', 'album']
  const chosen = await overlay<number>(ActionSheet, { lines: ['拍摄', '从相册选择'] })
  return chosen === undefined ? undefined : sources[chosen]
}
