import { ref } from 'vue'
import { countUserBalance } from '@/backend/mall'
import type { ShopBalances } from '@/backend/records/pots'
import { getters } from '@/session'

export function useBalances() {
  const balances = ref<Partial<ShopBalances>>({})

  /** `orderType` 2 asks for what can pay for goods. */
  async function loadBalances(orderType?: 2) {
    const { data } = await countUserBalance({ token: getters.getToken(), orderType })
    if (data) balances.value = data
  }

  return { balances, loadBalances }
}
