import { chooseOne } from '@/components/chooseOne'
import type { Reading } from '@/composables/useLoaded'
import { withLoading } from '@/host'

/** Offers rows that the page has read, and asks for them again where they have not come; `anew` always does. */
export async function chooseRow<Row>(
  reading: Reading<Row[]>,
  label: (row: Row) => string,
  { anew = !reading.data } = {},
) {
  if (anew) await withLoading('加载中', reading.load(), { mask: true })
  if (reading.data?.length) return chooseOne(reading.data, label)
}
