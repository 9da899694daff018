import { userOrderInfo } from '@/backend/goodsOrders'
import { isOneOf, orderStatus, orderTypes } from '@/backend/records/common/orderCodes'
import { clearDoubt, type Spending } from '@/composables/spending'
import { asUser } from '@/session'
import type { Doubt } from '@/session/doubts'
import { Sub } from '@/utils/decimals'
import { purchaseList } from './openPurchases'

const { cancelled, refunding, refunded } = orderStatus

async function newestLike({ amount }: Pick<Doubt, 'amount'>) {
  const { orderList } = await asUser(userOrderInfo, { orderType: orderTypes.goods, curPage: 1 })
  // The total of an order may include its postage, which the checkout counts apart.
  return orderList?.find(({ totalPrice = 0, postPrice = 0 }) =>
    [totalPrice, Sub(totalPrice, postPrice)].some(total => total === amount),
  )
}

export const restocking: Spending<number | undefined> = {
  kind: 'restock',
  name: '下单',
  records: { name: '订单列表', path: purchaseList },
  newest: async doubt => (await newestLike(doubt))?.id,
  isSettled: async doubt => isOneOf((await newestLike(doubt))?.status, cancelled, refunding, refunded),
}

/** The server orders the cart as it stands when the order arrives, so a change may end up in an order in doubt. */
export const mayChangeCart = () => clearDoubt(restocking, '仍要修改')
