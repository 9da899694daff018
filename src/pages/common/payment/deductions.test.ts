/*
 * Pins down the arithmetic of a checkout in tables. The first two tables check how many points an
 * amount takes and what they are worth, the last one how a whole bill is split between discount,
 * coupon, points and balance. Expected figures are written out by hand, so a change in rounding or
 * in the order of deductions shows up as a failed row.
 */
import { expect, test } from 'vitest'
import { type Bill, type CheckoutDeduction, deduct, pointsFor } from './deductions'

// For 2.5 yuan 250 points are needed; owning 300, below the limit of 1000, costs one more, 251.
// For 3 yuan that would be 301, so it is capped at the 300 owned. With 1237 points at 1000 a yuan,
// 1.23 is covered and the 7 points worth less than a fen are kept.
test.each([
  // amount, points owned, limit, points to the yuan → money, points spent
  [25, 2000, 1000, 100, 10, 1000],
  [6.5, 2000, 1000, 100, 6.5, 650],
  [2.5, 300, 1000, 100, 2.5, 251],
  [3, 300, 1000, 100, 3, 300],
  [8, 300, 1000, 100, 3, 300],
  [2.5, 300, 0, 100, 2.5, 250],
  [35.55, 9000, 0, 100, 35.55, 3555],
  [9, 301, 0, 200, 1.5, 300],
  [9, 1237, 0, 1000, 1.23, 1230],
  [9, 500, 200, 30, 6.66, 200],
  [9, 100, 0, 30, 3.33, 100],
  [19.99, 5000, 1000, 10, 19.9, 199],
  [0, 300, 1000, 100, 0, 0],
  [5, 0, 1000, 100, 0, 0],
  [5, 300, 0, 0, 0, 0],
  [0.05, 300, 0, 10, 0, 0],
])(
  'of %d yuan, %d points (at most %d, %d a yuan) cover %d for %d',
  (amount, owned, maxPoint, rate, ...spent) => {
    const { useJf, canUseJf } = pointsFor(amount, { owned, maxPoint, point_price: rate, extraPoint: true })
    expect([useJf, canUseJf]).toEqual(spent)
  },
)

// 8.51 yuan need 85.1 points, rounded up to 86, while 8.5 need exactly 85. `extraPointUnlimited`
// does nothing once there is a limit, hence 30 in the last row.
test.each([
  // how points are counted, amount, points owned, limit → points spent at 10 a yuan
  ['roundsUp', 8.51, 500, 100, 86],
  ['roundsUp', 8.5, 500, 100, 85],
  ['roundsUp', 30, 500, 100, 100],
  ['extraPointUnlimited', 35.5, 1000, 0, 356],
  ['extraPointUnlimited', 35.5, 355, 0, 355],
  ['extraPointUnlimited', 3, 50, 100, 30],
])('with %s, %d yuan take of %d points (at most %d) %d', (rule, amount, owned, maxPoint, spent) => {
  expect(pointsFor(amount, { owned, maxPoint, point_price: 10, [rule]: true }).canUseJf).toBe(spent)
})

const points = { owned: 300, point_price: 100, on: true }
const balance = (owned: number, on = true) => ({ owned, on })

// Rows name only the figures they are about. With fees, the coupon of 25 stops at the 20 of goods;
// of the 6.5 in fees, points take 3 and the balance 2, which leaves 1.5.
test.each<[string, Bill, Partial<CheckoutDeduction>]>([
  [
    'the balance covers what discount and coupon leave',
    { amount: 130, discount: 5, coupon: 20, balance: balance(200) },
    { balanceMoney: 105, topayMoney: 0 },
  ],
  [
    'a small balance is used whole',
    { amount: 130, discount: 5, coupon: 20, balance: balance(50) },
    { balanceMoney: 50, topayMoney: 55 },
  ],
  [
    'a coupon gets what the discount has left, and leaves nothing to points or balance',
    { amount: 100, discount: 5, coupon: 98, points, balance: balance(50) },
    { couponMoney: 95, totalPoint: 0, balanceMoney: 0, topayMoney: 0 },
  ],
  [
    'points come before the balance, to the fen',
    { amount: '19.90', coupon: '2.10', points, balance: balance(0.1) },
    { totalPoint: 300, discountMoney: 5.1, balanceMoney: 0.1, topayMoney: 14.7 },
  ],
  [
    'what is switched off is offered, and not taken',
    { amount: 10, points: { ...points, on: false }, balance: balance(50, false) },
    { useJf: 3, totalPoint: 0, delbalance: 10, balanceMoney: 0, topayMoney: 10 },
  ],
  [
    'a coupon that comes first leaves the discount the rest',
    { amount: 20, discount: 2, coupon: 19, couponFirst: true, points },
    { couponMoney: 19, disCountPrice: 1, useJf: 0, topayMoney: 0 },
  ],
  [
    'fees are out of reach of a coupon, but not of points and balance',
    { amount: 20, coupon: 25, fees: 6.5, points, balance: balance(2) },
    { couponMoney: 20, useJf: 3, balanceMoney: 2, topayMoney: 1.5 },
  ],
  [
    'what somebody else bears comes off before points and balance',
    { amount: 20, points, balance: balance(50), freeMoney: 5 },
    { useJf: 3, balanceMoney: 12, topayMoney: 0 },
  ],
  ['a balance in debt adds nothing', { amount: 10, balance: balance(-5) }, { topayMoney: 10 }],
])('%s', (_, bill, figures) => {
  expect(deduct(bill)).toMatchObject(figures)
})
