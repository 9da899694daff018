/*
 * Checks the words that `couponWords` makes of offered and held coupons, with different scopes and
 * ranges. The table lays the fields of each row over one usual offer, and the last test runs a
 * held coupon through the same wording.
 */
import { expect, test } from 'vitest'
import { couponTypes } from '@/backend/records/common/coupons'
import { couponWords, type Wording } from './couponWords'

// Flags come as text or numbers. With "list", `rang4` is set to 0 first, so the mall and the
// machine remain of three flags.
test.each<[object, Wording, object]>([
  [
    { rang1: '1', rang3: 1, rang: 'goods' },
    {},
    { rule: '满100减8', scope: '商城|餐饮', range: '指定商品可用' },
  ],
  [{ type: 2, rang1: 1, rang2: 1, rang3: 1, rang4: 1 }, {}, { rule: '满100打8折', scope: '通用', range: '' }],
  [{ rang1: '0' }, { ranges: { none: '指定店铺可用' } }, { scope: '通用', range: '指定店铺可用' }],
  [{ type: 4, rang1: 1 }, {}, { isRate: false, scope: '停车' }],
  [{ type: 4, rang1: 1, rang2: 0 }, { scope: 'kind' }, { scope: '停车|商城' }],
  [{ rang1: 1 }, { scope: 'kind' }, { scope: '餐饮|商城' }],
  [{ rang1: 0, rang2: 1, rang3: 0 }, { scope: 'kind' }, { scope: '售货机' }],
  [{ rang1: 1, rang2: 1, rang4: 1 }, { scope: 'list' }, { scope: '商城、售货机' }],
  [{ type: 3, rang1: 1 }, { scope: 'kind' }, { figure: '', rule: '', scope: '' }],
])('an offer with %j, worded with %j', (fields, wording, words) => {
  const usual = { type: couponTypes.amountOff, minusMoney: 8, targetMoney: 100 }
  // `toMatchObject` compares just the keys a row names, so each row can leave out the words it is
  // not about.
  expect(couponWords({ ...usual, ...fields }, wording)).toMatchObject(words)
})

test('a held coupon says the same from its own fields, and 0 for a missing threshold', () => {
  // Without a `summary` the threshold becomes 0, and `vRang2` is the second flag, which names the
  // second place.
  const held = { vRang: 'all', vRang2: 1, starttime: '05.01', overtime: '06.01' }
  expect(couponWords({ id: 1, vType: couponTypes.rate, price: 8.5, ...held })).toEqual({
    figure: '8.5',
    isRate: true,
    threshold: '满0可用',
    rule: '满0打8.5折',
    scope: '售货机',
    range: '全部可用',
    validity: '05.01-06.01',
    days: ['05.01-', '06.01'],
  })
})
