import { parkBillingDetails, payOrder } from '@/backend/parking'
import { couponTypes } from '@/backend/records/common/coupons'
import { paymentScopes } from '@/backend/records/common/orderCodes'
import type { ParkKey } from '@/backend/records/parking/parking'
import { useLoaded } from '@/composables/useLoaded'
import { onEnter, onLoad, toast, usePage } from '@/host'
import type { Shown } from '@/pages/common/payment/checkoutSettings'
import { recallPayment } from '@/pages/common/payment/earlierPayment'
import { payFor } from '@/pages/common/payment/payFor'
import { type Checkout, useCheckout } from '@/pages/common/payment/useCheckout'
import { asUser } from '@/session'
import { threshold } from '../coupons/threshold'
import { feePayment, hasJustEntered } from './fee'

export function useFeeCheckout(plate: string, park: ParkKey) {
  const page = usePage()
  const payment = feePayment(plate, park)
  const readFee = async () => (await asUser(parkBillingDetails, { plate, ...park })).carFee
  const fee = useLoaded(readFee, { when: 'asked' })

  // Not on coming back from the payment sheet: a fee that has just been paid would go from the screen.
  onEnter(fee.load)
  onLoad(() => recallPayment(payment))

  const checkout: Checkout = useCheckout({
    charge: () => fee.data && { amount: fee.data.should, freeMoney: fee.data.freeMoney },
    readAgain: fee.load,
    isShared: true,
    orderType: paymentScopes.parking,
    sign: '￥',
    rangId: () => park.parkID,
    sysConfig: { shopId: park.parkID, orderType: paymentScopes.parking, type: park.type },
    memberRate: 'afterCoupons',
    coupons: () => ({ vType: couponTypes.parking }),
    picker: {
      types: [couponTypes.parking],
      withinReach: true,
      confirmText: '确定',
      wording: { threshold, tag: '打车券', ranges: { shop: '指定商铺可用' } },
    },
    complaint: () => fee.data && !fee.data.should && hasJustEntered(fee.data) && '未满15分钟，请直接出场',
    pay,
  })

  function pay(shown: Shown) {
    if (!fee.data?.should) return toast('当前无需缴费')
    const asked = {
      billId: fee.data.billID,
      parkId: fee.data.parkID,
      parking: fee.data.parkName,
      type: park.type,
      plate,
      vId: shown.vId,
      point: shown.totalPoint,
      balance: shown.balance || 0,
    }
    return payFor(payment, {
      shown,
      send: () => asUser(payOrder, asked),
      done: ending => (ending === 'paid' || ending === 'pending') && checkout.leave(() => page.close()),
    })
  }

  return { fee, checkout }
}
