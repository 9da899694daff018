import './theme.css'
import { createOrvessa, isKnown } from './app'
import { loadTables } from './backend/settle'
import { followAddress, pressBack } from './host'
import { fetchAhead } from './host/ahead'
import { guardDoubleTaps } from './host/doubleTap'
import { onLaunch } from './launch'
import { pages } from './pages/registry'
import { onBackKey } from './platform/backKey'
import { restoreStorage } from './platform/storage'
import { restoreVersion } from './platform/version'

addEventListener('unhandledrejection', event => {
  if (isKnown(event.reason)) event.preventDefault()
})

loadTables()
await Promise.all([restoreStorage(), restoreVersion()])
createOrvessa(location.hash.slice(1)).mount('#app')
followAddress()
guardDoubleTaps()
onBackKey(pressBack)
onLaunch()
if (import.meta.env.PROD) fetchAhead(pages)
