import { watch } from 'vue'
import { mayEnd } from '@/platform/mayEnd'
import { forget, store, stored } from '@/platform/storage'
import { addressOf, openPage, type Page, topPage } from './stack'

interface LeftOpen extends Pick<Page, 'forms'> {
  address: string
}

const key = 'leftOpen'

/** Short of memory, Android ends the app behind its camera. While that may be, the page and its forms stay stored. */
function keepPage(isNeeded: boolean) {
  const page = topPage.value
  if (isNeeded && page) store(key, { address: addressOf(page), forms: page.forms })
  else forget(key)
}
watch(mayEnd, keepPage, { flush: 'sync' })

/** Short of memory, phones also end what lies behind another app, and load it anew at the same entry of its history. */
function keepForms() {
  const page = topPage.value
  if (!page) return
  const forms = document.hidden ? JSON.parse(JSON.stringify(page.forms)) : undefined
  history.replaceState({ ...history.state, forms }, '', `#${addressOf(page)}`)
}
document.addEventListener('visibilitychange', keepForms)

/** What was written on the page that is loaded anew, for its `given`. */
export const keptForms = () => ({ forms: history.state?.forms })

/** Opens the page over which the app has ended, if it has. Its forms find what was written in `given`. */
export function reopenPage() {
  const left = stored<LeftOpen>(key)
  if (!left) return false
  forget(key)
  return openPage(left.address, undefined, { forms: left.forms })
}
