/*
 * Turns the cart lines, their price and the user's wishes into one `createCartOrder` call, tells
 * how it ended and leads on to the order's page. `sent` is handed to the caller as well and is not
 * set back, so a refused order blocks later ones too.
 */
import { ref } from 'vue'
import { createCartOrder } from '@/backend/purchasing'
import type { CartLine, CartPrice } from '@/backend/records/purchasing'
import { replacePage, toast, type Values, whileSending } from '@/host'
import { useTimers } from '@/utils/useTimers'

/** Sends the order once in the life of its page, since even a call that failed may have left an order behind. */
export function useSubmission(lines: CartLine[]) {
  const sent = ref(false)
  const { after } = useTimers()

  async function submit({ totalPostPrice, classifyFlagSet }: CartPrice, wishes: Values) {
    if (sent.value) return
    // Set before the first await, or a second tap during the call would pass the check above.
    sent.value = true
    const parcel = {
      shopId: lines.findLast(({ shopId }) => shopId)?.shopId ?? '',
      postPrice: totalPostPrice,
      vIds: '',
      shoppingCartIds: lines.map(({ id }) => id).join(),
    }
    const order = { ...wishes, selfTaking: 1, shoppingCartViewList: [parcel] }
    const { state, msg, data } = await whileSending(createCartOrder(order), '订单创建中...')
    if (state === 200 && data.payFlag !== 1) return
    const thanks = classifyFlagSet?.includes('1') ? '下单成功,稍后有专人联系您！' : '下单成功'
    toast(state === 200 ? thanks : msg || '下单没有成功', { duration: 2000, mask: true })
    // A refusal may come without data; then there is no page to go to.
    const id = data?.orderId
    if (id) after(1800, () => replacePage('/subShopPages/pages/purchaseOrder/index', { id }))
  }

  return { sent, submit }
}
