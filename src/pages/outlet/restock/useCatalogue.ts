import { computed, ref, watch } from 'vue'
import { getAllParentCataolgList, goodsListPage } from '@/backend/purchasing'
import { useLoaded } from '@/composables/useLoaded'
import { asUser } from '@/session'
import { fromShelf } from './orderable'

/** The chain's catalogue, and the goods of that part of it that the shop has chosen. */
export function useCatalogue() {
  const selectTabIndex = ref(1)
  /** 0 stands for all of the top-level catalogue. */
  const showCategoryId = ref(0)

  const catalogList = useLoaded(async () => (await asUser(getAllParentCataolgList)).catalogList ?? [], {
    when: 'asked',
  })
  const catalogue = computed(() => catalogList.data?.[selectTabIndex.value] ?? catalogList.data?.[0])
  const catalogId = () => showCategoryId.value || catalogue.value?.id

  const shelf = useLoaded(
    async () => {
      const { pageList } = await asUser(goodsListPage, { catalogId: catalogId(), curPage: 1, pageSize: 30 })
      return pageList?.dataList?.map(fromShelf) ?? []
    },
    { when: 'asked' },
  )

  // The first time, the goods have to wait for the catalogue.
  watch(catalogId, id => id && shelf.restart())

  /** Tells whether the goods have come. */
  async function loadCatalogue() {
    const [, came] = await Promise.all([catalogList.load(), !catalogId() || shelf.load()])
    return came
  }

  function selectCatalogue(index: number) {
    selectTabIndex.value = index
    showCategoryId.value = 0
  }

  return { catalogList, catalogue, shelf, showCategoryId, loadCatalogue, selectCatalogue }
}
