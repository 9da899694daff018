/*
 * Gathers what the home tab shows as separate parts, each with its own `load`, and offers one
 * `load` that starts them all side by side. Most parts unwrap their answer, so that the page gets
 * a plain list, subject or number.
 */
import { unreadMsg } from '@/backend/mallAtStart'
import {
  annualRewards,
  getImportantNotice,
  getMarketTask,
  getOrderNum,
  selectMarketingSupport,
  selectSubsidyApplication,
} from '@/backend/officeAtStart'
import { useLoaded } from '@/composables/useLoaded'
import { asUser, getters } from '@/session'
import { useMarket } from '../shared/useMarket'

const usePart = <Data>(read: () => Promise<Data>) => useLoaded(read, { when: 'asked' })

/** What the home tab reads. Each answer fills its own part; where there is none, the part stays as it was. */
export function useDashboard() {
  const named = {
    market: useMarket(),
    replenishment: usePart(async () => {
      // Read at the time of the call, so a later load sees the user of that moment. Without a
      // market nothing is sent and the part becomes an empty object.
      const { marketId } = getters.getUserInfo()
      return marketId ? asUser(getMarketTask, { marketId }) : {}
    }),
    subsidies: usePart(async () => (await asUser(selectSubsidyApplication)).list ?? []),
    support: usePart(async () => (await asUser(selectMarketingSupport)).list ?? []),
    noticeInfor: usePart(async () => (await asUser(getImportantNotice)).subject),
    orderData: usePart(() => asUser(getOrderNum)),
    annualRewardsData: usePart(() => asUser(annualRewards)),
    userMsgNum: usePart(async () => (await asUser(unreadMsg)).num),
  }
  const load = () => Promise.all(Object.values(named).map(part => part.load()))

  return { ...named, load }
}
