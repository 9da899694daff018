import { userOrderInfo } from '@/backend/goodsOrders'
import type { OrderInfo } from '@/backend/records/orders'
import { ignoreFailed } from '@/backend/reply'
import { onLoad, onPullDown, onShow, toast, usePage } from '@/host'
import { asUser } from '@/session'
import { keepAsking } from '@/utils/keepAsking'
import { useTabbedList } from '@/utils/useTabbedList'
import { orderChanged, orderRemoved, readOrder } from './orderChanges'
import { paid } from './orderRecord'

async function load(curPage: number, { tab, words }: { tab: string; words: string }) {
  const filter = words ? { orderNum: words } : { status: tab }
  return (await asUser(userOrderInfo, { ...filter, curPage, orderType: 2 })).orderList
}

const isNewestPaid = async () => (await load(1, { tab: '', words: '' }))?.[0]?.status === paid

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
  const rowOf = (id: number) => list.rows.value.find(row => row.id === id)
  /** The newest reading of each row: an older one that comes after it would turn the row back. */
  const readings = new Map<number, Promise<unknown>>()
  /** The order that the user has last turned to, and may have changed on another page. */
  let curOrderId: number | undefined

  function show(order: OrderInfo) {
    const row = rowOf(order.id)
    if (row) list.renew(order, list.tab.value !== '' && order.status !== row.status)
  }

  async function reread(id: number) {
    if (!rowOf(id)) return
    const reading = readOrder(id).catch(ignoreFailed)
    readings.set(id, reading)
    const order = await reading
    if (order && readings.get(id) === reading) show(order)
  }

  onLoad(async () => {
    // Just after paying: the server hears of a payment a moment later than the user.
    if (payType) await keepAsking(isNewestPaid, 500)
    if (!list.rows.value.length && !list.loading.value) await list.start()
  })
  onShow(() => {
    if (curOrderId) reread(curOrderId)
    curOrderId = undefined
  })
  onPullDown(() => (list.tab.value || list.words.value) && list.choose(''))
  orderChanged.on(({ id, known }) => {
    const row = rowOf(id)
    if (row && known) show({ ...row, ...known })
    return reread(id)
  })
  orderRemoved.on(id => list.remove(order => order.id === id))

  function turnTo({ id }: OrderInfo) {
    curOrderId = id
  }

  return { list, turnTo }
}
