import { ref } from 'vue'
import { payAndCreateMachineOrder } from '@/backend/mall'
import type { PayParams } from '@/backend/records/common/payments'
import { needed } from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { useTimers } from '@/composables/useTimers'
import { onEnter, openPage, replacePage } from '@/host'
import { payFor } from '@/pages/common/payment/payFor'
import { asUser, getters } from '@/session'
import { isPaid, orderList } from './machineOrder'
import type { VendingBill } from './useVendingBill'

/** Pays what is on the screen, once, and leads to the list of orders. */
export function useVendingPayment({ order, member, switches, coupons, figures }: VendingBill) {
  const { after } = useTimers()
  const spent = ref(false)

  async function send(): Promise<PayParams> {
    const { totalPoint, balanceMoney } = needed(figures.value)
    // An earlier try, or another scan of the same code, may have gone through meanwhile.
    if (await isPaid(order)) return { payFlag: 1 }
    const reply = await asUser(payAndCreateMachineOrder, {
      orderNum: order.orderId,
      totalPrice: order.payMoney,
      vId: coupons.value.ids.join(),
      totalPoint,
      balance: switches.balanceState ? balanceMoney.toFixed(2) : '',
    })
    if (!('package' in reply)) return reply
    const { payFlag, package: packageVal, ...signed } = reply
    return { payFlag, pay: { ...signed, packageVal } }
  }

  const { act: pay, busy } = useAction(() =>
    payFor(send, {
      orderId: `machine ${order.orderId}`,
      isBooked: () => isPaid(order),
      done(ending) {
        if (ending === 'failed') return member.load()
        spent.value = true
        after(2000, () => replacePage(orderList))
      },
    }),
  )

  const hasPhone = () => Boolean(getters.getUserInfo().phone)
  let isBinding = false

  function payOrBind() {
    if (hasPhone()) return pay()
    isBinding = true
    openPage('/packagesD/phone/main')
  }

  // Who comes back with a phone has asked to pay already.
  onEnter(() => {
    const goesOn = isBinding && hasPhone()
    isBinding = false
    return goesOn && pay()
  })

  return { payOrBind, busy, spent }
}
