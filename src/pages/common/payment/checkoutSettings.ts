import type { Asks } from '@/backend/calls'
import type { Id } from '@/backend/records/basics'
import type { PaymentScope } from '@/backend/records/common/orderCodes'
import type { PickerOptions } from '../coupons/couponTicks'
import type { Bill, CheckoutDeduction, Points } from './deductions'

export type PointRules = Pick<Points, 'maxPoint' | 'point_price'>

/** What a checkout asks for, before anything of the user's is taken off. */
export interface Charge extends Pick<Bill, 'amount' | 'discount' | 'fees' | 'freeMoney'> {
  /** What coupons are listed and priced for; by default `amount`. */
  couponBase?: number | string
  /** 1 where the order takes no coupons. */
  isCoupon?: number
}

/** What the screen showed at the tap. */
export interface Shown extends CheckoutDeduction {
  /** Two decimals; the empty text while the balance is switched off. */
  balance: string
  /** The coupons' ids joined by ",", or the code of the mall's voucher. */
  vId: string
  /** 2 with a voucher of the mall, else 1. */
  payWay: 1 | 2
  hasDeductions: boolean
}

/** All that tells one checkout from another. Functions are followed as what they read changes. */
export interface CheckoutSettings {
  /** Nothing until it has come, and where there is nothing to pay. */
  charge(): Charge | undefined
  /** Reads the charge again at the tap, and returns whether it came: a reading's `load`. */
  readAgain?(): Promise<boolean>
  /** What else the user must see again where that reading changes it, such as the dishes. */
  alsoShown?(): unknown
  /** Somebody else may pay or close it meanwhile. Any other order that has become free still waits for the tap. */
  isShared?: boolean

  /** Whose balance and points settings apply: the kind of order, and the restaurant, cinema or car park. */
  orderType: PaymentScope
  rangId?(): Id | undefined
  /** What `getSysConfig` is asked with; by default `orderType`, and `rangId` as `shopId`. */
  sysConfig?: Asks<'/sys/getSysConfig.json'>
  /** Where the page has the points settings from another call. */
  pointRules?(): PointRules | undefined
  /** How points are made whole; by default the fraction is dropped. */
  points?: Pick<Points, 'roundsUp' | 'extraPoint' | 'extraPointUnlimited'>
  /** Takes the rate of the member's card off the amount, before or after the coupons. */
  memberRate?: 'beforeCoupons' | 'afterCoupons'
  /** Points and balance start switched on. */
  switchedOn?: boolean

  /** Which coupons `myCoupon` lists; by default unused ones. A change drops the chosen ones, as a new amount does. */
  coupons?(): Asks<'/voucher/getUserVoucherList.json'>
  picker?: PickerOptions
  /** Before its amounts; "¥" by default. */
  sign?: '￥' | '¥'
  /** Offers the mall's own vouchers in place of coupons. */
  mallVouchers?: boolean

  /** Why it cannot be paid yet: "请输入付款金额". */
  complaint?(): string | false | undefined
  /** A user without a phone binds one first; then the payment goes on, or waits for another tap. */
  phone?: 'bindAndPay' | 'bindAndWait'
  /** The messages that the host is asked to allow before paying. */
  templates?(): string[]
  /** Orders and pays, with `payFor`. */
  pay(shown: Shown): unknown
}
