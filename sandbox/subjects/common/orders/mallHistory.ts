/** How the mall's orders of the last weeks are seeded, whatever their kind. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { daysAgo, dice, now } from '../../../core'
import { passerBy } from '../people/passersBy'
import { hoursAfter } from './making'

export const mallDays = 42

type Roll = (sides: number) => number

/** Today's orders lie in the last two hours, so that none lies ahead. */
const orderedAt = (daysBack: number, roll: Roll) =>
  daysBack ? daysAgo(daysBack, 10 + roll(11), roll(60)) : hoursAfter(now(), -(10 + roll(100)) / 60)

/** One to three orders a day by passers-by, with the 420 ids from `firstId` on. */
export const dailyTrade = (firstId: number) =>
  Array.from({ length: mallDays }, (_, daysBack) =>
    Array.from({ length: 1 + dice(firstId + daysBack)(3) }, (_, nth) => {
      const id = firstId + daysBack * 10 + nth
      const roll = dice(id)
      return { id, daysBack, roll, userId: passerBy(roll(80)), createTime: orderedAt(daysBack, roll) }
    }),
  ).flat()

/** When a known customer's order was made; an unpaid one has most of its time left. */
export const timeFor = (state: number, daysBack: number) =>
  state === orderStatus.unpaid ? hoursAfter(now(), -1 / 60) : hoursAfter(now(), -24 * daysBack - 1)

/** One to three different ones. */
export const someOf = <T>(choice: T[], roll: Roll) => {
  const places = Array.from({ length: 1 + roll(3) }, () => roll(choice.length))
  return choice.filter((_, place) => places.includes(place))
}
