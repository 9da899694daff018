import { selfUserInfo } from '@/backend/mall'
import { ignoreFailed } from '@/backend/reply'
import { asUser, commit, getters, refreshUser } from '@/session'

export const isBound = async (phone: string) => (await asUser(selfUserInfo)).user?.phone === phone

/** Puts a newly bound number into the user's record at once, so that it is there even if the reading is lost. */
export async function keepBoundPhone(phone: string) {
  commit('setSelfUserInfo', { ...getters.getUserInfo(), phone })
  await refreshUser().catch(ignoreFailed)
}
