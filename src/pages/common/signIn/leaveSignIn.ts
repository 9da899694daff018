import { goBack, openPage, stack, switchTab } from '@/host'
import { signedIn } from '@/session'

/** Opens the phone sign-in without the landing page before it; it returns to the page that asks. */
export const openPhoneSignIn = () => openPage('/pages/login/account', undefined, { isAskedFor: true })

/** How many pages lie above the one that asked for the sign-in; 0 after expiry, first start and log-out. */
export function stepsToAskingPage() {
  const landing = stack.value.findIndex(
    page => page.row.path === '/pages/login/main' || page.given.isAskedFor,
  )
  return landing > 0 ? stack.value.length - landing : 0
}

/** After a sign-in: back to the page that asked for it, or else to the home tab. */
export function leaveSignIn() {
  const steps = stepsToAskingPage()
  if (!steps) return switchTab('/pages/index/workbench', { afresh: true })
  goBack(steps)
  return signedIn.emit()
}
