import { watch } from 'vue'
import { parkInfo } from '@/backend/parking'
import type { Id } from '@/backend/records/basics'
import { ignoreFailed } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { onEnter, onLoad, onPullDown, onResume, usePage, withLoading } from '@/host'
import { useAdvert } from '@/pages/common/links/useAdvert'
import { parksByDistance } from '@/pages/common/malls/nearby'
import { asUser, refreshUser } from '@/session'
import { getShareScene } from '@/session/sharing'
import { locateOnce, readCarParks } from '../carParks/carParks'
import { readPlates } from '../plates/plates'

const advertOfHub = 8

async function nearestMall(located: unknown) {
  const [parks] = await withLoading('正在定位停车场……', Promise.all([readCarParks(), located]))
  return parksByDistance(parks)[0]?.marketId
}

/** The car park of the page's mall, or else the nearest one, which it then keeps; and the user's plates there. */
export function useHub() {
  let marketId: Id | undefined = usePage().query.hotmId

  async function readPark() {
    // Also for the list of other car parks, which is sorted by distance.
    const located = locateOnce()
    marketId ||= await nearestMall(located)
    if (!marketId) return undefined
    const { parkingInfoView, retailRatio } = await asUser(parkInfo, { marketId })
    return parkingInfoView && { ...parkingInfoView, retailRatio }
  }

  const asked = { when: 'asked', pullDown: false } as const
  const park = useLoaded(readPark, asked)
  const plates = useLoaded(async () => (park.data ? readPlates(park.data) : []), asked)
  watch(() => park.answer, plates.load)

  const advert = useAdvert(advertOfHub)

  async function load() {
    await Promise.all([park.load(), refreshUser().catch(ignoreFailed)])
    if (marketId) await advert.show(marketId)
  }

  onLoad(getShareScene)
  onEnter(load)
  onPullDown(load)
  onResume(park.load)

  return { park, plates, advert, mallId: () => marketId }
}
