/** What a team's orders earn for its head. Amounts are in fen. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { commissionStatus } from '../../../../src/backend/records/member/distribution'
import { type Controls, day, daysAgo, dice, part, refuse, sum } from '../../../core'
import { ordersOf } from '../../common/orders/ledger'
import { costOf, isUnpaid, type Order, totalPrice } from '../../common/orders/record'
import { accountIn, customerPhone } from '../../common/people/accounts'
import { type Member, seededMembers, teamOf } from './teams'

const { unsettled, settled, refunded } = commissionStatus

export interface Commission {
  orderNum: string
  buyerId: number
  paid: Date
  /** The amount on which it is counted. */
  base: number
  status: number
}

const rate = 0.1
/**
 * Orders of other kinds earn nothing.
 */
const earningKinds = ['goods', 'meal', 'vending', 'ticket']

/**
 * Rounded to whole fen for each commission, before anything is added up, so totals match the
 * amounts listed: a base of 1234 earns 123.
 */
export const amountOf = ({ base }: Commission) => Math.round(base * rate)

/** Two older purchases of each seeded member, which the ledger no longer holds. */
const history = part(() =>
  seededMembers().flatMap(({ userId }) => {
    const roll = dice(`member ${userId}`)
    return [0, 1].map((nth): Commission => {
      // The first purchase is 1 to 39 days old, the second 28 to 66. A `userId` of 312 would give
      // 1 + 12 * 2 = 25 and 52, and the one aged 52 is the refunded case below; under 7 days is
      // unsettled.
      const age = 1 + (userId % 20) * 2 + nth * 27
      const paid = daysAgo(age, 9 + roll(12), roll(60))
      return {
        orderNum: `${day(paid).replaceAll('-', '')}${userId}${nth}`,
        buyerId: userId,
        paid,
        base: (168 + roll(900)) * 100,
        status: age < 7 ? unsettled : age === 52 ? refunded : settled,
      }
    })
  }),
)

/**
 * Holds the numbers of orders whose commission was settled. Commissions of ledger orders are
 * worked out anew on each reading, so the fact has to be kept outside them.
 */
const settledOrders = part(() => new Set<string>())

function commissionOn(order: Order): Commission {
  const isRefunded = order.status === orderStatus.refunded
  // Only lines with an agreed refund count as returned; a refund merely asked for doesn't lower
  // the base.
  const returned = order.lines.filter(({ id }) =>
    order.refunds.some(({ agreed, lineId }) => agreed && lineId === id),
  )
  // A wholly refunded order keeps its full price as base and is left out of sums by its status.
  // Otherwise returned lines come off: an order of 10000 fen with a line of 3000 returned counts
  // 7000.
  return {
    orderNum: order.orderNum,
    buyerId: order.userId,
    paid: order.payTime ?? order.createTime,
    base: totalPrice(order) - (isRefunded ? 0 : costOf(returned)),
    status: isRefunded ? refunded : unsettled,
  }
}

/**
 * Only an unsettled commission can become settled, so an order refunded after its settlement shows
 * as refunded. The result is a copy, which leaves the seeded history as it was.
 */
const withSettlement = (one: Commission) =>
  one.status === unsettled && settledOrders().has(one.orderNum) ? { ...one, status: settled } : one

export function commissionsFrom({ userId, joined }: Member) {
  // An order must have been placed on or after the day and time of joining; when it was paid
  // doesn't matter. The seeded history is added without this test.
  const earns = (order: Order) =>
    earningKinds.includes(order.kind) && !isUnpaid(order) && order.createTime >= joined
  const older = history().filter(({ buyerId }) => buyerId === userId)
  return [...ordersOf(userId).filter(earns).map(commissionOn), ...older].map(withSettlement)
}

/** The newest first. */
export const commissionsOf = (userId: number) =>
  teamOf(userId)
    .flatMap(commissionsFrom)
    .sort((one, other) => Number(other.paid) - Number(one.paid))

/**
 * Counts only the statuses named by the caller; naming none selects nothing.
 */
export const totalOf = (commissions: Commission[], ...statuses: number[]) =>
  sum(
    commissions.filter(({ status }) => statuses.includes(status)),
    amountOf,
  )

export const controls: Controls = {
  settleCommissions: {
    label: '结算佣金',
    about: '结算这位用户全部未结算的佣金，之后可以提现',
    example: { phone: customerPhone },
    run({ params }) {
      const open = commissionsOf(accountIn(params).id).filter(({ status }) => status === unsettled)
      if (!open.length) refuse('没有未结算的佣金')
      // Recording the number is enough, since `withSettlement` applies it at the next reading.
      for (const { orderNum } of open) settledOrders().add(orderNum)
    },
  },
}
