import { afterSalesServiceList } from '@/backend/officeAtStart'
import { removeTabBadge, setTabBadge } from '@/host'
import { asUser } from './asUser'
import { commit, getters } from './store'

const managementTab = 3

/** Shows how many after-sale requests of the shop are open, on the management tab and in its menu. */
export function showAfterSaleCount(count = 0) {
  commit('setAfterSaleNum', count)
  if (count) setTabBadge(managementTab, String(count))
  else removeTabBadge(managementTab)
}

export async function refreshAfterSaleCount() {
  const token = getters.getToken()
  const { count } = await asUser(afterSalesServiceList)
  if (token === getters.getToken()) showAfterSaleCount(count)
}
