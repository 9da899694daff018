import { selfUserInfo } from '@/backend/mallAtStart'
import type { UserInfo } from '@/backend/records/common/accounts'
import { needed } from '@/backend/reply'
import { appEvent } from '@/host'
import { showAfterSaleCount } from './afterSaleCount'
import { asUser } from './asUser'
import { commit, getters } from './store'

/** Somebody has signed in, and the pages that were open stay so: they read again what depends on the user. */
export const signedIn = appEvent()

/** Keeps who has just signed in, by whichever road. */
export function storeSignIn(token: string, user: UserInfo, { openId = user.openId, id = user.id } = {}) {
  commit('setToken', token)
  commit('setSelfUserInfo', user)
  commit('setOpenId', openId ?? '')
  commit('setUserId', id ?? '')
}

/** Forgets the user. The open id belongs to the phone's host and outlives an expired session. */
export function clearSession({ keepOpenId = false } = {}) {
  commit('setToken', '')
  commit('setSelfUserInfo', {})
  commit('setUserId', '')
  commit('setEquityCard', '')
  if (!keepOpenId) commit('setOpenId', '')
  showAfterSaleCount(0)
}

/** Reads the user's record anew, and answers it. */
export async function refreshUser() {
  const token = getters.getToken()
  const user = needed((await asUser(selfUserInfo)).user)
  if (token === getters.getToken()) commit('setSelfUserInfo', user)
  return user
}
