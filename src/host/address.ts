import { watch } from 'vue'
import { openOverlays } from '@/platform/overlay'
import { afterFrame } from '@/platform/system'
import { holdsBack, pressBack } from './back'
import { addressOf, lastMove, lowestEntry, openPage, relaunch, stack, topPage } from './stack'

/**
 * Keeps the browser's address and history in step with what is open: one entry for each page and popup. Going
 * back in the history is slow to answer, so the history is led towards the pages, never the other way round.
 */
export function followAddress() {
  // What a popup notes while the app is being loaded anew can end up on the first entry.
  let at = window.navigation?.currentEntry.index === 0 ? 0 : (entry() ?? 0)
  // A popup that was open when the app was loaded anew is gone, and its page stands below it.
  lowestEntry.value = Math.min(at, history.state?.page ?? at)
  /** The entry of the lowest open page, until the history has come to the one that is wanted. */
  let base = lowestEntry.value
  let travelling = false

  function wantedEntry() {
    // The lowest page goes with the popups that lie on it.
    if (lowestEntry.value < base && stack.value.length === 1) return lowestEntry.value
    return lowestEntry.value + stack.value.length - 1 + openOverlays()
  }

  function catchUp() {
    if (travelling || !stack.value.length) return
    const wanted = wantedEntry()
    if (at > wanted) {
      travelling = true
      travel(wanted - at)
      return
    }
    if (at === wanted) history.replaceState(stateAt(at), '', hashAt(at))
    while (at < wanted) history.pushState(stateAt(++at), '', hashAt(at))
  }

  /** `page` is the entry of the page itself, or of the one that a popup lies on. */
  const stateAt = (at: number) => ({ at, page: Math.min(at, lowestEntry.value + stack.value.length - 1) })

  const hashAt = (at: number) => {
    const page = stack.value[at - lowestEntry.value] ?? topPage.value
    return page ? `#${addressOf(page)}` : location.hash
  }

  addEventListener('popstate', ({ hasUAVisualTransition }) => {
    const arrived = entry()
    const present = at
    const travelled = travelling
    travelling = false
    if (arrived === undefined || arrived > at) {
      // An address that the user typed or went forward to opens above the present page, and ends any travel.
      at = arrived ?? at + 1
      openPage(location.hash.slice(1))
    } else if (arrived < base && (travelled || !holdsBack())) {
      lowestEntry.value = base = at = arrived
      relaunch(location.hash.slice(1))
    } else if (travelled) {
      at = arrived
    } else {
      at = arrived
      // A page that is held back on a jump past a reload now follows the entry that was jumped to.
      if (at < base) lowestEntry.value = base = at + 1
      else pressBack(present - arrived)
    }
    // A swipe in the browser has already moved the page before the user's eyes.
    if (hasUAVisualTransition) lastMove.value = 'swap'
    catchUp()
  })

  // A popup that closes often opens a page, which then takes its entry: a "back" during that detour would leave the app.
  watch([stack, openOverlays, lowestEntry], () => afterFrame(catchUp))
  catchUp()
}

const entry = (): number | undefined => history.state?.at

declare global {
  interface Window {
    navigation?: {
      currentEntry: { index: number }
      entries(): { key: string }[]
      traverseTo(key: string): { committed: Promise<unknown> }
    }
  }
}

/** Framed documents add entries of their own, which only newer browsers can pass over. */
function travel(steps: number) {
  const { navigation } = window
  const entry = navigation?.entries()[navigation.currentEntry.index + steps]
  // It fails when the user goes elsewhere meanwhile, which is followed all the same.
  if (entry) navigation?.traverseTo(entry.key).committed.catch(() => {})
  else history.go(steps)
}
