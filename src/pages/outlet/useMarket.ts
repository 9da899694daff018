import { computed, ref } from 'vue'
import { getMarket } from '@/backend/backOffice'
import type { MarketInfo } from '@/backend/records/outlet'
import { getters } from '@/session'

/** The user's outlet, and what its kind allows. Until it has come, it reads as an ordinary outlet. */
export function useMarket() {
  const market = ref<MarketInfo>({ name: '', logoImg: '', type: '' })

  async function loadMarket() {
    const { data } = await getMarket({ id: getters.getUserInfo().marketId })
    market.value = data.market
  }

  return {
    market,
    loadMarket,
    superStore: computed(() => market.value.type !== 5),
    policy: computed(() => market.value.policyFlag !== 2),
    isDealer: computed(() => market.value.type === 6),
  }
}
