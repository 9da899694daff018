import { computed, ref } from 'vue'
import { getAdjOrderDayList } from '@/backend/mall'
import type { FigureAsk, FigureRow } from '@/backend/records/dayFigures'
import { dataOf } from '@/backend/reply'
import type { Days } from '@/components/chooseDate'
import { formatTime } from '@/utils/dates'
import { further } from '@/utils/paging'
import { usePagedList } from '@/utils/usePagedList'
import { fold } from './periods'

const today = (): Days => [formatTime(new Date()), formatTime(new Date())]

/** A figure day by day over a range of the user's choice. Unless it is `paged`, it comes in one piece. */
export function useRange(figure: FigureAsk, paged: boolean) {
  const days = ref(today())
  const pageSize = screen.height > 700 ? 15 : 10

  const list = usePagedList<FigureRow, Days>({
    async load(curPage, [queryDate1, queryDate2]) {
      const paging = paged && { pageSize, ...further(curPage) }
      return (await dataOf(getAdjOrderDayList({ ...figure, queryDate1, queryDate2, ...paging }))).orderDayList
    },
    key: row => row.countDay,
    ends: ({ rows }) => !paged || rows.length < pageSize,
  })

  const headline = computed(() =>
    list.rows.value.length || list.empty.value ? fold(list.rows.value, figure.checkType) : undefined,
  )

  const search = () => list.restart(days.value)

  function begin() {
    days.value = today()
    return search()
  }

  return { days, list, headline, search, begin }
}
