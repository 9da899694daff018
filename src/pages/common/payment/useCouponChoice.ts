/*
 * Holds the one coupon choice of a checkout and keeps it in step with the charge. A picker's
 * `apply` sets `choice`, with its worth, from platform coupons or from a mall voucher. When the
 * terms change, a synchronous watcher drops the choice, except during `keepThrough`, which prices
 * it again instead. `mallVouchers` is shared by loading, applying and repricing, since a mall
 * choice is a position in that list.
 */
import { shallowRef, watch } from 'vue'
import { myCoupon } from '@/backend/mall'
import type { MallVoucher } from '@/backend/records/common/payments'
import { ignoreFailed, noneIfRefused } from '@/backend/reply'
import { toast } from '@/host'
import { asUser } from '@/session'
import { further } from '@/utils/paging'
import type { CheckoutSettings } from './checkoutSettings'
import { asCoupon, priceCoupons, readMallVouchers } from './couponSources'
import { toMoney } from './deductions'

export type CouponSource = 'platform' | 'mall'

/** The coupons that the server has confirmed, or one voucher of the mall, and what they take off. */
interface Choice {
  source: CouponSource
  /**
   * For the mall this is the voucher's position in `mallVouchers`, not an id of its own.
   */
  ids: number[]
  /**
   * What the order carries: the platform ids joined by commas, [3, 8] giving "3,8", or the
   * voucher's code.
   */
  vId: string
  worth: number
}

/** The coupons of a checkout. An order carries those of one source. */
export function useCouponChoice(settings: CheckoutSettings) {
  const choice = shallowRef<Choice>()
  /** The source that the picker is open for. */
  const openSource = shallowRef<CouponSource>()
  let mallVouchers: MallVoucher[] = []
  let isReadingAgain = false

  // A `couponBase` of 0 is kept; only a missing one falls back to the amount.
  const base = () => toMoney(settings.charge()?.couponBase ?? settings.charge()?.amount)
  const isBarred = () => settings.charge()?.isCoupon === 1

  async function platformChoice(ids: number[]): Promise<Choice> {
    return { source: 'platform', ids, vId: ids.join(), worth: await priceCoupons(ids, base()) }
  }

  function mallChoice(code?: string): Choice | undefined {
    // A code that is gone gives -1, so `voucher` is undefined and so is the choice.
    const place = mallVouchers.findIndex(({ couponCode }) => couponCode === code)
    const voucher = mallVouchers[place]
    return (
      voucher && { source: 'mall', ids: [place], vId: voucher.couponCode, worth: toMoney(voucher.amount) }
    )
  }

  // Functions, so that each call of `pickerFor` takes the current base and settings.
  const pickers = {
    platform: () => ({
      ...settings.picker,
      amount: base(),
      async load(curPage: number) {
        const asked = {
          status: '1',
          vType: '',
          totalPrice: base().toFixed(2),
          ...settings.coupons?.(),
          ...further(curPage),
        }
        return (await asUser(myCoupon, asked)).voucherList
      },
      async apply(ids: number[]) {
        choice.value = ids.length ? await platformChoice(ids) : undefined
      },
    }),
    mall: () => ({
      amount: Infinity,
      size: Infinity,
      async load() {
        mallVouchers = await readMallVouchers()
        return mallVouchers.map(asCoupon)
      },
      // An empty selection becomes place -1, which finds no voucher and clears the choice.
      async apply([place = -1]: number[]) {
        choice.value = mallChoice(mallVouchers[place]?.couponCode)
      },
    }),
  }

  /** Returns the properties of `CouponPicker`. */
  const pickerFor = (source: CouponSource) => ({
    tellsLimit: true,
    chosen: choice.value?.source === source ? choice.value.ids : [],
    ...pickers[source](),
  })

  function open(source: CouponSource) {
    if (isBarred()) toast('此优惠活动不可再享受优惠券了哦~')
    else openSource.value = source
  }

  function clear() {
    choice.value = openSource.value = undefined
  }

  async function reprice({ source, ids, vId }: Choice) {
    if (source === 'platform') return platformChoice(ids)
    // The fresh list may be ordered differently, so the voucher is found by its code and gets its
    // new position.
    mallVouchers = await readMallVouchers()
    return mallChoice(vId)
  }

  /** Keeps the choice while the charge is read again, and gives up what the server no longer accepts for it. */
  async function keepThrough(readCharge: () => Promise<boolean>) {
    // Must be set before the charge changes, as the watcher below runs at that very moment.
    isReadingAgain = true
    try {
      // A failed reading leaves the choice unpriced and tells the caller not to go on.
      if (!(await readCharge())) return false
      if (choice.value)
        choice.value = isBarred() ? undefined : await reprice(choice.value).catch(noneIfRefused)
      return true
    } catch (problem) {
      return ignoreFailed(problem) ?? false
    } finally {
      isReadingAgain = false
    }
  }

  // As text, so that the watcher compares contents: a new object with equal values does not clear
  // the choice.
  const terms = () => JSON.stringify([base(), isBarred(), settings.coupons?.()])
  // A worth priced for a base of 100 must not stand when the base is 80. Without `sync` the
  // watcher could run after `isReadingAgain` is reset, and clear a choice just priced again.
  watch(terms, () => isReadingAgain || clear(), { flush: 'sync' })

  return { choice, openSource, open, pickerFor, clear, keepThrough }
}
