import { countUserBalance } from '@/backend/mall'
import type { PaymentScope } from '@/backend/records/common/orderCodes'
import type { ShopBalances } from '@/backend/records/common/pots'
import { useLoaded } from '@/composables/useLoaded'
import { asUser } from '@/session'

/** The shop's pots, read at each show. With `orderType`, only what can pay for that kind of order. */
export const useBalances = (orderType?: PaymentScope) =>
  useLoaded(
    async (): Promise<ShopBalances> => ({
      balance: 0,
      equityFundsBalance: 0,
      goodsReplenishmentBalance: 0,
      ...(await asUser(countUserBalance, { orderType })),
    }),
    { when: 'show' },
  )
