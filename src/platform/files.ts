import ActionSheet from './ActionSheet.vue'
import { cameraRefused } from './camera'
import { mayEnd } from './mayEnd'
import { overlay } from './overlay'
import { isIos, isNative } from './system'

/** Web views before Chrome 113 and iOS 16.4 don't tell that nothing was chosen. They lack `linear()` too. */
const cancelsSilently = () => !CSS.supports('animation-timing-function', 'linear(0, 1)')

export type FileSource = 'camera' | 'album'

/** Lets the user take or choose pictures or videos; returns none when cancelled. */
export async function chooseFiles(
  accept: 'image/*' | 'video/*',
  several = false,
  source?: FileSource,
): Promise<File[]> {
  const from = source ?? (await askSource())
  if (!from) return []
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, multiple: several, hidden: true })
  if (from === 'camera') input.capture = 'environment'
  document.body.append(input)
  let cameraShown = false
  const noteCamera = () => {
    cameraShown = true
  }
  document.addEventListener('visibilitychange', noteCamera)
  mayEnd.value = isNative
  await new Promise(resolve => {
    input.onchange = resolve
    input.oncancel = resolve
    input.click()
    // By then the chooser lies over the page, and who touches the page has closed it.
    if (cancelsSilently()) setTimeout(() => addEventListener('pointerdown', resolve, { once: true }), 1000)
  })
  mayEnd.value = false
  document.removeEventListener('visibilitychange', noteCamera)
  input.remove()
  const files = [...(input.files ?? [])]
  const refused = from === 'camera' && isNative && !isIos && !files.length && !cameraShown
  return refused ? offerAlbum(accept, several) : files
}

/** Without the right to use the camera, Android's web view answers as if the user had cancelled. */
async function offerAlbum(accept: 'image/*' | 'video/*', several: boolean): Promise<File[]> {
  const chosen = await overlay<number>(ActionSheet, { title: cameraRefused, lines: ['从相册选择'] })
  return chosen === undefined ? [] : chooseFiles(accept, several, 'album')
}

/** Browsers and iPhones offer the camera beside the album by themselves; Android's web view does not. */
async function askSource(): Promise<FileSource | 'either' | undefined> {
  if (!isNative || isIos) return 'either'
  const sources: FileSource[] = ['camera', 'album']
  const chosen = await overlay<number>(ActionSheet, { lines: ['拍摄', '从相册选择'] })
  return chosen === undefined ? undefined : sources[chosen]
}
