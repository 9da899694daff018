import { watchEffect } from 'vue'
import type { Id } from '@/backend/records/basics'
import type { FavouriteMark } from '@/backend/records/common/favourites'
import { needed } from '@/backend/reply'
import { getStoreMessage } from '@/backend/restaurants'
import { useLoaded } from '@/composables/useLoaded'
import { onLoad, onShare, queryText, usePage } from '@/host'
import { store } from '@/platform/storage'
import { asUser, getters } from '@/session'
import { getShareScene } from '@/session/sharing'
import { appName } from '@/settings'

const customer = 3

export const readRestaurant = async (id: Id) => needed((await asUser(getStoreMessage, { id, type: 1 })).shop)

/** The restaurant that the page's query names. Its share card names it as `sharedAs`. */
export function useRestaurant(sharedAs: 'id' | 'shopId', when: 'load' | 'show') {
  const page = usePage()
  const id = page.query.id || page.query.shopId || ''
  const shop = useLoaded(() => readRestaurant(id), { when })

  watchEffect(() => {
    page.title = shop.data?.name ?? ''
  })
  onLoad(query => {
    getShareScene(query)
    if (query.marketId) store('hotmId', query.marketId)
  })
  onShare(() => ({
    title: `邀请您进入${appName}`,
    path: `${page.row.path}?${queryText({ superId: getters.getUserId(), roleId: customer, [sharedAs]: id })}`,
  }))

  const mark = (favourite: FavouriteMark) => shop.data && shop.set({ ...shop.data, ...favourite })

  return { id, shop, mark }
}

export const percent = (score = 0) => `${score.toFixed(2)}%`
