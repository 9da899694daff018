import { nextTick, watch } from 'vue'
import { enterPopup, returnFocus } from '@/platform/focus'

/**
 * Gives the focus back to what had it when the page ceased to listen, unless a dialog has it by then, or one that the
 * page has opened meanwhile takes it.
 */
export function keepFocus(listens: () => boolean) {
  let last: Element | null = null
  watch(listens, async now => {
    if (!now) {
      last = document.activeElement
      return
    }
    await nextTick()
    if (!document.activeElement?.closest('[role="dialog"]')) returnFocus(last)
    enterPopup()
  })
}
