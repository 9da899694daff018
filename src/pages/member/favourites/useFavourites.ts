/*
 * Keeps one tab's list of favourites, the marks for removal and the edit mode in step. Marks are
 * kept as storeIds apart from the rows, and the selection is worked out from both. A removal sends
 * all ids in one call, takes the rows off the list once it has succeeded and tells other pages
 * through favouriteChanged; a failed one refreshes the list.
 */
import { computed, reactive, ref } from 'vue'
import { myCollection } from '@/backend/goodsOrders'
import { deleteCollect } from '@/backend/mall'
import { type FavouriteRow, favouriteTypes } from '@/backend/records/common/favourites'
import { goodsSources } from '@/backend/records/common/goodsCodes'
import { useTabbedList } from '@/composables/useTabbedList'
import { useWrite } from '@/composables/useWrite'
import { onEnter, toast } from '@/host'
import { favouriteChanged } from '@/pages/common/goods/favouriteChanged'
import { asUser } from '@/session'
import { further } from '@/utils/paging'
import { untilEmptyPage } from '../shared/untilEmptyPage'

const readPage = async (type: number, page: number) =>
  (await asUser(myCollection, { type, ...further(page) })).dataList ?? []

/** No call reads one entry, so the whole list is searched. */
async function areGone(type: number, storeIds: number[]) {
  // Only an empty page ends the search, so every page is read before the entries count as gone.
  for (let page = 1; ; page++) {
    const rows = await readPage(type, page)
    if (!rows.length) return true
    // One remaining entry is enough for a no: a removal counts only as a whole.
    if (rows.some(({ storeId }) => storeIds.includes(storeId))) return false
  }
}

/** The favourites of one tab, the selection among them, and their removal. */
export function useFavourites() {
  const list = useTabbedList<FavouriteRow, number>({
    ...untilEmptyPage,
    tab: favouriteTypes.goods,
    key: row => row.storeId,
    load: (page, { tab }) => readPage(tab, page),
  })
  const isEditing = ref(false)
  const marked = reactive(new Set<number>())
  const storeIds = computed(() => list.rows.value.map(row => row.storeId))
  // Marks of rows that have left the list don't count, so a refresh can't leave stale ids in the
  // next removal.
  const selected = computed(() => storeIds.value.filter(id => marked.has(id)))
  const areAllSelected = computed(() => selected.value.length === storeIds.value.length)

  function choose(tab: number) {
    isEditing.value = false
    marked.clear()
    return list.choose(tab)
  }

  // delete returns false where there was no mark, and only then is one added.
  const toggle = (storeId: number) => marked.delete(storeId) || marked.add(storeId)

  function toggleAll() {
    if (areAllSelected.value) marked.clear()
    else for (const id of storeIds.value) marked.add(id)
  }

  const removal = useWrite({
    key: (ids: number[]) => ids.join(),
    send: (ids: number[]) => asUser(deleteCollect, { ids: ids.join(',') }),
    lookUp: ids => areGone(list.tab.value, ids),
    doneText: '取消收藏',
    done(_, ids) {
      // Collected before the rows go, as the events below need their id and goodsType.
      const removed = list.rows.value.filter(row => ids.includes(row.storeId))
      list.remove(row => removed.includes(row))
      for (const { id, goodsType } of removed) {
        // Dishes stand under the goods tab but have a type of their own, which listeners need to
        // recognise them.
        const type = goodsType === goodsSources.dish ? favouriteTypes.dish : list.tab.value
        favouriteChanged.emit({ type, id, storeFlag: 'N', storeId: '' })
      }
    },
    failed: () => list.refresh(),
  })
  const remove = (ids: number[]) => (ids.length ? removal.act(ids) : toast('请选择要删除的收藏'))

  onEnter(() => choose(favouriteTypes.goods))

  // This choose replaces the list's own, so that a change of tab also ends editing and clears the
  // marks.
  return { list: { ...list, choose }, isEditing, selected, areAllSelected, toggle, toggleAll, remove }
}
