import { computed, ref, shallowRef } from 'vue'
import { getAllParentCataolgList, goodsListPage } from '@/backend/purchasing'
import type { Catalogue, ShelfGoods } from '@/backend/records/purchasing'
import { latest } from '@/utils/latest'

/** The chain's catalogue, and the goods of that part of it that the shop has chosen. */
export function useCatalogue() {
  const catalogList = shallowRef<Catalogue[]>([])
  /** The goods that came last, and the part of the catalogue that they belong to. */
  const shelf = shallowRef<{ catalogId?: number; goods: ShelfGoods[] }>({ catalogId: 0, goods: [] })
  const selectTabIndex = ref(1)
  /** 0 stands for all of the top-level catalogue. */
  const showCategoryId = ref(0)

  const catalogue = computed(() => catalogList.value[selectTabIndex.value] ?? catalogList.value[0])
  const catalogId = computed(() => showCategoryId.value || catalogue.value?.id)

  const loads = ref(0)
  /** What was chosen has not come, and nothing is under way any more. */
  const failed = computed(() => !loads.value && shelf.value.catalogId !== catalogId.value)

  async function counted(load: Promise<unknown>) {
    loads.value++
    try {
      await load
    } finally {
      loads.value--
    }
  }

  const loadCatalogList = latest(getAllParentCataolgList, ({ data }) => {
    catalogList.value = data.catalogList ?? []
  })

  const loadGoods = latest(
    async (id?: number) => {
      const { data } = await goodsListPage({ catalogId: id, curPage: 1, pageSize: 30 })
      return { catalogId: id, goods: data.pageList.dataList ?? [] }
    },
    loaded => {
      shelf.value = loaded
    },
    { only: true },
  )

  /** Both calls go out at once, so that a new quantity shows soon; the first time, the goods have to wait. */
  async function loadAll() {
    const known = catalogId.value
    await Promise.all([loadCatalogList(), known && loadGoods(known)])
    if (catalogId.value !== known) await loadGoods(catalogId.value)
  }

  const loadCatalogue = () => counted(loadAll())

  function selectCatalogue(index: number) {
    selectTabIndex.value = index
    return selectCategory(0)
  }

  function selectCategory(id: number) {
    showCategoryId.value = id
    return counted(loadGoods(catalogId.value))
  }

  return {
    ...{ catalogList, catalogue, catalogId, shelf, failed, showCategoryId },
    ...{ loadCatalogue, selectCatalogue, selectCategory },
  }
}
