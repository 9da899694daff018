/*
 * Finds the restaurant that a page's query names, loads it, and ties the page's title and share
 * card to it. The record lives in `shop`, and `mark` changes it there without another reading.
 */
import { watchEffect } from 'vue'
import type { Id } from '@/backend/records/basics'
import type { FavouriteMark } from '@/backend/records/common/favourites'
import { useLoaded } from '@/composables/useLoaded'
import { onLoad, onShare, usePage } from '@/host'
import { appInvitation } from '@/pages/common/links/referral'
import { readShop } from '@/pages/common/shops/readShop'
import { store } from '@/platform/storage'
import { getShareScene } from '@/session/sharing'

export const readRestaurant = (id: Id) => readShop(id, 1)

/** The restaurant that the page's query names. Its share card names it as `sharedAs`. */
export function useRestaurant(sharedAs: 'id' | 'shopId', when: 'load' | 'show') {
  const page = usePage()
  // `id` wins when the query has both names.
  const id = page.query.id || page.query.shopId || ''
  const shop = useLoaded(() => readRestaurant(id), { when })

  watchEffect(() => {
    // The title stays empty until the record has come.
    page.title = shop.data?.name ?? ''
  })
  onLoad(query => {
    getShareScene(query)
    if (query.marketId) store('hotmId', query.marketId)
  })
  onShare(() => appInvitation(page.row.path, { [sharedAs]: id }))

  // Does nothing before the restaurant is loaded; afterwards it sets a new object instead of
  // changing the old one.
  const mark = (favourite: FavouriteMark) => shop.data && shop.set({ ...shop.data, ...favourite })

  return { id, shop, mark }
}

/**
 * A score of 0 gives "0.00%"; only undefined gives an empty text.
 */
export const percent = (score?: number) => (score === undefined ? '' : `${score.toFixed(2)}%`)
