import { ref, shallowRef } from 'vue'
import { cityList, getMarketList } from '@/backend/mallGuide'
import type { Id } from '@/backend/records/basics'
import type { MallInfo } from '@/backend/records/common/malls'
import { dataOf, ignoreFailed } from '@/backend/reply'
import { onEnter } from '@/host'
import { acceptPrivacy, hasAcceptedPrivacy } from '@/pages/common/documents/privacy'
import { mallsByDistance } from '@/pages/common/malls/nearby'
import { store } from '@/platform/storage'
import { commit, getters } from '@/session'
import { userAutoLogin } from '@/session/mallSignIn'
import { loadLocation } from '@/session/position'
import { fallbackCity, fallbackMallId } from '@/settings'

export type ListedMall = Pick<MallInfo, 'name' | 'addr' | 'city' | 'lat' | 'lon'> & { id: Id }

async function nearestMall() {
  const here = (await loadLocation()) && getters.getTab()
  if (!here) return
  const { cityList: cities = [] } = await dataOf(cityList())
  const city = cities.includes(here.city) ? here.city : fallbackCity
  const [nearest] = mallsByDistance((await dataOf(getMarketList({ city }))).marketList)
  if (!nearest) return
  commit('setSeconedLocation', { marketId: nearest.id, marketName: nearest.name, address: nearest.addr })
  return { ...nearest, city }
}

/** The mall whose restaurants are listed: the current one, else the nearest, once the user has agreed to be located. */
export function useListedMall() {
  const mall = shallowRef<ListedMall>()
  const promptShow = ref(false)

  function currentMall(): ListedMall | undefined {
    const { marketId: id, mallName: name, mallAddress: addr, lat, lon } = getters.getLocation() ?? {}
    return id ? { id, name, addr, lat, lon } : undefined
  }

  /** The user may have chosen a mall while the phone was being located. */
  const settleOn = (found?: ListedMall) =>
    (mall.value = currentMall() ?? found ?? mall.value ?? { id: fallbackMallId })

  function showPrompt(shown: boolean) {
    promptShow.value = shown
    store('promptShow', shown)
  }

  async function promptChange(accepted: boolean) {
    showPrompt(false)
    if (!accepted) return settleOn()
    acceptPrivacy()
    if (!getters.getToken()) await userAutoLogin()
    settleOn(await nearestMall().catch(ignoreFailed))
  }

  onEnter(() => {
    if (currentMall()) return settleOn()
    if (getters.getToken() && hasAcceptedPrivacy()) return promptChange(true)
    // A guest who has just agreed, and comes back from the sign-in page, is not asked again.
    if (!mall.value) showPrompt(true)
  })

  return { mall, promptShow, promptChange }
}
