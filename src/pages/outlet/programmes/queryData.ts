import { usePage } from '@/host'

/** The records in the JSON text of the page's `data`: one or a list of them, and none in a broken link. */
export function queryData(): Record<string, unknown>[] {
  const { data = '' } = usePage().query
  try {
    return [JSON.parse(data)].flat().map(Object)
  } catch {
    return []
  }
}
