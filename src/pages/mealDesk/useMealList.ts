import { computed } from 'vue'
import { getBenchList } from '@/backend/merchantBench'
import type { OrderInfo } from '@/backend/records/orders'
import { ignoreFailed } from '@/backend/reply'
import { onPullDown, onShow, toast } from '@/host'
import { asUser } from '@/session'
import { further } from '@/utils/paging'
import { useTabbedList } from '@/utils/useTabbedList'
import { useTimers } from '@/utils/useTimers'
import { type Desk, navs } from './desks'
import { isAt, type Meal } from './mealOrder'

/** The server's lists may trail a change by a moment. */
const lag = 1000

export type MealList = ReturnType<typeof useMealList>

/** The meal orders of one restaurant or of a mall; without an owner there are none. */
export function useMealList(desk: Desk, whose: { shopId?: string; flag?: 1; marketId?: string }) {
  const { after } = useTimers()
  const hasOwner = Boolean(whose.shopId || whose.marketId)
  const tabOf = (nav: unknown) => desk.tabs.find(({ value }) => value === Number(nav))
  const ask = async (filter: object) =>
    hasOwner ? (await asUser(getBenchList, { ...whose, orderType: 1, ...filter })).orderList : []
  let searched = false

  const list = useTabbedList<OrderInfo, number>({
    load(curPage, { tab, words }) {
      searched = Boolean(words)
      return ask({ ...(words ? { orderNum: words } : tabOf(tab)?.filter), ...further(curPage) })
    },
    tab: navs.all,
    searchTab: navs.all,
    notFound: () => toast('未找到改订单', { duration: 1000 }),
  })
  const tab = computed(() => tabOf(list.tab.value))

  /** A number that names no tab means the completed orders. */
  const start = (nav: unknown) => list.choose(hasOwner ? (tabOf(nav)?.value ?? navs.completed) : navs.all)

  const read = async ({ id, orderNum }: Meal) => (await ask({ orderNum }))?.find(row => row.id === id)

  /** Of each row, what was learnt last: a reading that began before it would turn the row back. */
  const newest = new Map<number, unknown>()

  const rowOf = ({ id }: Meal) => list.rows.value.find(row => row.id === id)

  function show(fresh: OrderInfo) {
    const row = rowOf(fresh)
    if (row) list.renew(fresh, list.tab.value !== navs.all && !isAt(fresh, row.status))
  }

  async function reread(order: Meal) {
    const reading = read(order).catch(ignoreFailed)
    newest.set(order.id, reading)
    const fresh = await reading
    if (fresh && newest.get(order.id) === reading) show(fresh)
  }

  /** Shows what is known at once, and what the server has when it has caught up. */
  function renew(order: Meal, known: Partial<Meal>) {
    const row = rowOf(order)
    if (row) show({ ...row, ...known })
    newest.set(order.id, known)
    after(lag, () => newest.get(order.id) === known && reread(order))
  }

  const drop = ({ id }: Meal) => list.remove(row => row.id === id)

  function emptySearchField() {
    list.words.value = ''
  }
  onShow(emptySearchField)
  onPullDown(() => (searched ? list.choose(navs.all) : emptySearchField()))

  return { desk, list, tab, start, read, reread, renew, drop }
}
