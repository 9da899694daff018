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

/** Opens the page over which the app has ended, if it has. Its forms find what was written in `given`. */
export function reopenPage() {
  const left = stored<LeftOpen>(key)
  if (!left) return false
  forget(key)
  return openPage(left.address, undefined, { forms: left.forms })
}
