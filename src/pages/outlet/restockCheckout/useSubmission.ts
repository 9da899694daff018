/*
 * Sends the order for the cart on the confirmation page, once a fresh reading from the server
 * agrees with what the screen shows. `useWrite` runs `send`, which first calls `makeSure`; that
 * compares `shown` with the new reading and throws if they differ, so no order goes out. The
 * switches, the subsidy way and the lines come from `usePricing`, whose state is shared with the
 * page. `done` then tells the outcome and replaces the page.
 */
import { createCartOrder } from '@/backend/purchasing'
import { Failed, ignoreFailed } from '@/backend/reply'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { replacePage, toast } from '@/host'
import type { Delivery } from '@/pages/common/addresses/useDelivery'
import { openPurchase } from '@/pages/common/orders/openOrder'
import { stillAsShown } from '@/pages/common/payment/stillAsShown'
import { purchaseList } from '../restock/openPurchases'
import { restocking } from '../restock/restocking'
import { payers } from './payment'
import type { Pricing } from './usePricing'

/** Orders what is on the screen, and only that. */
export function useSubmission(pricing: Pricing, { book, address }: Delivery, failed: () => unknown) {
  const { shoppingCartGoodsList: lines, orderInfor, flags, subsidyType } = pricing
  const { after } = useTimers()

  // Includes what every pot pays, so another split between the pots counts as a change even when
  // the total stays the same.
  function shown() {
    const price = orderInfor.data
    const goods = lines.value.map(line => [line.id, line.stock, line.price, line.promotionPrice])
    const deductions = payers.map(({ deduction }) => price?.[deduction])
    return [address.value, goods, price?.totalPrice, price?.realPrice, deductions]
  }

  /** The server orders the cart as it has it, at the prices of the moment. */
  async function makeSure() {
    // A reading without answer leaves no doubt about the order, which has not gone out.
    const readAgain = async () =>
      (await Promise.all([pricing.readAgain().catch(ignoreFailed), book.load()])).every(Boolean)
    // Chosen before the new reading: it depends on whether a price was on the screen at the tap.
    const ifChanged = orderInfor.data ? '订单内容有变化，请核对后再下单' : '请核对金额后再下单'
    if (!(await stillAsShown(shown, readAgain, ifChanged))) throw new Failed()
  }

  async function send(remarks: string) {
    await makeSure()
    // One parcel holds all lines. Its shop is that of the last line that names one, or '' if none
    // does.
    const parcel = {
      shopId: lines.value.findLast(({ shopId }) => shopId)?.shopId ?? '',
      postPrice: orderInfor.data?.totalPostPrice ?? '',
      vIds: '',
      shoppingCartIds: lines.value.map(({ id }) => id).join(),
    }
    const { state, msg, data } = await createCartOrder({
      addrId: address.value?.id,
      ...flags,
      selfTaking: 1,
      policyFlag: subsidyType.value,
      remarks,
      shoppingCartViewList: [parcel],
    })
    // An answer with another state that gets this far still ends in `done`, with the server's
    // words if it has any.
    if (Number(state) !== 200) return { text: msg || submitted, id: data?.orderId }
    return { text: data?.payFlag === 1 ? thanks() : submitted, id: data?.orderId }
  }

  const thanks = () =>
    orderInfor.data?.classifyFlagSet?.includes('1') ? '下单成功,稍后有专人联系您！' : '下单成功'

  return useWrite({
    loadingText: '订单创建中...',
    send,
    countsTwice: { ...restocking, amount: () => orderInfor.data?.totalPrice ?? 0 },
    once: true,
    failed,
    done(result) {
      // A result that is no object brings no order id, so the neutral text is shown and the order
      // list opens.
      const { text, id } = typeof result === 'object' ? result : { text: submitted, id: undefined }
      toast(text, { duration: 2000, mask: true })
      // The page goes at 1800 ms, while the masked toast of 2000 ms still covers it.
      after(1800, () => (id ? openPurchase(id, replacePage) : replacePage(purchaseList)))
    },
  })
}

const submitted = '订单已提交，请在订单中查看'
