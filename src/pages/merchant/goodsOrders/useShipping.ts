/*
 * Enters the shipment of an order, or changes a stored one, through a single sheet.
 * `deliverChange` fills the shared `shipment` ref, `ship` sends what was entered, and success
 * reports the order's change and empties the ref again.
 */
import { shallowRef } from 'vue'
import { addOrderPost } from '@/backend/cateringOrders'
import { updateOrderPost } from '@/backend/mall'
import { orderStatus } from '@/backend/records/common/orderCodes'
import type { OrderInfo, OrderPost } from '@/backend/records/common/orders'
import { useWrite } from '@/composables/useWrite'
import { whileSending } from '@/host'
import { tellChange } from '@/pages/common/orders/orderChanges'
import { asUser } from '@/session'
import { byPost, extidsOf, readShipment, type Shipment, type ShippingButton } from './shipments'

export type Shipping = ReturnType<typeof useShipping>

/** Belongs to the list, so that closing the sheet does not forget a shipment whose answer was lost. */
export function useShipping() {
  /** The one in the open sheet. */
  const shipment = shallowRef<Shipment>()

  async function deliverChange(order: OrderInfo, button: ShippingButton) {
    // The stored post is read before the ref is set, so a read that rejects leaves `shipment` as
    // it was.
    const stored = button.modifies
      ? await whileSending(readShipment({ order, button }), '获取信息中')
      : undefined
    shipment.value = { order, button, stored }
  }

  function close() {
    shipment.value = undefined
  }

  // The type is part of the key, so shipping order 12 by post ("12 1") and as codes are separate
  // writes.
  const { act: ship } = useWrite({
    key: ({ order, button }: Shipment, _post: Required<OrderPost>) => `${order.id} ${button.type}`,
    loadingText: ({ button }) => (button.modifies ? '修改中' : '发货中'),
    send(sent, post) {
      const { id: orderId, orderNum } = sent.order
      const { type, modifies } = sent.button
      return modifies
        ? asUser(updateOrderPost, { ...post, type, orderNum })
        : asUser(addOrderPost, { ...post, type, orderId, extids: extidsOf(sent) })
    },
    async lookUp(sent, post) {
      const found = await readShipment(sent)
      const telling =
        sent.button.type === byPost ? (['emsName', 'emsCode'] as const) : (['remarks', 'codeImg'] as const)
      // A field absent from the reply counts as '', so a post with empty `remarks` can still
      // match.
      return found && telling.every(field => (found[field] ?? '') === post[field])
    },
    doneText: ({ button }) => (button.modifies ? '修改成功' : '发货成功'),
    // Sending by post makes the order shipped, while codes leave its status alone. A modified
    // shipment passes no new values.
    done(_, { order, button }) {
      const status = button.type === byPost ? orderStatus.shipped : order.status
      tellChange(order.id, button.modifies ? undefined : { [button.flag]: 'N', status })
      close()
    },
    failed: ({ order }) => tellChange(order.id),
  })

  return { shipment, deliverChange, close, ship }
}
