import type { Id } from '@/backend/records/basics'
import type { DishDiscounts } from '@/backend/records/common/meals'
import { paymentScopes } from '@/backend/records/common/orderCodes'
import { needed } from '@/backend/reply'
import type { CheckoutSettings } from '@/pages/common/payment/checkoutSettings'
import { sumOf, toMoney } from '@/pages/common/payment/deductions'
import { useCheckout } from '@/pages/common/payment/useCheckout'
import { deliveryTemplates, mealTemplate, pickUpTemplates } from '@/settings'
import { Sub } from '@/utils/decimals'

interface Variant extends Pick<CheckoutSettings, 'points' | 'memberRate' | 'mallVouchers' | 'picker'> {
  /** What the coupon list is asked with beyond the restaurant; `vRangExt3` is the coupons' scope. */
  coupons: { vRangExt3?: string; totalPrice?: undefined }
  /** Of the messages that tell how the meal stands. */
  templates: string[]
}

const points = { roundsUp: true }

const variants = {
  bill: {
    coupons: { vRangExt3: '1' },
    templates: [mealTemplate],
    points,
    memberRate: 'beforeCoupons',
    mallVouchers: true,
  },
  delivery: { coupons: { vRangExt3: '2' }, templates: deliveryTemplates, points },
  pickUp: { coupons: { vRangExt3: '3' }, templates: pickUpTemplates, points },
  table: { coupons: { vRangExt3: '4' }, templates: [mealTemplate], points },
  dineIn: {
    coupons: { totalPrice: undefined },
    templates: [mealTemplate],
    points: { extraPoint: true },
    picker: { tellsEnd: true },
  },
} satisfies Record<string, Variant>

interface Meal
  extends Pick<CheckoutSettings, 'charge' | 'readAgain' | 'alsoShown' | 'isShared' | 'complaint' | 'pay'> {
  /** May change between delivery and pick-up, which differ in coupons and messages only. */
  variant(): keyof typeof variants
  shopId(): Id | undefined
}

/** The common checkout with the settings of one way to have a meal. */
export function useMealCheckout({ variant, shopId, ...own }: Meal) {
  const current = (): Variant => variants[variant()]
  const { points, memberRate, mallVouchers, picker } = current()
  return useCheckout({
    ...own,
    points,
    memberRate,
    mallVouchers,
    picker,
    orderType: paymentScopes.meals,
    rangId: shopId,
    phone: 'bindAndPay',
    coupons: () => ({ vRang3: 1, shopId: shopId(), ...current().coupons }),
    templates: () => current().templates,
  })
}

/** Returns the reply, or fails where it lacks the dishes' amount: that must not be taken for 0. */
export function priced<Reply extends DishDiscounts>(reply: Reply) {
  needed(reply.totalPrice2)
  return reply
}

/** What the dishes cost after the server's own discounts. */
export function discounted({ totalPrice2, cuponPrice1, cuponPrice2, cuponPrice3 }: DishDiscounts) {
  const discounts = sumOf([cuponPrice1, cuponPrice2, cuponPrice3], toMoney)
  return Sub(toMoney(totalPrice2), discounts)
}
