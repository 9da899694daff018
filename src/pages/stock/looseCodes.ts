import { store, stored } from '@/platform/storage'
import { getters } from '@/session'

/**
 * The codes that the server holds for this user, and that were neither sent to be saved nor let go. They are
 * noted on the phone, since the app may be closed with them.
 */
export function looseCodes(flag: number) {
  const key = `looseCodes:${getters.getUserInfo().id}:${flag}`
  const all = () => stored<string[]>(key) || []
  return {
    all,
    add: (code: string) => store(key, [...all(), code]),
    strike: (codes: string[]) =>
      store(
        key,
        all().filter(code => !codes.includes(code)),
      ),
  }
}
