import { computed, shallowRef } from 'vue'
import { Failed, ignoreFailed } from '@/backend/reply'

interface Page<Row> {
  rows: Row[]
  /** How many rows there are in all, where the server tells. */
  total?: number
}

export interface ListOptions<Row, Ask> {
  /** Loads a page, counted from 1. Undefined counts as an empty page. */
  load(page: number, ask: Ask): Promise<Row[] | Partial<Page<Row>> | undefined>
  /** How many rows a full page has. */
  size?: number
  /** Rows with the same key are one row; by default the `id`. Rows without one are never the same. */
  key?: (row: Row) => unknown
  /**
   * Whether this was the last page; by default a short page is, or the one that reaches the total. One that repeats the
   * page before it always is.
   */
  ends?: (page: Page<Row>, rows: Row[]) => boolean
  /** For a server that chooses the page size: only a page without new rows ends the list. */
  untilEmpty?: boolean
  /** Runs when the user asks for more after the last page. */
  atEnd?: () => void
}

export type PagedRows<Row> = Omit<ReturnType<typeof usePagedList<Row>>, 'restart'>

const idOf = (row: unknown): unknown => Object(row).id ?? row

/**
 * A list that loads page by page. Further pages repeat what the last restart asked for, a reply to an earlier
 * query is dropped, and a page that failed is asked for again.
 */
export function usePagedList<Row, Ask = void>(options: ListOptions<Row, Ask>) {
  const { load, size = 10, key = idOf, ends = isLast, untilEmpty, atEnd } = options
  const rows = shallowRef<Row[]>([])
  const total = shallowRef<number>()
  const loading = shallowRef(false)
  const ended = shallowRef(false)
  const failure = shallowRef<Failed>()
  /** Whether a page of the current query has loaded. */
  const known = shallowRef(false)
  /** True when a refresh has failed and the old rows still show. */
  const stale = shallowRef(false)
  let pages = 0
  let asked: Ask
  /** How many loaded rows have since left the server's list, which shifts its pages. */
  let gone = 0
  /** The keys of rows that still show, although the server's total no longer counts them. */
  const strays = new Set<unknown>()
  /** The rows of the last page as text, since a server that knows no pages answers the same again. */
  let lastPage = ''
  let latest = 0

  function isLast(page: Page<Row>, all: Row[]) {
    if (page.total === undefined) return page.rows.length < size
    return all.filter(row => !strays.has(key(row))).length >= page.total || !page.rows.length
  }

  /** Returns whether the page loaded. With `anew` it replaces all rows. */
  async function fetchPage(next: number, anew = !pages) {
    const mine = ++latest
    loading.value = true
    failure.value = undefined
    if (anew) stale.value = false
    try {
      const answer = await load(next, asked)
      if (mine !== latest) return false
      const page = Array.isArray(answer) ? { rows: answer } : { ...answer, rows: answer?.rows ?? [] }
      use(next, page, anew)
      // A short page is probably the last; the next one tells at once.
      if (untilEmpty && !ended.value && page.rows.length < size) void fetchPage(next + 1)
      return true
    } catch (problem) {
      if (mine === latest) {
        if (anew && pages) stale.value = true
        else failure.value = problem instanceof Failed ? problem : new Failed()
      }
      return ignoreFailed(problem) ?? false
    } finally {
      if (mine === latest) loading.value = false
    }
  }

  function use(number: number, page: Page<Row>, anew: boolean) {
    if (anew) strays.clear()
    const isFurther = !anew && number > pages
    const text = JSON.stringify(page.rows)
    const isRepeated = isFurther && text === lastPage
    lastPage = text
    const before = anew ? [] : rows.value
    const all = isRepeated ? before : [...before, ...page.rows]
    rows.value = [...new Map(all.map(row => [key(row), row])).values()]
    total.value = page.total
    const isExhausted = !page.rows.length || (isFurther && rows.value.length === before.length)
    ended.value = isRepeated || (untilEmpty ? isExhausted : ends(page, rows.value))
    known.value = true
    pages = number
    gone = 0
  }

  /** Starts with the first page; `keep` shows the present rows until it has come. */
  function restart(ask: Ask, { keep = false } = {}) {
    asked = ask
    ended.value = false
    pages = gone = 0
    if (!keep) {
      rows.value = []
      total.value = undefined
      known.value = false
    }
    return fetchPage(1)
  }

  /** Reloads the first page of the same query. If that fails, the rows stay, and further pages follow on from them. */
  const refresh = () => (rows.value.length ? fetchPage(1, true) : restart(asked, { keep: true }))

  async function more() {
    if (loading.value) return
    if (ended.value) atEnd?.()
    else await fetchPage(Math.max(1, pages + 1 - Math.ceil(gone / size)))
  }

  /** Replaces a row. `left` means that the server no longer lists it here. */
  function renew(row: Row, left = false) {
    rows.value = rows.value.map(old => (key(old) === key(row) ? row : old))
    if (!left) return
    gone++
    strays.add(key(row))
  }

  function remove(isGone: (row: Row) => boolean) {
    const present = rows.value.filter(row => !isGone(row))
    gone += rows.value.length - present.length
    rows.value = present
    if (!rows.value.length && !ended.value) return more()
  }

  const failed = computed(() => Boolean(failure.value))
  const empty = computed(
    () => known.value && !rows.value.length && (ended.value || !(loading.value || failed.value)),
  )
  return { rows, total, loading, ended, failure, failed, stale, empty, restart, refresh, more, renew, remove }
}
