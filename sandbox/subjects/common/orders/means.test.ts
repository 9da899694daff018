/*
 * Checks what the means of payment take off a bill, in fen, and that repeated pay calls neither
 * stack discounts nor reuse a voucher.
 */
import { beforeEach, expect, test } from 'vitest'
import { reset } from '../../../index'
import { newOrder } from './making'
import { termsFor } from './means'
import { placeAndPay } from './paying'
import { realPrice } from './record'

/** Holds a card of 9.5. */
const member = 121

const bill = (amount: number) =>
  newOrder('vending', member, { shopId: 201, lines: [], amount, fees: { coverCharge: 600 } })

beforeEach(reset)

// The member rate of 9.5 takes 500 off the 10000, not off the fee of 600. In the second row, 10600
// - 500 - 1200 - 1000 - 5000 of balance leaves 2900.
test.each([
  [{}, { cuponPrice: 500, vPrice: 0 }, 10_100],
  [{ vId: '12121', totalPoint: 1000, balance: '50' }, { vPrice: 1200, pointPrice: 1000 }, 2900],
  [{ vId: 'GC12101', payWay: 2 }, { cuponPrice: 500, vPrice: 2000 }, 8100],
])('a bill of 100 and a fee of 6, paid with %o', (params, discounts, left) => {
  const order = bill(10_000)
  const rules = { place: 'meals', memberRate: 'beforeCoupons' } as const
  const once = { ...order, ...termsFor(order, params, rules) }
  expect(once.discounts).toMatchObject(discounts)
  // A second pay call takes nothing off twice.
  expect([realPrice(once), realPrice({ ...once, ...termsFor(once, params, rules) })]).toEqual([left, left])
})

test("the mall's voucher covers no fee, and pays once", () => {
  // The voucher covers the 800, and the balance of 6 pays the fee of 600 fen.
  const params = { vId: 'GC12102', payWay: 2, balance: '6' }
  const order = bill(800)
  expect(placeAndPay(order, termsFor(order, params, { place: 'meals' })).payFlag).toBe(1)
  expect(() => termsFor(bill(800), params, { place: 'meals' })).toThrow('已使用')
})
