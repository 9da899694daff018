import { computed, shallowRef } from 'vue'
import type { FigureAsk } from '@/backend/records/merchant/dayFigures'
import { dataOf } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { headlineOf, type PeriodName, periods, type View } from './periods'

/** A figure in one of the fixed periods, and the steps through them. */
export function usePeriod(figure: FigureAsk) {
  const wanted = shallowRef<View>({ period: '实时', now: new Date() })

  const reading = useLoaded(
    async () => {
      const view = wanted.value
      const lists = await dataOf(periods[view.period].call({ ...figure, diffValue: view.diffValue }))
      const rows = lists.orderDayList ?? lists.orderWeekList ?? lists.orderMonthList ?? []
      return { view, rows, headline: headlineOf(view, rows, figure.checkType) }
    },
    { when: 'asked', pullDown: false },
  )

  /** What was asked for while it is on its way; then the period that the figures belong to, also after a refusal. */
  const view = computed(() => (reading.loading ? wanted.value : (reading.data?.view ?? wanted.value)))

  /** The figures that are shown stay until the next have come, unless it begins `afresh`. */
  function show(period: PeriodName, { diffValue, afresh }: { diffValue?: number; afresh?: boolean }) {
    wanted.value = { period, now: new Date(), diffValue }
    return afresh ? reading.restart() : reading.load()
  }

  function step(back: 1 | -1) {
    const { period, diffValue = 0 } = view.value
    return show(periods[period].steps ?? period, { diffValue: diffValue + back })
  }

  /** Reads the same period again. Overnight, "today" has become another day. */
  function refresh() {
    wanted.value = { ...view.value, now: new Date() }
    return reading.load()
  }

  return { reading, view, show, step, refresh }
}
