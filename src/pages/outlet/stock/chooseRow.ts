import type { Reading } from '@/composables/useLoaded'
import { chooseFrom, withLoading } from '@/host'

/** Offers rows that the page has read, and asks for them again where they have not come; `anew` always does. */
export async function chooseRow<Row>(
  reading: Reading<Row[]>,
  label: (row: Row) => string,
  { anew = !reading.data } = {},
) {
  if (anew) await withLoading('加载中', reading.load(), { mask: true })
  const rows = reading.data ?? []
  const index = rows.length ? await chooseFrom(rows.map(label)) : undefined
  return index === undefined ? undefined : rows[index]
}
