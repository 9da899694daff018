/*
 * Checks a customer's order at the counter, from a typed number or a scanned code. Typed numbers
 * go through `useOrderNumber`; scanned ones go to `atRestaurant` or `atSupplier`, depending on the
 * counter's type. All these ways compare the order's shop with the counter's before they open or
 * confirm anything.
 */
import { hxOrderExt } from '@/backend/goodsOrders'
import type { Id } from '@/backend/records/basics'
import { orderStatus, orderTypes } from '@/backend/records/common/orderCodes'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { inform, toast } from '@/host'
import { type OrderQrPayload, readScanned } from '@/pages/common/links/readScanned'
import { openMeal } from '@/pages/common/meals/mealOrder'
import { scanCode } from '@/platform/scanner'
import { asUser } from '@/session'
import { isSameId } from '@/utils/ids'
import { openToVerify } from '../goodsOrders/openSoldOrder'
import { useOrderNumber } from '../verification/useOrderNumber'
import type { Counter } from './homes'

const tell = (text: string) => inform({ title: '系统提示', text })
const tellOtherShop = () => tell('扫码核销不成功,不是该店铺订单')

/** Verifies a customer's order. Only a restaurant's typed number does so on the spot; all else opens the order. */
export function useOrderCheck({ shopId, type }: Counter, verifiedOne: () => void) {
  // The counter's id is text while a code may carry a number, so 201 and '201' have to match.
  const isOwn = (order: { shopId?: Id }) => isSameId(order.shopId, shopId)

  const { keyWords, sureSubmit: submitOrder } = useOrderNumber({
    keepsReason: type !== orderTypes.meals,
    found(order, verify) {
      if (!isOwn(order)) return tell('核销不成功,不是该店铺订单')
      return type === orderTypes.meals ? verify() : openToVerify(order.id)
    },
    done: verifiedOne,
  })

  const service = useWrite({
    key: (id: string) => id,
    question: { title: '系统提示', text: '是否确认服务' },
    loadingText: '确认服务码...',
    // Goes by the id in the scanned code, which here is that of an order line.
    send: (id: string) => asUser(hxOrderExt, { id }),
    // No call reads a service by its code.
    countsTwice: true,
    done: () => tell('确认成功'),
  })

  function atRestaurant(order: OrderQrPayload) {
    // The kind is judged before the shop, so a goods order of any shop gets this answer.
    if (order.orderType === orderTypes.goods) return tell('该订单为兑换订单,请到供应端操作')
    if (order.orderType !== orderTypes.meals) return
    return isOwn(order)
      ? openMeal({ ...order, status: orderStatus.paid }, { scanned: true })
      : tellOtherShop()
  }

  function atSupplier(order: OrderQrPayload) {
    // Here the shop comes first: a meal of another shop is told as a foreign order, not as a meal.
    if (!isOwn(order)) return tellOtherShop()
    if (order.orderType === orderTypes.meals) return tell('该订单为餐饮订单,请到商户端操作')
    if (order.orderType !== orderTypes.goods) return
    // Any type other than 'hx' is taken as a service and confirmed by its id.
    return order.type === 'hx' ? openToVerify(order.id) : service.act(order.id)
  }

  const { act: scanOrder } = useAction(async () => {
    const text = await scanCode()
    // Records of other kinds are passed over; what is no record at all counts as a failed scan.
    if (!text?.trim().startsWith('{')) return toast('扫码核销不成功', { duration: 2000 })
    const scanned = readScanned(text)
    if (scanned.kind === 'order') await (type === orderTypes.meals ? atRestaurant : atSupplier)(scanned.order)
  })

  return { keyWords, scanOrder, submitOrder }
}
