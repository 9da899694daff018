import { nextTick, watch } from 'vue'
import { ask, inform, isSending, openPage, stack } from '@/host'
import { closeOverlay, openOverlays } from '@/platform/overlay'
import { clearSession, expiredUser } from './signIn'
import { getters } from './store'

let asking = false

/**
 * The one answer to an expired session, however many calls notice it at once. A call that comes back late may
 * speak of an earlier session, which is over anyway. The page stays below the sign-in page, with what was typed.
 */
export async function tokenExpired(token: unknown = getters.getToken()) {
  const isPresent = token === getters.getToken() || (token && token === getters.getUserInfo().accessToken)
  const isSigningIn = stack.value.some(({ row }) => row.path.startsWith('/pages/login/'))
  if (asking || isSigningIn || !isPresent) return
  asking = true
  const confirmed = await inform({ title: '提示', text: '登录已过期，是否需要重新登录' })
  // What is still on its way, and what it leaves in doubt, belongs to this user.
  if (confirmed && isSending()) await new Promise(resolve => watch(isSending, resolve, { once: true }))
  asking = false
  if (!confirmed) return
  clearSession({ hasExpired: true })
  openPage('/pages/login/account', undefined, { expiredUser: expiredUser() })
  // The page's own sheets wait with it. What lies over all pages would lie over this one too.
  await nextTick()
  for (let left = openOverlays(); left > 0; left--) closeOverlay()
}

/** Offers a visitor of the mall pages to sign in. */
export async function loginTips() {
  if (await ask({ text: '该功能需要授权登录，确认去授权吗？', cancelText: '再想想' }))
    openPage('/pages/login/main')
}

/** For what guests can't do: answers false to one, and offers them to sign in. */
export function isSignedIn() {
  if (!getters.getToken()) loginTips()
  return Boolean(getters.getToken())
}
