import { getUserEquityCard } from '@/backend/mall'
import { asUser, commit, getters } from '@/session'

/** Reads the user's card and keeps it in the store. Returns null where they hold none. */
export async function readHeldCard() {
  const token = getters.getToken()
  const { equityCard } = await asUser(getUserEquityCard)
  if (token === getters.getToken()) commit('setEquityCard', equityCard ?? '')
  return equityCard ?? null
}
