import { onShow } from '@/host'
import { getters, refreshOpenCases, tokenExpired } from '@/session'

/** What a tab does each time it shows: it loads anew, and counts the open after-sale cases. */
export function onTabShow(load: () => Promise<unknown>) {
  onShow(() => {
    if (!getters.getToken()) tokenExpired()
    return Promise.all([load(), refreshOpenCases()])
  })
}
