import { watch } from 'vue'
import { choosing } from '@/platform/choosing'
import { forget, store, stored } from '@/platform/storage'
import { isNative } from '@/platform/system'
import { addressOf, openPage, type Page, topPage } from './stack'

interface LeftOpen extends Pick<Page, 'forms'> {
  address: string
}

const key = 'leftOpen'

/** Short of memory, Android ends the app behind its camera. Until that closes, the page and its forms stay stored. */
function followChooser(isOpen: boolean) {
  const page = topPage.value
  if (isOpen && isNative && page) store(key, { address: addressOf(page), forms: page.forms })
  else forget(key)
}
watch(choosing, followChooser, { flush: 'sync' })

/** Opens the page over which the phone has ended the app, if it has. Its forms find what was written in `given`. */
export function reopenPage() {
  const left = stored<LeftOpen>(key)
  if (!left) return false
  forget(key)
  return openPage(left.address, undefined, { forms: left.forms })
}
