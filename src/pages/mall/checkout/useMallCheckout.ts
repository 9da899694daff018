import { computed, reactive, ref } from 'vue'
import { ignoreFailed } from '@/backend/reply'
import { deduct, sumOf } from '@/pages/common/payment/deductions'
import { refreshUser } from '@/session'
import type { Purchase } from './purchase'
import { useCoupons } from './useCoupons'
import { useQuote } from './useQuote'

export type MallCheckout = ReturnType<typeof useMallCheckout>

/** A purchase, what the user has chosen for it, and what that comes to. */
export function useMallCheckout(purchase: Purchase) {
  const quote = useQuote(purchase)
  const coupons = useCoupons(purchase, quote)
  /** One for each shop. */
  const remarks = reactive<string[]>([])
  const appointmentTime = ref<string>()

  /** Nothing until every figure has come. */
  const bill = computed(() => {
    if (!quote.isComplete.value) return undefined
    const { cuponPrice1, cuponPrice2, cuponPrice3 } = quote.terms.data ?? {}
    return deduct({
      amount: coupons.amountOf('across'),
      discount: sumOf([cuponPrice1, cuponPrice2, cuponPrice3], amount => amount),
      coupon: coupons.totalCouponMoney.value,
      balance: { owned: quote.wallet.data?.mybalance, on: true },
    })
  })

  function startAfresh() {
    coupons.clear()
    remarks.length = 0
    appointmentTime.value = quote.wantsPost.value = undefined
    return Promise.all([quote.load(), refreshUser().catch(ignoreFailed)])
  }

  return { purchase, quote, coupons, remarks, appointmentTime, bill, startAfresh }
}
