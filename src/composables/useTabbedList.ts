import { ref, shallowRef } from 'vue'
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
  const { restart, ...list } = usePagedList(options)
  /** What the rows were searched for; the field may hold something else by now. */
  const searched = ref('')

  function start() {
    searched.value = words.value.trim()
    return restart({ tab: tab.value, words: searched.value })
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
