/*
 * Keeps the figures of the home tab as separate refs, each tied to the call that fills it.
 * `filled` makes a ref with its start value and puts its loader into the shared `loads`, and
 * `loadFigures` runs them all at once. Nothing is fetched until that is called.
 */
import { type Ref, shallowRef } from 'vue'
import { succeeded } from '@/backend/apiClient'
import {
  annualRewards,
  getImportantNotice,
  getMarketTask,
  getOrderNum,
  selectMarketingSupport,
  selectSubsidyApplication,
} from '@/backend/backOffice'
import { unreadMsg } from '@/backend/mall'
import type { OrderCounts } from '@/backend/records/figures'
import type { ImportantNotice } from '@/backend/records/news'
import type { AnnualRewards, MarketingSupport, MarketTask, Subsidy } from '@/backend/records/programmes'
import { getters } from '@/session'
import { latest } from '@/utils/latest'

/** The figures of the home tab. Each answer fills its own part; where there is none, the part stays as it was. */
export function useDashboard() {
  // Filled while the returned object is being built, so the list is complete before a caller can
  // reach `loadFigures`.
  const loads: (() => Promise<void>)[] = []

  function filled<T>(start: T, ask: () => Promise<T | undefined>): Ref<T> {
    const part = shallowRef(start)
    loads.push(
      latest(ask, answer => {
        // Only undefined keeps the old value: an empty list or a count of 0 is an answer and
        // replaces it.
        if (answer !== undefined) part.value = answer
      }),
    )
    return part
  }

  return {
    replenishment: filled<Partial<MarketTask>>({}, async () => {
      const { data } = await getMarketTask({ marketId: getters.getUserInfo().marketId })
      return data
    }),
    subsidies: filled<Subsidy[]>([], async () => (await selectSubsidyApplication()).data.list),
    support: filled<MarketingSupport[]>([], async () => (await selectMarketingSupport()).data.list),
    noticeInfor: filled<Partial<ImportantNotice>>(
      {},
      async () => (await getImportantNotice()).data.subject ?? {},
    ),
    orderData: filled<Partial<OrderCounts>>({}, async () => (await getOrderNum()).data),
    annualRewardsData: filled<Partial<AnnualRewards>>({}, async () => (await annualRewards()).data),
    userMsgNum: filled(0, async () => {
      const reply = await unreadMsg({ token: getters.getToken() })
      // A failed reply turns into undefined, so the last known count stays instead of dropping to
      // 0.
      return succeeded(reply) ? reply.data.num : undefined
    }),
    loadFigures: () => Promise.all(loads.map(load => load())),
  }
}
