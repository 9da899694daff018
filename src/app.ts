import { LUCIDE_CONTEXT } from '@lucide/vue'
import { createApp } from 'vue'
import { connectSession, Failed } from './backend/reply'
import PageSkeleton from './components/PageSkeleton.vue'
import SignInGate from './components/SignInGate.vue'
import { openPage, PageHost, registerPages, stack } from './host'
import { keptForms, reopenPage } from './host/leftOpen'
import { pages } from './pages/registry'
import { barHeights } from './platform/system'
import { getters, tokenExpired } from './session'

/** Opens the app at an address, or on the home tab. */
export function createOrvessa(address: string) {
  document.documentElement.style.setProperty('--navigation-bar', `${barHeights().navigationBar}px`)
  connectSession({ token: getters.getToken, expired: tokenExpired })
  registerPages(pages)
  if (!reopenPage() && address) openPage(address, undefined, keptForms())
  if (!stack.value.length) openPage(pages[0]?.path ?? '')

  const app = createApp(PageHost, { gate: SignInGate, placeholder: PageSkeleton })
  app.provide(LUCIDE_CONTEXT, { size: '1em' })
  app.config.errorHandler = problem => {
    if (!isKnown(problem)) console.error(problem)
  }
  return app
}

/** A failed call has been shown to the user where it happened; anything else is a fault of ours. */
export const isKnown = (problem: unknown) => problem instanceof Failed
