import { closeOverlay } from '@/platform/overlay'
import { goBack, isLastHome, stack, topPage } from './stack'

/** Whether "back" ends at the top page, which is busy, closes a popup or asks its user first. */
export function holdsBack() {
  const page = topPage.value
  return page?.sending || closeOverlay() || [...(page?.listeners.backPress ?? [])].some(refuses => refuses())
}

/**
 * Handles "back" for the phone's key, the browser's button and the arrow in the title bar.
 * Returns false when there is nothing left to go back from.
 */
export function pressBack(steps = 1): boolean {
  const page = topPage.value
  if (holdsBack() || !page || page.row.noBack) return true
  if (isLastHome(page)) return false
  goBack()
  // The pages on the way may refuse too.
  return steps > 1 && stack.value.length > 1 ? pressBack(steps - 1) : true
}
