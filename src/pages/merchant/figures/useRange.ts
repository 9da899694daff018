import { computed, ref } from 'vue'
import { getAdjOrderDayList } from '@/backend/mall'
import type { FigureAsk, FigureRow } from '@/backend/records/merchant/dayFigures'
import { dataOf } from '@/backend/reply'
import type { Days } from '@/components/chooseDate'
import { usePagedList } from '@/composables/usePagedList'
import { formatTime } from '@/utils/dates'
import { further } from '@/utils/paging'
import { fold } from './periods'

const today = (): Days => [formatTime(new Date()), formatTime(new Date())]

/** A figure day by day over a range of the user's choice. Unless it is `paged`, it comes in one piece. */
export function useRange(figure: FigureAsk, paged: boolean) {
  const days = ref(today())
  /** The range that the list is asked for, and the one that its rows belong to. */
  let wanted = days.value
  let shown = days.value
  const pageSize = screen.height > 700 ? 15 : 10

  const list = usePagedList<FigureRow>({
    async load(curPage) {
      const [queryDate1, queryDate2] = wanted
      const paging = paged && { pageSize, ...further(curPage) }
      return (await dataOf(getAdjOrderDayList({ ...figure, queryDate1, queryDate2, ...paging }))).orderDayList
    },
    // A day may come without its year.
    key: row => JSON.stringify(row),
    size: pageSize,
    untilEmpty: paged,
    ends: () => true,
  })

  const headline = computed(() =>
    list.rows.value.length || list.empty.value ? fold(list.rows.value, figure.checkType) : undefined,
  )

  /** The figures stay until the next have come; where those fail, the range returns to theirs. */
  async function search() {
    wanted = days.value
    if (!list.rows.value.length) shown = wanted
    if (await list.refresh()) shown = wanted
    if (!list.stale.value) return
    days.value = wanted = shown
    list.stale.value = false
  }

  function begin() {
    days.value = wanted = shown = today()
    return list.restart()
  }

  const searching = computed(() => list.loading.value && wanted !== shown)

  return { days, list, headline, searching, search, begin }
}
