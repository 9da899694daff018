import { computed } from 'vue'
import { getBenchList } from '@/backend/merchantBench'
import { orderTypes } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import { quietly } from '@/backend/reply'
import { useTabbedList } from '@/composables/useTabbedList'
import { useTimers } from '@/composables/useTimers'
import { onEnter, toast } from '@/host'
import { handBack, type Meal, type MealState } from '@/pages/common/meals/mealOrder'
import { orderRows } from '@/pages/common/orders/followOrders'
import { asUser } from '@/session'
import { further } from '@/utils/paging'
import type { ListRules } from './lists'
import { mealTabs } from './showMealOrders'

/** The server's lists may trail a change by a moment. */
const lag = 1000

export type MealList = ReturnType<typeof useMealList>

/** The meal orders of one restaurant or of a mall; without an owner there are none. */
export function useMealList(rules: ListRules, whose: { shopId?: string; flag?: 1; marketId?: string }) {
  const { after } = useTimers()
  const hasOwner = Boolean(whose.shopId || whose.marketId)
  const tabOf = (nav: unknown) => rules.tabs.find(({ value }) => value === Number(nav))
  const ask = async (filter: object) =>
    hasOwner
      ? (await asUser(getBenchList, { ...whose, orderType: orderTypes.meals, ...filter })).orderList
      : []

  const list = useTabbedList<OrderInfo, number>({
    untilEmpty: true,
    load(curPage, { tab, words }) {
      return ask({ ...(words ? { orderNum: words } : tabOf(tab)?.filter), ...further(curPage) })
    },
    tab: mealTabs.all,
    searchTab: mealTabs.all,
    notFound: () => toast('未找到改订单', { duration: 1000 }),
  })
  const tab = computed(() => tabOf(list.tab.value))

  /** A number that names no tab means the completed orders. */
  const start = (nav: unknown) =>
    list.choose(hasOwner ? (tabOf(nav)?.value ?? mealTabs.completed) : mealTabs.all)

  const read = async ({ id, orderNum }: Meal) => (await ask({ orderNum }))?.find(row => row.id === id)

  const rows = orderRows(list, mealTabs.all, read)
  const reread = ({ id }: Meal) => rows.reread(id)

  /** Shows what is known at once, and what the server has when it has caught up. */
  function renew(order: Meal, known: Partial<MealState>) {
    const isLatest = rows.learn(order.id, known)
    after(lag, () => isLatest() && quietly(() => reread(order)))
  }

  const drop = ({ id }: Meal) => list.remove(row => row.id === id)

  /** What was added at a table goes the way of its main order. */
  const withAddOns = (order: Meal) => [
    order,
    ...list.rows.value.filter(row => row.hostOrderId === order.id && row.status === order.status),
  ]

  /** Runs when the page of one of the orders closes, with what that page knows of it. */
  const onHandBack = (follow: (order: Meal, known: Partial<MealState>) => void) =>
    handBack.on(({ orderDetailOrderType: status, orderDetailOrderNum }) => {
      const order = list.rows.value.find(({ orderNum }) => orderNum === orderDetailOrderNum)
      if (order) follow(order, status < 0 ? {} : { status })
    })

  function emptySearchField() {
    list.words.value = ''
  }
  onEnter(emptySearchField)

  function endSearch() {
    if (list.searched.value) return list.choose(mealTabs.all)
    emptySearchField()
    return list.refresh()
  }

  return { rules, list, tab, start, endSearch, read, reread, renew, drop, withAddOns, onHandBack }
}
