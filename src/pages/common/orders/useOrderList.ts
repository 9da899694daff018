import { userOrderInfo } from '@/backend/goodsOrders'
import { orderTypes } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import { keepAsking } from '@/composables/keepAsking'
import { useOpenedRow } from '@/composables/useOpenedRow'
import { useTabbedList } from '@/composables/useTabbedList'
import { onLoad, toast, usePage } from '@/host'
import { asUser } from '@/session'
import { bookingOf } from '../payment/payable'
import { followOrders } from './followOrders'
import { orderRemoved, readOrder } from './orderChanges'

async function load(curPage: number, { tab, words }: { tab: string; words: string }) {
  const filter = words ? { orderNum: words } : { status: tab }
  return (await asUser(userOrderInfo, { ...filter, curPage, orderType: orderTypes.goods })).orderList
}

export const newestOrders = async () => (await load(1, { tab: '', words: '' })) ?? []

const isNewestPaid = async () => bookingOf((await newestOrders())[0]) === 'paid'

/** The user's orders, as the tabs and the search field above them say. Each row follows what becomes of its order. */
export function useOrderList() {
  const { status = '', payType } = usePage().query
  const list = useTabbedList<OrderInfo, string>({
    load,
    tab: status,
    searchTab: '',
    atEnd: () => toast('没有更多数据了!'),
    notFound: () => toast('未找到该订单'),
  })
  const turnTo = useOpenedRow(followOrders(list, readOrder))

  onLoad(async () => {
    // Just after paying: the server hears of a payment a moment later than the user.
    if (payType) await keepAsking(isNewestPaid, 500)
    await list.refresh()
  })
  orderRemoved.on(id => list.remove(order => order.id === id))

  return { list, turnTo }
}
