import { ref } from 'vue'
import { succeeded } from '@/backend/apiClient'
import { orderInfo, userOrderInfo } from '@/backend/goodsOrders'
import type { OrderInfo } from '@/backend/records/orders'
import { ignoreFailed } from '@/backend/reply'
import { onLoad, onReachBottom, toast, withLoading } from '@/host'
import { asUser, getters } from '@/session'
import { usePagedList } from '@/utils/usePagedList'
import { useTimers } from '@/utils/useTimers'
import { paid } from './orderRecord'
import { onOrderTouched } from './touchedOrder'
import { orderChanged, orderRemoved } from './useOrderActions'

/** Orders by status, or those whose number holds the searched text. */
type Question = { status: string } | { orderNum: string }

async function askFor(curPage: number, question: Question) {
  return (await asUser(userOrderInfo, { ...question, curPage, orderType: 2 })).orderList
}

/** The user's orders, as the tabs and the search field above them say. */
export function useOrderList() {
  const status = ref('')
  const words = ref('')
  const { rows, loading, ended, failed, empty, restart, more, renew, remove } = usePagedList<
    OrderInfo,
    Question
  >({
    load: askFor,
    key: ({ id }) => id,
    atEnd: () => toast('没有更多数据了!'),
  })
  const { after } = useTimers()

  function choose(chosen: string) {
    status.value = chosen
    words.value = ''
    return restart({ status: chosen })
  }

  async function search() {
    status.value = ''
    await restart({ orderNum: words.value })
    if (empty.value) toast('未找到该订单')
  }

  /** Shows what has become of one order. */
  async function reread(id: number | string) {
    const shown = rows.value.find(row => String(row.id) === String(id))
    if (!shown) return
    const reply = await orderInfo({ type: 2, token: getters.getToken(), id })
    if (!succeeded(reply)) return
    const { order } = reply.data
    renew(order, Boolean(status.value) && order.status !== shown.status)
  }

  /** The server hears of a payment a moment later than the user: waits for that, about 5 seconds at most. */
  async function paymentBooked() {
    const end = Date.now() + 5000
    while (Date.now() < end) {
      await new Promise(resolve => after(500, () => resolve(true)))
      const page = await askFor(1, { status: '' }).catch(ignoreFailed)
      if (page?.[0]?.status === paid) return
    }
  }

  onLoad(async query => {
    status.value = query.status ?? ''
    if (query.payType) await withLoading('加载中', paymentBooked())
    if (!rows.value.length) await restart({ status: status.value })
  })
  onReachBottom(more)
  onOrderTouched(reread)
  orderChanged.on(reread)
  orderRemoved.on(id => remove(order => order.id === id))

  return { status, words, rows, loading, ended, failed, empty, more, choose, search }
}
