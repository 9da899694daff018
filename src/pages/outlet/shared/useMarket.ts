import { getMarket } from '@/backend/officeAtStart'
import { useLoaded } from '@/composables/useLoaded'
import { asUser, getters } from '@/session'

/** The user's outlet, and what its kind allows. A user without one reads as an ordinary outlet. */
async function readOutlet() {
  const id = getters.getUserInfo().marketId
  const { market = {} } = id ? await asUser(getMarket, { id }) : {}
  return {
    ...market,
    superStore: market.type !== 5,
    policy: market.policyFlag !== 2,
    isDealer: market.type === 6,
    keepsStock: market.type === 1 || market.type === 2,
  }
}

export type Outlet = Awaited<ReturnType<typeof readOutlet>>

export const useMarket = ({ pullDown = true } = {}) => useLoaded(readOutlet, { when: 'asked', pullDown })
