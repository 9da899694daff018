/*
 * Checks what `purchaseOf` derives about delivery from the lines of an order, and how `coveredBy`
 * hands out points among shops. Both are plain functions, so no app is opened, and a case lists
 * only the fields that matter to it.
 */
import { expect, test } from 'vitest'
import type { CheckoutLine } from '@/backend/records/mall/checkout'
import { coveredBy, purchaseOf } from './purchase'

const shop = (shopId: number, ...lines: Partial<CheckoutLine>[]) => ({
  shopId,
  shopName: '',
  goodsList: lines.map(line => ({ goodsId: 1, goodsName: '', stock: 1, ...line })),
})

test.each<[string, Partial<CheckoutLine>[], object]>([
  [
    'one line to be sent decides',
    [{ goodsKind: 3 }, { goodsKind: 1 }],
    { needsDelivery: true, isTakenAtShop: false },
  ],
  [
    'else one to be taken',
    [{ goodsKind: 2 }, { goodsKind: 3 }],
    { needsDelivery: false, isTakenAtShop: true },
  ],
  [
    'the last line that names a way decides',
    [{ emsType: '1,2' }, { emsType: '2' }, { emsType: '3' }],
    { goesByPost: false },
  ],
  ['post wins within a line', [{ emsType: '2' }, { emsType: '1,2' }], { goesByPost: true }],
  [
    'the last line with a place is where all is picked up',
    [{ takeAddr: 'a' }, { takeAddr: 'b' }, { takeAddr: 'c', goodsKind: 3 }],
    { takePlace: { takeAddr: 'b' } },
  ],
])('%s', (_, lines, facts) => {
  expect(purchaseOf([shop(1, ...lines)], {})).toMatchObject(facts)
})

test('a shop whose points do not fit leaves them to the next', () => {
  // Of 500 points the first shop takes 300. The second needs 2 × 150 = 300 and does not fit in the
  // 200 left, which then cover the third exactly.
  const shops = [shop(1, { point: 300 }), shop(2, { point: 150, stock: 2 }), shop(3, { point: 200 })]
  expect(coveredBy(500, shops).map(({ shopId }) => shopId)).toEqual([1, 3])
})
