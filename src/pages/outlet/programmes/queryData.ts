import { usePage } from '@/host'
import { parseJson } from '@/utils/json'

/** The records in the JSON text of the page's `data`: one or a list of them, and none in a broken link. */
export const queryData = (): Record<string, unknown>[] =>
  [parseJson(usePage().query.data) ?? []].flat().map(Object)
