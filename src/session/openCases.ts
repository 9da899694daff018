import { afterSalesServiceList } from '@/backend/backOffice'
import { removeTabBadge, setTabBadge } from '@/host'
import { asUser } from './asUser'
import { commit, getters } from './store'

const managementTab = 3

/** Shows how many after-sale cases of the shop are open, on the management tab and in its menu. */
export function showOpenCases(count = 0) {
  commit('setAfterSaleNum', count)
  if (count) setTabBadge(managementTab, String(count))
  else removeTabBadge(managementTab)
}

export async function refreshOpenCases() {
  const token = getters.getToken()
  const { count } = await asUser(afterSalesServiceList)
  if (token === getters.getToken()) showOpenCases(count)
}
