import { getHomePageMarketList } from '@/backend/mall'
import type { MallInfo } from '@/backend/records/common/malls'
import { dataOf, ignoreFailed } from '@/backend/reply'
import { enterMall } from '@/pages/common/malls/currentMall'
import { mallsByDistance } from '@/pages/common/malls/nearby'
import { store } from '@/platform/storage'
import { commit, getters } from '@/session'
import { locateBriefly } from '@/session/position'
import { fallbackCity, fallbackMallId } from '@/settings'
import { briefly } from '@/utils/briefly'

/** A user who can't be located stands at this mall, or without any malls in the middle of the fallback city. */
const flagshipId = 62
const cityCentre = { lat: 23.12908, lon: 113.26436, city: fallbackCity }

function standAt({ lat, lon, city = '' }: Omit<MallInfo, 'id'> = {}) {
  if (lat && lon) commit('setTab', { latitude: lat, longitude: lon, city })
}

/** A phone may know where it is, and not the name of the city: then the nearest of all. */
const nearestIn = (city: string, malls: MallInfo[]) =>
  mallsByDistance(malls.filter(mall => !city || mall.city === city))[0]

/** Makes the nearest mall of the user's city the current one, unless there is one already. */
export async function settleMall() {
  if (getters.getLocation()) return
  const reading = dataOf(getHomePageMarketList()).catch(ignoreFailed)
  const [isLocated, answer] = await Promise.all([locateBriefly(), briefly(reading)])
  // The user may have chosen one meanwhile.
  if (getters.getLocation()) return
  // The mall of the last visit stays.
  if (!answer) return
  const malls = answer.marketList ?? []
  if (!isLocated) standAt(malls.length ? malls.find(({ id }) => id === flagshipId) : cityCentre)

  const here = getters.getTab()
  const local = here && nearestIn(here.city, malls)
  const mall = local || nearestIn(fallbackCity, malls)
  if (!mall) return store('hotmId', fallbackMallId)
  if (!local) standAt(mall)
  enterMall(mall)
}
