import { type ListOptions, usePagedList } from '@/composables/usePagedList'
import { onEnter, toast } from '@/host'

const atEnd = () => toast('没有更多数据了哟~')

/** A list that starts over each time the user comes to its page, and says when there is no more. */
export function useShownList<Row>(options: ListOptions<Row, void>) {
  const list = usePagedList({ ...options, untilEmpty: true, atEnd })
  onEnter(async () => (await list.refresh()) && list.empty.value && atEnd())
  return list
}
