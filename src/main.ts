import './platform/olderWebViews'
import './theme.css'
import { createOrvessa, isKnown } from './app'
import { loadTables } from './backend/settle'
import { followAddress, pressBack } from './host'
import { fetchAhead } from './host/ahead'
import { guardDoubleTaps } from './host/doubleTap'
import { onLaunch } from './launch'
import { pages } from './pages/registry'
import { onBackKey } from './platform/backKey'
import { correctFigures } from './platform/figures'
import { followKeyboard } from './platform/keyboard'
import { restoreStorage } from './platform/storage'
import { isNative } from './platform/system'
import { restoreVersion } from './platform/version'

addEventListener('unhandledrejection', event => {
  if (isKnown(event.reason)) event.preventDefault()
})

/** A picture that doesn't load counts as absent, unless it has words to stand in for it. */
function dropBroken({ target }: Event) {
  if (target instanceof HTMLImageElement && !target.alt) target.removeAttribute('src')
}
addEventListener('error', dropBroken, true)

/** The code for mouse and keyboard comes when there is one, since a phone's start is busy enough. */
function hearLater() {
  const hearMouse = () => import('./platform/mouse').then(({ dragByMouse }) => dragByMouse(), console.error)
  const hearKeyboard = (first: KeyboardEvent) =>
    import('./host/keys').then(({ hearKeys }) => hearKeys(first), console.error)
  if (!isNative) addEventListener('mousemove', hearMouse, { once: true })
  addEventListener('keydown', hearKeyboard, { once: true })
}

/** In a function: once a module has waited at its top level, Safari hands out other code before that has run. */
async function start() {
  await Promise.all([restoreStorage(), restoreVersion()])
  createOrvessa(location.hash.slice(1)).mount('#app')
  followAddress()
  guardDoubleTaps()
  correctFigures()
  hearLater()
  onBackKey(pressBack)
  followKeyboard()
  onLaunch()
  if (import.meta.env.PROD) fetchAhead(pages)
}

loadTables()
start()
