import type { Voucher } from '@/backend/records/common/coupons'
import type { Wording } from './couponWords'

/** What a coupon counts as when it does not say whether it may be used with others. */
export type Unmarked = 'exclusive' | 'stackable'

/** What tells the coupon sheets of checkouts apart. */
export interface PickerOptions {
  /** The `vType`s on offer; by default amounts off and rates. */
  types?: number[]
  /** By default exclusive. */
  unmarked?: Unmarked
  /** Leaves out the coupons whose threshold is above the amount; by default they are greyed. */
  withinReach?: boolean
  wording?: Wording
  confirmText?: string
  /** A toast says so when the user scrolls on after the last coupon. */
  tellsEnd?: boolean
}

type Coupon = Pick<Voucher, 'id' | 'overFlag'>

/** The ticked coupons after a tap on one: an exclusive coupon stands alone, and stackable ones go together. */
export function tick<Row extends Coupon>(ticked: Row[], tapped: Row, unmarked: Unmarked) {
  const isExclusive = ({ overFlag }: Coupon) =>
    overFlag === undefined ? unmarked === 'exclusive' : Number(overFlag) === 1
  if (ticked.some(({ id }) => id === tapped.id)) return ticked.filter(({ id }) => id !== tapped.id)
  return isExclusive(tapped) ? [tapped] : [...ticked.filter(one => !isExclusive(one)), tapped]
}
