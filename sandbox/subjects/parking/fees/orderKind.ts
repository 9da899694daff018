import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
/** The fee for one stay in a mall's car park, which has the mall's id. */
import { fen, number, text } from '../../../core'
import { carParkOf } from '../../common/malls/carParks'
import { defineKind } from '../../common/orders/kind'
import { commonSteps } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { timeFor } from '../../common/orders/mallHistory'
import { chain } from '../../outlet/restock/catalogue'

const seeded = (userId: number, firstId: number) =>
  [15, 8, 30].map((fee, nth) =>
    newOrder('parking', userId, {
      id: firstId + nth,
      shopId: 1,
      lines: [],
      amount: fen(fee),
      status: orderStatus.done,
      createTime: timeFor(orderStatus.done, 2 + nth * 6),
    }),
  )

defineKind('parking', {
  letters: 'TC',
  // It stands in none of the lists that the other kinds share.
  orderType: -1,
  spentAs: '停车缴费',
  minutesToPay: 15,
  seller: ({ shopId }) => ({ ...chain, shopName: text(carParkOf(shopId)?.name) }),
  view: () => ({}),
  steps: commonSteps,
  draft: ({ amount, shopId }) => ({ shopId: number(shopId) || 1, lines: [], amount: fen(amount ?? 15) }),
  seed: () => [...seeded(121, 5001), ...seeded(101, 5021)],
})
