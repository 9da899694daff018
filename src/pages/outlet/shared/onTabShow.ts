import { onShow } from '@/host'
import { getters, refreshAfterSaleCount, tokenExpired } from '@/session'

/** What a tab does each time it shows: it loads anew, and counts the open after-sale requests. */
export function onTabShow(load: () => Promise<unknown>) {
  onShow(() => {
    if (!getters.getToken()) tokenExpired()
    return Promise.all([load(), refreshAfterSaleCount()])
  })
}
