import { Refused } from '@/backend/reply'
import { store, stored } from '@/platform/storage'
import { getters } from '@/session'

/**
 * The codes that the server holds for this user, and that were neither sent to be saved nor let go. They are
 * noted on the phone, since the app may be closed with them.
 */
export function looseCodes(flag: number) {
  const key = `looseCodes:${getters.getUserInfo().id}:${flag}`
  const all = () => stored<string[]>(key) || []
  const add = (...codes: string[]) => store(key, [...all(), ...codes])

  /** Takes these codes off the note, and answers those that were on it. */
  function strike(codes = all()) {
    const noted = all()
    const left = noted.filter(code => !codes.includes(code))
    store(key, left)
    return noted.filter(code => codes.includes(code))
  }

  /** Saves codes or lets them go. Only a refusal says for sure that they are still loose. */
  async function sendOff<Answer>(codes: string[], send: () => Promise<Answer>) {
    const struck = strike(codes)
    try {
      return await send()
    } catch (problem) {
      if (problem instanceof Refused) add(...struck)
      throw problem
    }
  }

  return { add, strike, sendOff }
}
