/*
 * Holds what a menu page shows: the categories, a list of dishes for the chosen category and a
 * separate list for search results. Choosing and searching each restart their own list, so a
 * search leaves the dishes of the category in place. The caller supplies `read`, which serves both
 * lists and differs just in the query it gets.
 */
import { ref } from 'vue'
import type { Id } from '@/backend/records/basics'
import type { DishQuery, DishRow } from '@/backend/records/common/dishes'
import { dataOf } from '@/backend/reply'
import { getFoodList } from '@/backend/restaurants'
import { useLoaded } from '@/composables/useLoaded'
import { usePagedList } from '@/composables/usePagedList'
import { onBackPress, toast } from '@/host'
import { further } from '@/utils/paging'

type ReadDishes = (query: DishQuery & { curPage?: number }) => Promise<{ goodsList?: DishRow[] }>

/** A restaurant's categories, the dishes of the chosen one, and the search. By default a category comes whole. */
export function useMenu(shopId: Id, read: ReadDishes, { paged = false } = {}) {
  const categories = useLoaded(async () => (await dataOf(getFoodList({ shopId }))).catalogList ?? [], {
    when: 'asked',
    pullDown: false,
  })
  /** Nothing for the best sellers. */
  const chosen = ref<number>()
  const isSearching = ref(false)
  /** The words of the last search. */
  const sought = ref<string>()

  const dishes = usePagedList<DishRow, number | undefined>({
    async load(page, catalogId) {
      // Without a category the best sellers are asked for, by a blank id together with the `index`
      // flag.
      const query: DishQuery = catalogId === undefined ? { catalogId: '', flag: 'index' } : { catalogId }
      const { goodsList } = await read({ ...query, ...further(page) })
      if (page > 1 && !goodsList?.length) toast('没有菜品了', { icon: 'success', duration: 300 })
      return goodsList
    },
    // An unpaged menu and the best sellers end after one page. A paged category goes on until a
    // page comes back empty, which is also when `load` shows its toast.
    ends: ({ rows }) => !paged || chosen.value === undefined || !rows.length,
  })
  const found = usePagedList<DishRow, string>({
    load: async (_, name) => (await read({ name })).goodsList,
    ends: () => true,
  })

  // `chosen` is set before the restart because `ends` reads it to decide whether more pages
  // follow.
  function choose(catalogId?: number) {
    chosen.value = catalogId
    return dishes.restart(catalogId)
  }

  function search(name: string) {
    sought.value = name
    return found.restart(name)
  }

  // Clearing `sought` also makes `load` skip the search results.
  function endSearch() {
    isSearching.value = false
    sought.value = undefined
  }

  /** Reads what is in sight, which stays until it has come. */
  const load = () =>
    Promise.all([categories.load(), dishes.refresh(), sought.value !== undefined && found.refresh()])

  function startAnew() {
    endSearch()
    return Promise.all([categories.load(), choose()])
  }

  onBackPress(() => {
    // Noted before `endSearch` resets the flag; otherwise the handler would return false each
    // time.
    const wasSearching = isSearching.value
    endSearch()
    return wasSearching
  })

  return {
    categories,
    chosen,
    dishes,
    found,
    isSearching,
    sought,
    choose,
    search,
    endSearch,
    load,
    startAnew,
  }
}

export type Menu = ReturnType<typeof useMenu>
