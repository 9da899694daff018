/** The fee for one stay in a mall's car park, which has the mall's id. */
import { fen, number, text } from '../../../core'
import { chain } from '../../chain/catalogue'
import { carParks } from '../../mall/mall'
import { defineKind } from '../kind'
import { commonSteps } from '../ledger'
import { newOrder } from '../making'
import { timeFor } from '../mallHistory'
import { status } from '../record'

const seeded = (userId: number, firstId: number) =>
  [15, 8, 30].map((fee, nth) =>
    newOrder('parking', userId, {
      ...{ id: firstId + nth, shopId: 1, lines: [], amount: fen(fee) },
      ...{ status: status.done, createTime: timeFor(status.done, 2 + nth * 6) },
    }),
  )

defineKind('parking', {
  letters: 'TC',
  // It stands in none of the lists that the other kinds share.
  orderType: -1,
  spentAs: '停车缴费',
  minutesToPay: 15,
  seller: ({ shopId }) => ({ ...chain, shopName: text(carParks[shopId]) }),
  view: () => ({}),
  steps: commonSteps,
  draft: ({ amount, shopId }) => ({ shopId: number(shopId) || 1, lines: [], amount: fen(amount ?? 15) }),
  seed: () => [...seeded(121, 5001), ...seeded(101, 5021)],
})
