import { getOrderPost } from '@/backend/goodsOrders'
import type { OrderInfo, OrderPost } from '@/backend/records/common/orders'
import { dataOf } from '@/backend/reply'

export const byPost = 1
const asCodes = 2

/** What a card offers where its flag is "Y". */
export const shippingButtons = [
  { flag: 'wlFlag', text: '修改实物发货', type: byPost, modifies: true },
  { flag: 'fwFlag', text: '修改虚拟发货', type: asCodes, modifies: true },
  { flag: 'fhFlag', text: '实物发货', type: byPost, modifies: false },
  { flag: 'xfhFlag', text: '虚拟发货', type: asCodes, modifies: false },
] as const

export type ShippingButton = (typeof shippingButtons)[number]

/** A shipment that is being entered, or changed from what is `stored`. */
export interface Shipment {
  order: OrderInfo
  button: ShippingButton
  stored?: OrderPost
}

export const readShipment = async ({ order: { orderNum }, button: { type } }: Shipment) =>
  (await dataOf(getOrderPost({ orderNum, type }))).orderPost

export const postedLines = ({ orderExtList = [] }: OrderInfo) =>
  orderExtList.filter(({ selfTaking }) => selfTaking === 1)

/** The server wants the lines named only where several go by post. */
export function extidsOf({ order, button }: Shipment) {
  const posted = postedLines(order)
  return button.type === byPost && posted.length > 1 ? posted.map(({ id }) => id).join() : ''
}
