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

/** Opens the page that the app was ended on, if it was. Its forms find in `given` what they held. */
export function reopenPage() {
  const left = stored<LeftOpen>(key)
  if (!left) return false
  forget(key)
  return openPage(left.address, undefined, { forms: left.forms })
}
