import { computed, ref } from 'vue'
import { getIntegralList, getSubjectList } from '@/backend/mall'
import { storeLabel, storeList } from '@/backend/mallGuide'
import type { Id } from '@/backend/records/basics'
import { dataOf } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { usePagedList } from '@/composables/usePagedList'
import { onLoad, onPullDown, relaunch, toast, topPage, usePage } from '@/host'
import { asUser, signedIn } from '@/session'
import { further } from '@/utils/paging'

/** The other tabs are the ids of the mall's shop tags. */
export const tab = { goods: -3, activities: -2, allShops: -1 }

/** The tabs of a mall's page, each with its own list. Goods and activities have a tab only where there are any. */
export function useGuideTabs(marketId: Id) {
  const page = usePage()
  const chosen = ref(tab.allShops)
  let shopTab = tab.allShops

  const tags = useLoaded(async () => {
    const { shopFlagList } = await dataOf(storeLabel({ marketId }))
    // A late answer throws nobody out of the page that they have opened since.
    if (shopFlagList || topPage.value !== page) return shopFlagList ?? []
    toast('数据异常,请重试', { mask: true, duration: 1000 })
    relaunch('/pages/index/main')
    return []
  })
  const goods = useLoaded(async () => (await dataOf(getIntegralList({ flag: 'index' }))).goodsList ?? [])
  const shops = usePagedList({
    load: async (curPage, shopFlagIds: Id) =>
      (await dataOf(storeList({ marketId, shopFlagIds, shopType: '', ...further(curPage) }))).shopList,
    untilEmpty: true,
  })
  const activities = usePagedList({
    load: async curPage =>
      (await asUser(getSubjectList, { curPage, marketId, type: 1, from: 'hd' })).subjectList,
    untilEmpty: true,
  })

  const tabs = computed(() => [
    ...(goods.data?.length ? [{ text: '推荐', value: tab.goods }] : []),
    ...(activities.rows.value.length ? [{ text: '活动', value: tab.activities }] : []),
    { text: '全部', value: tab.allShops },
    ...(tags.data ?? []).map(({ id, name }) => ({ text: name, value: id })),
  ])

  function choose(value: number) {
    chosen.value = value
    if (value === tab.goods) return goods.load()
    if (value === tab.activities) return activities.refresh()
    shopTab = value
    return shops.restart(value === tab.allShops ? '' : value)
  }

  onLoad(() => Promise.all([choose(tab.allShops), activities.restart()]))
  onPullDown(() => chosen.value !== shopTab && choose(shopTab))
  signedIn.on(activities.refresh)

  return { chosen, tabs, choose, tags, goods, shops, activities }
}
