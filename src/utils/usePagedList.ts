import { computed, shallowRef } from 'vue'

interface Page<Row> {
  rows: Row[]
  /** How many rows there are in all, where the server tells. */
  total?: number
}

interface Options<Row, Ask> {
  /** Asks for a page; answers nothing when the server refused. */
  load(page: number, ask: Ask): Promise<Page<Row> | undefined>
  /** Rows with the same key are one row; without a key, every row counts. */
  key?: (row: Row) => unknown
  /** Whether this was the last page; by itself, a page of fewer than ten rows is. */
  ends?: (page: Page<Row>, rows: Row[]) => boolean
  /** The user asks for more when there is no more. */
  atEnd?: () => void
}

const isShort = ({ rows, total }: Page<unknown>, all: unknown[]) =>
  total === undefined ? rows.length < 10 : all.length >= total

/**
 * A list that loads page by page. Further pages repeat what the last restart asked for, an answer to an earlier
 * question is dropped, and a page that failed is asked for again.
 */
export function usePagedList<Row, Ask = void>({ load, key, ends = isShort, atEnd }: Options<Row, Ask>) {
  const rows = shallowRef<Row[]>([])
  const loading = shallowRef(false)
  const ended = shallowRef(false)
  const failed = shallowRef(false)
  const pages = shallowRef(0)
  let asked: Ask
  /** So many loaded rows have left the server's list since; those behind them have moved up. */
  let gone = 0
  let latest = 0

  async function fetchPage(next: number) {
    const mine = ++latest
    loading.value = true
    failed.value = true
    try {
      const page = await load(next, asked)
      if (mine !== latest || !page) return
      failed.value = false
      rows.value = next === 1 ? page.rows : merged(rows.value, page.rows)
      ended.value = ends(page, rows.value)
      pages.value = next
      gone = 0
    } finally {
      if (mine === latest) loading.value = false
    }
  }

  function merged(present: Row[], added: Row[]) {
    if (!key) return [...present, ...added]
    return [...new Map([...present, ...added].map(row => [key(row), row])).values()]
  }

  /** Starts with the first page; `keep` shows the present rows until it has come. */
  function restart(ask: Ask, { keep = false } = {}) {
    asked = ask
    ended.value = false
    pages.value = 0
    gone = 0
    if (!keep) rows.value = []
    return fetchPage(1)
  }

  async function more() {
    if (loading.value) return
    if (ended.value) atEnd?.()
    else await fetchPage(pages.value + 1 - Math.ceil(gone / 10))
  }

  /** Shows what has become of a row. `left` tells that the server no longer lists it here. */
  function renew(row: Row, left: boolean) {
    rows.value = rows.value.map(old => (key?.(old) === key?.(row) ? row : old))
    if (left) gone++
  }

  function remove(isGone: (row: Row) => boolean) {
    const present = rows.value.filter(row => !isGone(row))
    gone += rows.value.length - present.length
    rows.value = present
    if (!rows.value.length && !ended.value) return more()
  }

  const empty = computed(() => pages.value > 0 && !rows.value.length)
  return { rows, loading, ended, failed, empty, restart, more, renew, remove }
}
