import { countUserBalance } from '@/backend/mall'
import type { ShopBalances } from '@/backend/records/common/pots'
import { useLoaded } from '@/composables/useLoaded'
import { asUser } from '@/session'

/** The shop's pots, read at each show. `orderType` 2 asks for what can pay for goods. */
export const useBalances = (orderType?: 2) =>
  useLoaded(
    async (): Promise<ShopBalances> => ({
      balance: 0,
      equityFundsBalance: 0,
      goodsReplenishmentBalance: 0,
      ...(await asUser(countUserBalance, { orderType })),
    }),
    { when: 'show' },
  )
