import { delScanCodeRecord } from '@/backend/stock'
import { store, stored } from '@/platform/storage'
import { asUser, getters } from '@/session'

/**
 * The codes that the server may hold for this outlet outside any record. Each is noted on the phone before its hold
 * is asked for, and until its save or release is answered, since the app may be closed with it, or a colleague sign in.
 */
export function looseCodes(flag: 1 | 2, savedCodes: () => Promise<string[]>) {
  const outlet = () => getters.getUserInfo().marketId
  const own = outlet()
  const key = `looseCodes:${own}:${flag}`
  const all = () => stored<string[]>(key) || []
  const add = (code: string) => store(key, [...new Set([...all(), code])])
  /** A scan without an answer may reach the server after its release: the next form then lets it go once more. */
  const mayArrive = new Set<string>()

  function strike(codes: string[]) {
    const left = all().filter(code => !codes.includes(code))
    store(key, left)
  }

  /** The server may know a case by another code than the one that was scanned. */
  function rename(scanned: string, code: string) {
    if (mayArrive.has(scanned)) mayArrive.add(code)
    strike([scanned])
    add(code)
  }

  async function release(codes: string[]) {
    if (codes.length) await asUser(delScanCodeRecord, { code: codes.join(), flag })
    strike(codes.filter(code => !mayArrive.has(code)))
  }

  /** For codes that may have been saved meanwhile: a release would take them out of their record. Returns those. */
  async function releaseUnlessSaved(codes: string[]) {
    const inRecords = codes.length ? await savedCodes() : []
    const saved = codes.filter(code => inRecords.includes(code))
    await release(codes.filter(code => !saved.includes(code)))
    strike(saved)
    return saved
  }

  /** Not after a sign-out, nor for somebody from another outlet. */
  const canRelease = () => Boolean(getters.getToken()) && outlet() === own

  return { canRelease, all, add, strike, rename, mayArrive, release, releaseUnlessSaved }
}
