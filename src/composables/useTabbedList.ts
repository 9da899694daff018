import { computed, ref, shallowRef } from 'vue'
import { type ListOptions, usePagedList } from './usePagedList'

interface Options<Row, Tab> extends ListOptions<Row, { tab: Tab; words: string }> {
  /** The tab that is chosen first. */
  tab: Tab
  /** Where tabs and search exclude each other: the tab that a search moves to. Choosing a tab then ends the search. */
  searchTab?: Tab
  /** Runs when a search has found nothing. */
  notFound?: () => void
}

export type TabbedRows<Row, Tab> = ReturnType<typeof useTabbedList<Row, Tab>>

/** A paged list under tabs, a search field or both; `TabbedList` draws it. The page calls `start`. */
export function useTabbedList<Row, Tab>({ searchTab, notFound, ...options }: Options<Row, Tab>) {
  const tab = shallowRef<Tab>(options.tab)
  const words = ref('')
  /** What the rows were asked for; the search field may hold something else by now. */
  const asked = shallowRef({ tab: options.tab, words: '' })
  const { restart, ...list } = usePagedList({ ...options, load: page => options.load(page, asked.value) })
  const searched = computed(() => asked.value.words)

  function start() {
    asked.value = { tab: tab.value, words: words.value.trim() }
    return restart()
  }

  function choose(chosen: Tab) {
    tab.value = chosen
    if (searchTab !== undefined) words.value = ''
    return start()
  }

  /** Returns to the tab `all`, without a search. Rows that are there already stay until they are read again. */
  function showAll(all: Tab) {
    const isNarrowed = tab.value !== all || words.value || searched.value
    return isNarrowed ? choose(all) : list.refresh()
  }

  async function search() {
    if (searchTab !== undefined) tab.value = searchTab
    if ((await start()) && list.empty.value) notFound?.()
  }

  return { ...list, tab, words, searched, start, choose, showAll, search }
}
