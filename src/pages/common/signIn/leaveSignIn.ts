import { goBack, openPage, retryPage, stack, switchTab } from '@/host'
import { getters, signedIn } from '@/session'
import { isSameId } from '@/utils/ids'

/** Opens the phone sign-in without the landing page before it; it returns to the page that asks. */
export const openPhoneSignIn = () => openPage('/pages/login/account', undefined, { isAskedFor: true })

const stepsTo = (place: number) => (place > 0 ? stack.value.length - place : 0)

/** How many pages lie above the one that asked for the sign-in; 0 after expiry, first start and log-out. */
export const stepsToAskingPage = () =>
  stepsTo(stack.value.findIndex(page => page.row.path === '/pages/login/main' || page.given.isAskedFor))

/** The same for the page on which the session has expired; 0 where somebody else has signed in. */
function stepsToOwnPage() {
  const isOwn = (user: unknown) => user === '' || isSameId(String(user), getters.getUserId())
  return stepsTo(stack.value.findIndex(({ given }) => isOwn(given.expiredUser)))
}

/** After a sign-in: back to the page that asked for it or that was left by an expired session, or else to the home tab. */
export function leaveSignIn() {
  const steps = stepsToOwnPage() || stepsToAskingPage()
  if (!steps) return switchTab('/pages/index/workbench', { afresh: true })
  const left = stack.value.at(-1 - steps)
  goBack(steps)
  if (left) void retryPage(left)
  return signedIn.emit()
}
