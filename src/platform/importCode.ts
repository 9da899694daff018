import { fetchFile } from './fetchFile'
import { mayEnd } from './mayEnd'

/** The places whose code did not come when they last asked for it. */
const lost = new WeakSet<object>()

/**
 * Fetches code of the app. What was lost before is asked for by other means too, since Safari keeps in mind which files
 * it could not preload, until they are fetched in another way. Firefox repeats no import at all, and after an update the
 * file may be gone: then the app starts anew, and comes back to what was open. Where several places of a page need the
 * same code, each names itself: only one that asks again may go that far.
 */
export async function importCode<T>(load: () => Promise<T>, place: object = load) {
  const { href } = location
  try {
    return await load()
  } catch (problem) {
    if (!lost.has(place)) {
      lost.add(place)
      throw problem
    }
  }
  await fetchFile('')
  const preloads = document.querySelectorAll<HTMLLinkElement>('link[href$=".js"]')
  await Promise.allSettled(Array.from(preloads, ({ href }) => fetchFile(href)))
  try {
    return await load()
  } catch (problem) {
    // By the time a slow file is refused, its user may be elsewhere.
    if (location.href !== href) throw problem
    mayEnd.value = true
    location.reload()
    throw problem
  }
}
