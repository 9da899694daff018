/*
 * Runs `isCovered` through a table of balances, flags and carts, and compares its verdict with the
 * expected one. The rows share the base values above them and spread them into copies, so no row
 * changes what another one sees.
 */
import { expect, test } from 'vitest'
import { isCovered, type PotFlags, unused, used } from './payment'

const flags: PotFlags = { balanceFlag: used, goodsReplenishmentFlag: unused, remainderFlag: unused }
const subsidised: PotFlags = { ...flags, goodsReplenishmentFlag: used }
const price = {
  ...{ totalPrice: 100, realPrice: 40, totalPostPrice: 0, classifyFlagSet: ['2'] },
  ...{ balance: 0, goodsReplenishmentBalance: 0, remainderBalance: 0 },
}
const pots = (equityFundsBalance: number, goodsReplenishmentBalance = 0, balance = 0) => ({
  ...{ equityFundsBalance, goodsReplenishmentBalance, balance },
})

// Plain addition makes 0.7 + 0.1 into 0.7999999999999999, short of 0.8, yet that row has to count
// as covered. The last row is covered with empty pots, since its `realPrice` is 0.
test.each([
  ['the equity funds alone', true, pots(100), flags, price],
  ['a fen too little', false, pots(99.99), flags, price],
  ['the subsidy, when it is used', true, pots(60, 40), subsidised, price],
  ['the subsidy left alone', false, pots(60, 40), flags, price],
  ['the subsidy without main goods', false, pots(60, 40), subsidised, { ...price, classifyFlagSet: ['1'] }],
  ['amounts that binary fractions miss', true, pots(0.7, 0.1), subsidised, { ...price, totalPrice: 0.8 }],
  ['the platform balance by itself', false, pots(0, 0, 500), flags, price],
  ['nothing left to pay', true, pots(0), flags, { ...price, realPrice: 0 }],
])('an order is covered or not: %s', (_case, covered, balances, open, cart) => {
  expect(isCovered(balances, open, cart)).toBe(covered)
})
