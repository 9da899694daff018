import { getcateringOrderList } from '@/backend/cateringOrders'
import { orderStatus, orderTypes } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import { useTabbedList } from '@/composables/useTabbedList'
import { onLoad, onShow, onUnload, toast } from '@/host'
import { followOrders } from '@/pages/common/orders/followOrders'
import { forget, store, stored } from '@/platform/storage'
import { asUser } from '@/session'
import { readFoodOrder } from './foodOrderChanges'

const reviewed = 'reviewed'
const pageSize = 10

export const tabs = [
  { text: '全部', value: '' },
  { text: '待付款', value: String(orderStatus.unpaid) },
  { text: '已付款', value: String(orderStatus.paid) },
  { text: '待核销', value: String(orderStatus.accepted) },
  { text: '已完成', value: String(orderStatus.done) },
  { text: '退款中', value: String(orderStatus.refunding) },
  { text: '已评价', value: reviewed },
  { text: '已关闭', value: String(orderStatus.cancelled) },
]

async function load(curPage: number, { tab, words }: { tab: string; words?: string }) {
  const ofTab = tab === reviewed ? { status: '', assess: 1 } : { status: tab }
  const filter = words ? { orderNum: words } : ofTab
  return (await asUser(getcateringOrderList, { ...filter, curPage, orderType: orderTypes.meals })).orderList
}

/** What was added at a table is paid and verified with its main order. */
const partyOf = ({ id, hostOrderId }: OrderInfo) => hostOrderId || id

const pageOf = (index: number) => Math.floor(index / pageSize) + 1

/** A guest's meals. The card that was opened last is read again when the list shows again, with all of its table. */
export function useFoodOrderList() {
  const list = useTabbedList<OrderInfo, string>({
    load,
    tab: '',
    searchTab: '',
    notFound: () => toast('未找到改订单', { duration: 1000 }),
  })
  const indexOf = (id: number) => list.rows.value.findIndex(row => row.id === id)

  /** An order may have left its page or its tab, or the list: that of a table goes to whoever has paid it. */
  async function readRow(id: number) {
    const rows = await load(pageOf(indexOf(id)), { tab: list.tab.value })
    return rows?.find(row => row.id === id) ?? readFoodOrder(id)
  }
  const reread = followOrders(list, readRow)

  function remember({ id }: OrderInfo) {
    const index = indexOf(id)
    store('localRefreshData', { index, requestPageNum: pageOf(index) })
  }

  onLoad(list.start)
  onShow(() => {
    const last = stored<{ index: number }>('localRefreshData')
    const opened = last && list.rows.value[last.index]
    if (!opened) return
    const party = list.rows.value.filter(row => partyOf(row) === partyOf(opened))
    return Promise.all(party.map(({ id }) => reread(id)))
  })
  onUnload(() => forget('localRefreshData'))

  return { list, remember }
}
