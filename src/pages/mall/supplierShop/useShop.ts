import { watchEffect } from 'vue'
import { useLoaded } from '@/composables/useLoaded'
import { onShare, queryText, usePage } from '@/host'
import { readShop } from '@/pages/common/shops/readShop'
import { appName } from '@/settings'

/** The shop of the page's query. It gives the page its title, and the page can be shared. */
export function useShop({ when, type }: { when: 'load' | 'show'; type?: number }) {
  const page = usePage()
  const { shopId = '' } = page.query

  const shop = useLoaded(() => readShop(shopId, type), { when })

  watchEffect(() => {
    if (shop.data || shop.failure) page.title = shop.data?.name || '供应商店铺'
  })
  onShare(() => ({ title: appName, path: `${page.row.path}?${queryText({ shopId })}` }))

  return shop
}
