/** The fee for one stay in a mall's car park, which has the mall's id. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { fen, number, text } from '../../../core'
import { carParkOf } from '../../common/malls/carParks'
import { defineKind } from '../../common/orders/kind'
import { commonSteps } from '../../common/orders/ledger'
import { hoursAfter, newOrder } from '../../common/orders/making'
import { timeFor } from '../../common/orders/mallHistory'
import { chain } from '../../outlet/restock/catalogue'

declare module '../../common/orders/record' {
  interface Order {
    /** The stay that a parking fee is for; those before the sandbox's start have no id. */
    stay?: { id?: number; plate: string; since: Date }
  }
}

const pastStays = [
  { fee: 15, shopId: 1, hours: 2.8 },
  { fee: 8, shopId: 54, hours: 0.75 },
  { fee: 30, shopId: 1, hours: 5.6 },
]

const seeded = (userId: number, plate: string, firstId: number) =>
  pastStays.map(({ fee, shopId, hours }, nth) => {
    const createTime = timeFor(orderStatus.done, 2 + nth * 6)
    return newOrder('parking', userId, {
      id: firstId + nth,
      shopId,
      lines: [],
      amount: fen(fee),
      status: orderStatus.done,
      createTime,
      stay: { plate, since: hoursAfter(createTime, -hours) },
    })
  })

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
  seed: () => [...seeded(121, '粤A6P218', 5001), ...seeded(101, '浙A3M667', 5021)],
})
