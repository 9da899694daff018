/*
 * Reads what a sign-up costs and lets the shared checkout settle it with points, balance and a
 * payment. The checkout takes the cost and the point rules from `bill` through functions, so they
 * follow each new reading. One watcher sets the deduction switches once bill and wallet are both
 * there, and another closes the page when the server refuses the bill.
 */
import { watch } from 'vue'
import { payActivityApplyOrder, paymentPage } from '@/backend/activities'
import { paymentScopes } from '@/backend/records/common/orderCodes'
import { needed, Refused } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { hideToast, inform, onPullDown, pageBelow, replacePage, usePage } from '@/host'
import type { Shown } from '@/pages/common/payment/checkoutSettings'
import { payFor } from '@/pages/common/payment/payFor'
import { type Checkout, useCheckout } from '@/pages/common/payment/useCheckout'
import { asUser } from '@/session'
import { activityTemplates } from '@/settings'
import { openSignUp, signUpPath, signUpPayment, signUpRecords, signUpVisited } from '../orders/signUpOrder'

export function useSignUpCheckout(applyId?: string) {
  const page = usePage()
  // Decides where the page goes after paying: it closes onto the sign-up form or the list, and
  // otherwise gives way to the order.
  const below = pageBelow(page)?.row.path

  const bill = useLoaded(async () => {
    const { orderId, launchActivity, maxPoint, point_price } = await asUser(paymentPage, { id: applyId })
    void signUpVisited.emit(orderId)
    return { orderId, project: needed(launchActivity), rules: { maxPoint, point_price } }
  })

  const checkout: Checkout = useCheckout({
    charge: () => bill.data && { amount: bill.data.project.projectCost },
    readAgain: bill.load,
    orderType: paymentScopes.activity,
    sign: '￥',
    pointRules: () => bill.data?.rules,
    points: { roundsUp: true },
    switchedOn: true,
    phone: 'bindAndWait',
    templates: () => activityTemplates,
    pay,
  })

  function pay(shown: Shown) {
    const { orderId } = needed(bill.data)
    // An account without points sends '', which differs from the 0 of points that are switched
    // off.
    const totalPoint = checkout.wallet.data?.userJifen ? shown.pointMoney : ''
    const leave = () =>
      below === signUpPath || below === signUpRecords.path ? page.close() : openSignUp(orderId, replacePage)
    return payFor(signUpPayment(orderId), {
      shown,
      send: () => asUser(payActivityApplyOrder, { id: orderId, balance: shown.balanceMoney, totalPoint }),
      // After a refusal the page stays for another try; any other ending, a cancelled one too,
      // goes on to `leave`.
      done: ending => ending === 'refused' || checkout.leave(leave, 1800),
    })
  }

  // At first and after a pull-down, a deduction is switched on only where it takes something off.
  let isUntouched = true
  onPullDown(() => (isUntouched = true))
  watch(
    () => !bill.loading && !checkout.wallet.loading && checkout.figures.value,
    figures => {
      if (!figures || !isUntouched) return
      // Cleared before the switches are set, so that later figures don't undo what the user has
      // tapped. When points cover all of 39.90, `balanceMoney` is 0 and the balance stays off.
      isUntouched = false
      checkout.switches.jifenState = figures.pointMoney > 0
      checkout.switches.balanceState = figures.balanceMoney > 0
    },
  )

  watch(
    () => bill.failure,
    async failure => {
      // Only a refusal closes the page; after other failures it stays open.
      if (!(failure instanceof Refused)) return
      hideToast()
      await inform({ title: '温馨提示', text: failure.message || '该订单暂时无法支付' })
      page.close()
    },
  )

  return { bill, checkout }
}
