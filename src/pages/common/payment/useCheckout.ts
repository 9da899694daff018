/*
 * Works out what is left to pay after deductions, and guards the tap that pays it. `figures`
 * follows the charge, the wallet, the chosen coupon and the switches. `pay` has the first three
 * read again, goes on only if what was shown still holds, and hands the figures to `settings.pay`.
 * Until the wallet is loaded `figures` is undefined and a tap does nothing.
 */
import { computed, reactive, ref } from 'vue'
import { quietly } from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { useTimers } from '@/composables/useTimers'
import { inform, onPullDown, toast, whileSending } from '@/host'
import { $requestSubscribeMessage } from '@/session/subscriptions'
import { assign } from '@/utils/assign'
import { Add, Mul } from '@/utils/decimals'
import { usePhoneBinding } from '../signIn/usePhoneBinding'
import type { CheckoutSettings, Shown } from './checkoutSettings'
import { deduct, toMoney } from './deductions'
import { stillAsShown } from './stillAsShown'
import { useCouponChoice } from './useCouponChoice'
import { useWallet } from './useWallet'

export type Checkout = ReturnType<typeof useCheckout>

/** Coupons, member rate, points and balance for a charge, and the tap that pays it. `CheckoutRows` and `CheckoutBar` draw it. */
export function useCheckout(settings: CheckoutSettings) {
  const { after } = useTimers()
  const wallet = useWallet(settings)
  const coupons = useCouponChoice(settings)
  const atFirst = { jifenState: Boolean(settings.switchedOn), balanceState: Boolean(settings.switchedOn) }
  // A copy, because `reactive` writes through to its object, and a pull-down needs `atFirst`
  // unchanged.
  const switches = reactive({ ...atFirst })
  const spent = ref(false)

  /** Nothing until every figure has come. */
  const figures = computed((): Shown | undefined => {
    const charge = settings.charge()
    if (!charge || !wallet.data) return undefined
    const { userJifen, mybalance, rules, disCount } = wallet.data
    const choice = coupons.choice.value
    // The member discount is added to the charge's own: with amount 100, discount 5 and `disCount`
    // 0.1, 5 + 10 = 15 goes in as `discount`.
    const taken = deduct({
      ...charge,
      discount: Add(toMoney(charge.discount), Mul(toMoney(charge.amount), disCount, 2)),
      coupon: choice?.worth,
      couponFirst: settings.memberRate === 'afterCoupons',
      points: {
        ...rules,
        ...settings.pointRules?.(),
        ...settings.points,
        owned: userJifen,
        on: switches.jifenState,
      },
      balance: { owned: mybalance, on: switches.balanceState },
    })
    // `balance` becomes text, such as "12.50" for 12.5, and is empty when switched off. `payWay`
    // is 1 without a coupon too.
    return {
      ...taken,
      balance: switches.balanceState ? taken.balanceMoney.toFixed(2) : '',
      vId: choice?.vId ?? '',
      payWay: choice?.source === 'mall' ? 2 : 1,
      hasDeductions: taken.discountMoney > 0 || taken.balanceMoney > 0,
    }
  })

  /** What could be taken off, and is switched off, may change unseen. */
  function charged() {
    const { useJf, canUseJf, delbalance, ...rest } = figures.value ?? {}
    return [rest, settings.charge(), settings.alsoShown?.()]
  }

  // Fees count as well: amount 0 with fees of 3 is still due.
  function isDue() {
    const { amount, fees } = settings.charge() ?? {}
    return toMoney(amount) + toMoney(fees) > 0
  }

  async function readAgain() {
    // Has to be read before the loads, which may change the charge.
    const wasDue = isDue()
    const isRead = (await Promise.all([wallet.load(), settings.readAgain?.() ?? true])).every(Boolean)
    // Only a shared charge that has just dropped to nothing gets the special notice. Returning
    // false then makes `stillAsShown` stop without a second message.
    if (!settings.isShared || !isRead || !wasDue || isDue()) return isRead
    // Somebody else has paid it, or it was closed.
    coupons.clear()
    void inform({ title: '提示', text: '当前已无需支付' })
    return false
  }

  // `pay` is declared below and itself needs `hasPhone`; this works because the arrow reads `pay`
  // only when it is called.
  const { hasPhone, popup } = usePhoneBinding((): unknown =>
    settings.phone === 'bindAndPay' ? pay() : wallet.load(),
  )

  const { act: pay, busy } = useAction(async () => {
    if (spent.value || !figures.value) return
    const complaint = settings.complaint?.()
    if (complaint) return toast(complaint, { duration: 2000 })
    if (settings.phone && !(await hasPhone())) return
    if (settings.templates) await whileSending($requestSubscribeMessage(settings.templates()))
    // `keepThrough` must wrap the reading, or a changed charge would drop the coupon instead of
    // having it priced again. A new worth then shows up as a difference in `charged`.
    const isSure = await whileSending(stillAsShown(charged, () => coupons.keepThrough(readAgain)))
    if (!isSure || !figures.value) return
    // Takes the figures as they are after the reading, since the fields that `charged` leaves out
    // may have changed.
    await settings.pay(figures.value)
    // The page stays after a refusal or a cancelled sheet, and shows how the wallet stands then.
    if (!spent.value) await quietly(wallet.load)
  })

  /** Takes no more taps, and runs `go` when the ending has been read. */
  function leave(go: () => unknown, ms = 2000) {
    // Set before the delay, so that neither a tap nor a pull-down gets in while the message is
    // being read.
    spent.value = true
    after(ms, go)
  }

  onPullDown(() => {
    // A reset in mid-payment would change the very figures that `stillAsShown` compares.
    if (busy.value || spent.value) return
    coupons.clear()
    assign(switches, atFirst)
    return wallet.load()
  })

  return {
    settings,
    sign: settings.sign ?? '¥',
    wallet,
    coupons,
    switches,
    figures,
    pay,
    busy,
    spent,
    leave,
    popup,
  }
}
