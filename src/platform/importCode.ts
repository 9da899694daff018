import { fetchFile } from './fetchFile'
import { mayEnd } from './mayEnd'

/** What did not come when it was last asked for. */
const lost = new WeakSet<() => unknown>()

/**
 * Fetches code of the app. What was lost before is asked for by other means too, since Safari keeps in mind which files
 * it could not preload, until they are fetched in another way. Firefox repeats no import at all, and after an update the
 * file may be gone: then the app starts anew, and comes back to what was open.
 */
export async function importCode<T>(load: () => Promise<T>) {
  try {
    return await load()
  } catch (problem) {
    if (!lost.has(load)) {
      lost.add(load)
      throw problem
    }
  }
  await fetchFile('')
  const preloads = document.querySelectorAll<HTMLLinkElement>('link[href$=".js"]')
  await Promise.allSettled(Array.from(preloads, ({ href }) => fetchFile(href)))
  try {
    return await load()
  } catch (problem) {
    mayEnd.value = true
    location.reload()
    throw problem
  }
}
