/*
 * Places the order for a checkout and then pays for it, as a single write. makeSure first compares
 * the screen with a fresh reading, and what it throws keeps the order from being sent, since both
 * order functions run in its then. Each of them resolves to a function that starts the payment,
 * and the sequel calls it once the order stands.
 */
import { Failed, whenRefused } from '@/backend/reply'
import type { Spending } from '@/composables/spending'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { hideToast, inform, replacePage, toast } from '@/host'
import { goodsPayment } from '@/pages/common/orders/goodsPayment'
import { openOrder, orderListPath } from '@/pages/common/orders/openOrder'
import { newestOrders } from '@/pages/common/orders/useOrderList'
import { isSettled } from '@/pages/common/payment/openPayments'
import { payFor } from '@/pages/common/payment/payFor'
import { stillAsShown } from '@/pages/common/payment/stillAsShown'
import { payForCart } from './payForCart'
import { requestsFor } from './requests'
import type { MallCheckout } from './useMallCheckout'

export const ordering = {
  kind: 'mallOrder',
  name: '下单',
  records: { name: '订单列表', path: orderListPath },
  // Judges by the first of the newest orders alone; where there are none, isSettled is given
  // undefined.
  isSettled: async () => isSettled('goods', (await newestOrders())[0]),
} satisfies Spending

function stop(reason: string): never {
  toast(reason, { duration: 2000 })
  throw new Failed()
}

const explain = whenRefused(({ message }) => {
  if (!message) return
  hideToast()
  void inform({ title: '温馨提示', text: message })
})

/** Orders what is on the screen, once, and pays for it. */
export function usePayment(checkout: MallCheckout) {
  const { purchase, quote, bill, readAgain } = checkout
  const { after } = useTimers()

  // A function, so that the same figures can be taken again after readAgain. Without post the last
  // entry is false, and a change of address does not count.
  const shown = () => [
    bill.value,
    quote.totalPoint.value,
    purchase.lines.map(({ skuId }) => skuId),
    quote.byPost.value && [quote.delivery.address.value],
  ]

  async function makeSure() {
    if (!(await stillAsShown(shown, readAgain)) || !bill.value) throw new Failed()
    // Anything the balance leaves over ends the purchase here, which is why payFor can be told a
    // topayMoney of 0 further down.
    if (bill.value.topayMoney) stop('APP当前只能余额支付，您的余额不足,不能购买此商品哦~')
    if (quote.byPost.value && !quote.delivery.address.value) stop('请填写正确地址')
  }

  /** Both return the function that pays for what they have ordered. */
  async function orderCart() {
    const params = await requestsFor(checkout).cartOrder()
    return () =>
      payForCart(params, purchase, ending =>
        after(1800, () =>
          replacePage(orderListPath, ['paid', 'pending'].includes(ending) ? { payType: true } : {}),
        ),
      )
  }

  async function orderOne() {
    const { orderOfOneShop, pay } = requestsFor(checkout)
    // Taken before the order is awaited, since bill is computed and may change while the request
    // runs.
    const hasDeductions = Boolean(bill.value?.couponMoney || bill.value?.balanceMoney)
    const { order } = await (purchase.mode === 'group' ? orderOfOneShop() : orderOfOneShop().catch(explain))
    // An answer without an order leaves no id to pay for, so the user is sent to the order list
    // instead.
    if (!order) return () => void replacePage(orderListPath)
    const { id } = order
    return () =>
      payFor(goodsPayment(id), {
        send: () => pay(id),
        shown: { topayMoney: 0, hasDeductions },
        done: () => after(1800, () => openOrder(id, replacePage)),
      })
  }

  return useWrite({
    loadingText: purchase.mode === 'cart' ? '加载中...' : '创建订单中',
    send: () =>
      makeSure().then((): Promise<() => unknown> => (purchase.mode === 'cart' ? orderCart() : orderOne())),
    countsTwice: ordering,
    doneText: ['cart', 'group'].includes(purchase.mode) ? undefined : '创建订单成功',
    once: true,
    sequel: pay => pay(),
  })
}
