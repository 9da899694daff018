import { computed, reactive, ref } from 'vue'
import { ignoreFailed } from '@/backend/reply'
import { usePage } from '@/host'
import { deduct, sumOf } from '@/pages/common/payment/deductions'
import { refreshUser } from '@/session'
import type { Purchase } from './purchase'
import { renewPrices } from './renewPrices'
import { useCoupons } from './useCoupons'
import { useQuote } from './useQuote'

export type MallCheckout = ReturnType<typeof useMallCheckout>

/** A purchase, what the user has chosen for it, and what that comes to. */
export function useMallCheckout(purchase: Purchase) {
  const page = usePage()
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

  /** Tells whether everything has come. The goods are read first, since all else is asked for them. */
  async function readAgain() {
    const isRenewed = await renewPrices(purchase, page.close)
    return Boolean(isRenewed) && (await Promise.all([quote.readAgain(), coupons.readAgain()])).every(Boolean)
  }

  return { purchase, quote, coupons, remarks, appointmentTime, bill, startAfresh, readAgain }
}
