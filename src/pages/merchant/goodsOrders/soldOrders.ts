/*
 * Serves the goods-order lists of a shop, a supplier and a mall: it names the tabs of each and
 * loads the orders page by page. `useSoldOrders` settles whose orders are meant from the page's
 * address and then hands that to every load. The list and `readSoldOrder` both go to
 * `followOrders`, so that a single order can be read again without loading the whole list. Loading
 * begins from `onLoad`, once the rest is set up.
 */
import { workOrderInfo } from '@/backend/goodsOrders'
import { getBenchList } from '@/backend/merchantBench'
import { orderStatus, orderTypes } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import { needed } from '@/backend/reply'
import { useOpenedRow } from '@/composables/useOpenedRow'
import { useTabbedList } from '@/composables/useTabbedList'
import { onLoad, toast, usePage } from '@/host'
import { followOrders } from '@/pages/common/orders/followOrders'
import { store } from '@/platform/storage'
import { asUser } from '@/session'
import { type Role, roleIds } from '../shared/roles'

/** An order as the shop that sold it sees it. */
export const readSoldOrder = async (id: number | string) =>
  needed((await asUser(workOrderInfo, { type: 2, id })).order)

const firstTabs = [
  { text: '全部', value: '' },
  { text: '待付款', value: String(orderStatus.unpaid) },
  { text: '已付款', value: String(orderStatus.paid) },
  { text: '已发货', value: String(orderStatus.shipped) },
  { text: '已完成', value: String(orderStatus.done) },
]
/**
 * Kept out of `firstTabs` because the mall's list goes without it.
 */
const refunding = { text: '退款中', value: String(orderStatus.refunding) }

/**
 * Closed orders go by 'exc' for a shop and a mall, but by the cancelled status for a supplier.
 */
export const tabsOf = {
  shop: [...firstTabs, refunding, { text: '已关闭', value: 'exc' }],
  supplier: [...firstTabs, refunding, { text: '已关闭', value: String(orderStatus.cancelled) }],
  mall: [...firstTabs, { text: '已关闭', value: 'exc' }],
}

/** The goods orders of the business that the page's address names, or else of the user's own. */
export function useSoldOrders(owner: Role) {
  const { status = '', channel = '', shopId, marketId } = usePage().query
  // An empty id in the address counts as none, because `||` passes over '' as well as undefined.
  const id = (owner === 'mall' ? marketId : shopId) || roleIds()[owner]
  const whose = owner === 'mall' ? { marketId: id } : { shopId: id }
  if (owner === 'supplier') store('supplyId', id)

  const list = useTabbedList<OrderInfo, string>({
    async load(curPage, { tab, words }) {
      const filter = words ? { orderNum: words } : { assess: '', ...(owner === 'shop' && { channel }) }
      return (
        await asUser(getBenchList, { ...whose, ...filter, orderType: orderTypes.goods, status: tab, curPage })
      ).orderList
    },
    tab: status,
    searchTab: '',
    atEnd: () => toast('没有更多订单了'),
    notFound: () => toast('未找到该订单'),
  })

  const turnTo = useOpenedRow(followOrders(list, readSoldOrder))
  onLoad(list.start)
  return { list, turnTo }
}
