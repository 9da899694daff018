import { Failed, Refused } from '@/backend/reply'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { ask, hideToast, replacePage, toast } from '@/host'
import { payFor } from '@/pages/common/payment/payFor'
import { payForCart } from './payForCart'
import { renewPrices } from './renewPrices'
import { requestsFor } from './requests'
import type { Checkout } from './useCheckout'

const orderList = '/packagesC/exchangeOrder/main'
const sessionOver = 401

function stop(reason: string): never {
  toast(reason, { duration: 2000 })
  throw new Failed()
}

function explain(problem: unknown): never {
  if (problem instanceof Refused && problem.message && problem.reply?.state !== sessionOver) {
    hideToast()
    void ask({ title: '温馨提示', text: problem.message, cancellable: false })
  }
  throw problem
}

/** Orders what is on the screen, once, and pays for it. */
export function usePayment(checkout: Checkout) {
  const { purchase, quote, coupons, bill } = checkout
  const { after } = useTimers()

  const shown = () =>
    JSON.stringify([bill.value, quote.totalPoint.value, quote.byPost.value && [quote.delivery.address.value]])

  async function makeSure() {
    const seen = shown()
    const came = await Promise.all([quote.readAgain(), coupons.readAgain(), renewPrices(purchase)])
    if (!came.every(Boolean)) throw new Failed()
    if (!bill.value || shown() !== seen) {
      void ask({ title: '提示', text: '订单信息已更新，请核对后再支付', cancellable: false })
      throw new Failed()
    }
    if (bill.value.topayMoney) stop('APP当前只能余额支付，您的余额不足,不能购买此商品哦~')
    if (quote.byPost.value && !quote.delivery.address.value) stop('请填写正确地址')
  }

  /** Each answers the way to pay for what it has ordered. */
  async function orderCart() {
    const params = await requestsFor(checkout).cartOrder()
    return () =>
      payForCart(params, purchase, ending =>
        after(1800, () =>
          replacePage(orderList, ['paid', 'pending'].includes(ending) ? { payType: true } : {}),
        ),
      )
  }

  async function orderOne() {
    const { orderOfOneShop, pay } = requestsFor(checkout)
    const { order } = await (purchase.mode === 'group' ? orderOfOneShop() : orderOfOneShop().catch(explain))
    if (!order) return () => replacePage(orderList)
    const { id } = order
    return () =>
      payFor(() => pay(id), {
        orderId: id,
        done: () => after(1800, () => replacePage('/packagesC/exchangeOrderDetail/main', { id })),
      })
  }

  return useWrite({
    loadingText: purchase.mode === 'cart' ? '加载中...' : '创建订单中',
    send: () =>
      makeSure().then((): Promise<() => unknown> => (purchase.mode === 'cart' ? orderCart() : orderOne())),
    countsTwice: { kind: 'mallOrder', name: '下单', records: { name: '订单列表', path: orderList } },
    doneText: ['cart', 'group'].includes(purchase.mode) ? undefined : '创建订单成功',
    once: true,
    done: pay => pay(),
  })
}
