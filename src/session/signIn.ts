import { selfUserInfo } from '@/backend/mallAtStart'
import type { Id } from '@/backend/records/basics'
import type { UserInfo } from '@/backend/records/common/accounts'
import { needed } from '@/backend/reply'
import { appEvent, forgetPages } from '@/host'
import { forget, store, stored } from '@/platform/storage'
import { isSameId } from '@/utils/ids'
import { showAfterSaleCount } from './afterSaleCount'
import { asUser } from './asUser'
import { commit, forgetTraces, getters } from './store'

/** Somebody has signed in, and the pages that were open stay so: they read again what depends on the user. */
export const signedIn = appEvent()

const key = 'expiredUser'

/** Whose session has expired on this phone. Their pages and what these keep wait for them. */
export const expiredUser = () => stored<Id>(key)

const isAnother = (before?: Id, now?: Id) => Boolean(before) && !isSameId(before, now)

/** Keeps who has just signed in, by whichever road. Another user finds nothing of the one before. */
export function storeSignIn(token: string, user: UserInfo, { openId = user.openId, id = user.id } = {}) {
  const takesOver = isAnother(getters.getUserInfo().id, user.id)
  if (takesOver) forgetPages()
  if (takesOver || isAnother(expiredUser(), id)) forgetTraces()
  forget(key)
  commit('setToken', token)
  commit('setSelfUserInfo', user)
  commit('setOpenId', openId ?? '')
  commit('setUserId', id ?? '')
}

/** Forgets the user. One whose session has expired may come back, to what they were doing. */
export function clearSession({ hasExpired = false } = {}) {
  // After a restart the app finds no session, and so no user, but still what the last one has left.
  if (hasExpired) store(key, getters.getUserId() || expiredUser())
  commit('setToken', '')
  commit('setSelfUserInfo', {})
  commit('setUserId', '')
  commit('setEquityCard', '')
  if (!hasExpired) {
    commit('setOpenId', '')
    forgetTraces()
  }
  showAfterSaleCount(0)
}

/** Reads the user's record anew, and answers it. */
export async function refreshUser() {
  const token = getters.getToken()
  const user = needed((await asUser(selfUserInfo)).user)
  if (token === getters.getToken()) commit('setSelfUserInfo', user)
  return user
}
