/*
 * Keeps the coupons chosen for each shop and across shops, and works out what they take off.
 * `open` decides whether a picker may show, `list` fetches what it offers, and `apply` has the
 * server price the selection before storing it. Shop coupons come off first, so changing them
 * means that the one across shops is priced again. When an amount or the way of delivery changes,
 * the choices are dropped.
 */
import { computed, shallowReactive, shallowRef, watch } from 'vue'
import { myCoupon } from '@/backend/mall'
import type { CheckoutShop } from '@/backend/records/mall/checkout'
import { ignoreFailed, noneIfRefused } from '@/backend/reply'
import { toast } from '@/host'
import { priceCoupons } from '@/pages/common/payment/couponSources'
import { capped, sumOf } from '@/pages/common/payment/deductions'
import { asUser } from '@/session'
import { Add, Sub } from '@/utils/decimals'
import type { Purchase } from './purchase'
import type { Quote } from './useQuote'

/** What coupons are chosen for: one shop's goods, or all of them. */
export type Target = CheckoutShop | 'across'

interface Choice {
  ids: number[]
  /** The amount that the server was asked about, and what it takes off that. */
  totalPrice: number
  vPrice: number
}

async function priced(ids: number[], totalPrice: number): Promise<Choice> {
  return { ids, totalPrice, vPrice: await priceCoupons(ids, totalPrice) }
}

export function useCoupons({ shops, firstShop, mode }: Purchase, quote: Quote) {
  // Keyed by the shop objects themselves, so a lookup needs the same object that `purchase.shops`
  // holds, not a copy. The map is shallow: a choice is replaced, never changed in place.
  const choices = shallowReactive(new Map<Target, Choice>())
  /** What the picker is open for. */
  const target = shallowRef<Target>()

  const idsOf = (one: Target) => choices.get(one)?.ids ?? []

  function amountOf(one: Target): number {
    if (one === 'across') return Add(quote.totalPrice.value, quote.totalPostPrice.value)
    return Add(quote.priceOf(one), mode === 'meal' ? 0 : quote.postageOf(one))
  }

  const allCouponPrice = computed(() => sumOf(shops, moneyOf))

  // The coupon across shops is limited to what the shop coupons leave: with 100 in all and 10
  // already off, it takes at most 90. The sum of the shop coupons never reads the choice across
  // shops, so the two do not depend on each other in a circle.
  function moneyOf(one: Target): number {
    return capped(choices.get(one)?.vPrice, Sub(amountOf(one), one === 'across' ? allCouponPrice.value : 0))
  }

  function open(one: Target) {
    const terms = quote.terms.data
    if (!terms || !quote.isComplete.value) return toast('金额还没有算好，请稍候')
    const goods = { ...terms, isCoupon: terms.isCoupon ?? firstShop.isCoupon }
    const bars = [terms.meal, goods].filter(source => source?.isCoupon === 1)
    if (bars.length) toast(bars.find(bar => bar?.couponMsg)?.couponMsg ?? '此优惠活动不可再享受优惠券了哦~')
    else target.value = one
  }

  async function list(one: Target) {
    if (!amountOf(one)) return []
    // Leaves out the target itself, so that its own coupons stay in the list and can be unticked.
    const takenBy = (others: Target[]) => others.filter(other => other !== one).flatMap(idsOf)
    const { voucherList } = await asUser(myCoupon, {
      status: '1',
      curPage: 1,
      pageSize: 300,
      vRang1: '1',
      nolimit: one !== 'across',
      totalPrice: amountOf('across').toFixed(2),
      ...(one !== 'across' && { shopId: one.shopId, isUseCouponIds: takenBy(shops).join() || undefined }),
    })
    return voucherList?.filter(({ id }) => !takenBy([...shops, 'across']).includes(id))
  }

  /** Coupons that the server no longer accepts are given up. */
  async function reprice(one: Target, choice: Choice) {
    const anew = await priced(choice.ids, choice.totalPrice).catch(noneIfRefused)
    // Another choice made during the wait wins, and this late answer is dropped.
    if (choices.get(one) !== choice) return
    if (anew) choices.set(one, anew)
    else choices.delete(one)
  }

  async function apply(one: Target, ids: number[]) {
    // A failed pricing rejects before anything is stored, so the earlier choice stays.
    if (ids.length) choices.set(one, await priced(ids, amountOf(one)))
    else choices.delete(one)
    if (one === 'across' || !choices.has('across')) return
    const rest = {
      ids: idsOf('across'),
      totalPrice: Math.max(0, Sub(quote.totalPrice.value, allCouponPrice.value)),
      vPrice: 0,
    }
    // Stored at 0 first, so the old reduction stops counting while the server is asked, and
    // `reprice` can recognise the choice. If no answer comes, it stays at 0.
    choices.set('across', rest)
    await reprice('across', rest).catch(ignoreFailed)
  }

  function clear() {
    choices.clear()
    target.value = undefined
  }

  // Sync, so that no bill is read with coupons that were chosen for another amount.
  watch(() => [quote.byPost.value, ...shops.map(amountOf)].join(), clear, { flush: 'sync' })

  return {
    target,
    idsOf,
    amountOf,
    moneyOf,
    open,
    list,
    apply,
    clear,
    totalCouponMoney: computed(() => Add(allCouponPrice.value, moneyOf('across'))),
    /** Tells whether every answer has come. */
    readAgain: () =>
      Promise.all([...choices].map(chosen => reprice(...chosen))).then(() => true, ignoreFailed),
  }
}
