import { type ListOptions, usePagedList } from '@/composables/usePagedList'
import { onEnter, toast } from '@/host'

/** A list of the distribution pages: it starts anew at each visit, and goes on until a page comes empty. */
export function useRecords<Row>(options: ListOptions<Row, void>) {
  const list = usePagedList<Row>({ untilEmpty: true, atEnd: () => toast('没有更多数据~'), ...options })
  onEnter(() => list.restart())
  return list
}
