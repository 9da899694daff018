import { closeOverlay } from '@/platform/overlay'
import { goBack, isLastHome, stack, topPage } from './stack'

/**
 * Handles "back" for the phone's key, the browser's button and the arrow in the title bar.
 * Returns false when there is nothing left to go back from.
 */
export function pressBack(steps = 1) {
  const page = topPage.value
  if (page?.sending || closeOverlay() || !page) return true
  if ([...page.listeners.backPress].some(refuses => refuses())) return true
  if (isLastHome(page)) return false
  goBack(Math.min(steps, Math.max(1, stack.value.length - 1)))
  return true
}
