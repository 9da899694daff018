/*
 * Taps a coupon through `tick` and compares the ids that end up ticked, order included.
 */
import { expect, test } from 'vitest'
import { tick, type Unmarked } from './couponTicks'

/**
 * A coupon's id is its index in this list: 0 and 1 are stackable, since `Number('')` is 0, while 2
 * and 3 are exclusive and 4 is left to `unmarked`.
 */
const flags = [0, '', 1, '1', undefined]
const coupon = (id: number) => ({ id, overFlag: flags[id] })

test.each<[string, number[], number, Unmarked, number[]]>([
  ['stackable ones go together', [0], 1, 'exclusive', [0, 1]],
  ['an exclusive one stands alone', [0, 1], 3, 'stackable', [3]],
  ['a stackable one ends an exclusive one', [2], 0, 'stackable', [0]],
  ['a second tap unticks', [0, 1], 0, 'stackable', [1]],
  ['one without a flag may count as stackable', [0], 4, 'stackable', [0, 4]],
  ['or as exclusive', [0], 4, 'exclusive', [4]],
])('%s', (_, before, tapped, unmarked, after) => {
  expect(tick(before.map(coupon), coupon(tapped), unmarked).map(({ id }) => id)).toEqual(after)
})
