import { Add, Div, Mul, Sub } from '@/utils/decimals'

/** Yuan as the server sends them. */
type Amount = number | string | undefined

/** An amount of yuan as a number, rounded to the fen; 0 where there is none. */
export const toMoney = (amount: Amount) => Add(Number(amount) || 0, 0, 2)

/** What one unit costs. A price of -1 stands for none: it is paid in points alone. */
export const unitCost = (price: Amount) => Math.max(0, toMoney(price))

export const sumOf = <Row>(rows: readonly Row[], amountOf: (row: Row) => Amount) =>
  rows.reduce((sum, row) => Add(sum, toMoney(amountOf(row))), 0)

export const costOf = (price: Amount, units: number) => Mul(toMoney(price), units)

/** A deduction takes no more than is left, and never adds. */
export const capped = (deduction: Amount, left: number) => Math.max(0, Math.min(toMoney(deduction), left))

export interface Points {
  owned: number
  /** The most that one order may spend; 0 for no limit. */
  maxPoint?: number
  /** The points that are worth one yuan. */
  point_price?: number
  /** Who owns less than the limit, but enough for everything, spends one point more. */
  extraPoint?: boolean
  /** The same where there is no limit. */
  extraPointUnlimited?: boolean
  /** A part of a point counts as a whole one; else it is dropped. */
  roundsUp?: boolean
}

/** In whole fen; what is left of a fen buys nothing. */
const worthOf = (points: number, rate: number) => Div(Math.floor(Div(points * 100, rate)), 100)

/** How many points go on an amount at this rate. */
function pointsSpent(amount: number, rate: number, points: Points) {
  const { owned, maxPoint, extraPoint, extraPointUnlimited, roundsUp } = points
  const needed = Mul(amount, rate)
  if (maxPoint && owned >= maxPoint && needed > maxPoint) return maxPoint
  if (owned < needed) return Math.ceil(Mul(worthOf(owned, rate), rate))
  const whole = roundsUp ? Math.ceil(needed) : Math.floor(needed)
  const takesOneMore = maxPoint ? extraPoint && owned < maxPoint : extraPointUnlimited
  return Math.min(owned, takesOneMore ? whole + 1 : whole)
}

/** The money that points can cover of an amount, and the points that it takes. */
export function pointsFor(amount: number, points: Points) {
  const { point_price: rate } = points
  const canUseJf = rate && amount ? pointsSpent(amount, rate, points) : 0
  if (!rate || canUseJf <= 0) return { useJf: 0, canUseJf: 0 }
  // The server takes off what the points are worth, so no more than that is shown.
  return { useJf: Math.min(amount, worthOf(canUseJf, rate)), canUseJf }
}

export interface Bill {
  amount: Amount
  discount?: Amount
  /** What the server says that the chosen coupons take off. */
  coupon?: Amount
  /** The coupons come before the discount, which gets what they leave. */
  couponFirst?: boolean
  /** Points and balance may cover these; discount and coupons may not. */
  fees?: Amount
  points?: Points & { on: boolean }
  balance?: { owned: Amount; on: boolean }
  /** The outside discount: what somebody else bears. */
  freeMoney?: Amount
}

/** Takes discounts, coupons, points and balance off an amount, in this order, each from what the others have left. */
export function deduct({ amount, discount, coupon, couponFirst, fees, points, balance, freeMoney }: Bill) {
  let left = Math.max(0, toMoney(amount))
  function take(deduction: Amount) {
    const taken = capped(deduction, left)
    left = Sub(left, taken)
    return taken
  }

  const early = couponFirst ? take(coupon) : undefined
  const disCountPrice = take(discount)
  const couponMoney = early ?? take(coupon)
  left = Add(left, toMoney(fees))
  take(freeMoney)
  const { useJf, canUseJf } = pointsFor(left, points ?? { owned: 0 })
  const pointMoney = take(points?.on ? useJf : 0)
  const delbalance = capped(balance?.owned, left)
  const balanceMoney = take(balance?.on ? delbalance : 0)
  return {
    disCountPrice,
    couponMoney,
    /** What points and balance could cover, also while switched off. `useJf` is money, `canUseJf` the points for it. */
    useJf,
    canUseJf,
    delbalance,
    /** What they do cover, and what the call to pay carries. */
    totalPoint: points?.on ? canUseJf : 0,
    pointMoney,
    discountMoney: Add(couponMoney, pointMoney),
    balanceMoney,
    topayMoney: left,
  }
}

export type CheckoutDeduction = ReturnType<typeof deduct>
