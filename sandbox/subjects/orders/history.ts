/*
 * Builds the orders that the shops start with: purchases that follow the table of standings, then
 * sales and deliveries for each of the last 45 days. Each one passes through order(), which
 * numbers it, draws its lines, lets newOrder() settle the money and adds shipping or refund times.
 * They are made shop by shop, so the whole list is sorted by time at the end.
 */
import { daysAgo, dice, fen, now } from '../../core'
import { chain, goodsList } from '../chain/catalogue'
import type { Money } from '../chain/pricing'
import { classes, groupBuy } from '../chain/wines'
import { accounts } from '../people/accounts'
import { firstReceiver } from '../people/addressBook'
import { isUnpaid, newOrder, type Order, orderLine, type Plan, ship, status } from './orderRecord'

const { unpaid, paid, shipped, signed, done, verified, cancelled } = status
const { exchanging, exchanged, refunding, refunded, toDiscuss, toQuote, transferring } = status

const none: Money = { subsidy: 0, equity: 0, balance: 0 }
const plenty = fen(1_000_000)
const fromBalance: Money = { ...none, balance: plenty }

/**
 * An entry of the table that needs more than a status; `purse` replaces the pots that purchase()
 * would otherwise choose.
 */
interface Standing extends Partial<Order> {
  status: number
  purse?: Money
}

/** How the purchase orders of each shop's user stand, the newest first. */
const standings: Record<number, (number | Standing)[]> = {
  101: [
    unpaid,
    { status: unpaid, groupFlag: groupBuy.groupFlag },
    { status: unpaid, purse: fromBalance },
    ...[toDiscuss, paid, paid, toQuote, shipped],
    { status: paid, selfTaking: 2, appointmentTime: '14:00-16:00' },
    ...[shipped, transferring, signed, done, exchanging, shipped, done],
    { status: done, codes: ['ORV8K2M4Q7', 'ORV3T9X5W1'] },
    { status: done, purse: fromBalance },
    ...[refunding, done, cancelled, exchanged, done, refunded, verified, done, done, cancelled, done],
  ],
  102: [paid, shipped, done, done, cancelled, done],
  103: [shipped, done, done],
  104: [done],
  105: [unpaid, paid, done, done],
  106: [toDiscuss, paid, shipped, shipped, done, done, done, done],
}

/** For so many days the shops have sold to others. */
export const salesDays = 45

const channels = ['xcx', 'app', 'sy'] as const

/**
 * Orders in these states get a postTime and ems from ship().
 */
const sent = [shipped, signed, done, exchanging, exchanged, refunding]

const hoursAfter = (date: Date, hours: number) => new Date(date.getTime() + hours * 3600_000)

type Past = Omit<Plan, 'id' | 'lines'>

export function history(): Order[] {
  const roll = dice(11)
  // Ids follow the order of making, not of time, so a higher id does not mean a newer order.
  let lastId = 0

  /** A few goods of the class that such an order is for; a group buy has its own. */
  function someLines(orderId: number, { status: state, groupFlag }: Past) {
    const classifyFlag = state === toDiscuss || state === toQuote ? classes.brand : classes.main
    const groupId = groupFlag ? groupBuy.groupId : undefined
    // Without a groupFlag, groupId is undefined and matches only goods that belong to no group.
    const choice = goodsList().filter(
      one => one.classifyFlag === classifyFlag && one.groupId === groupId && one.price && !one.offSale,
    )
    // Up to three draws; the Set drops goods drawn twice, so an order may end up with fewer lines
    // than draws.
    const chosen = new Set(Array.from({ length: 1 + roll(3) }, () => choice[roll(choice.length)]))
    return [...chosen].map(({ skuList: [sku] }, index) =>
      orderLine(sku.id, 1 + roll(4), orderId * 10 + index),
    )
  }

  function order(plan: Past, purse: Money) {
    // The id has to exist before the lines are drawn, because their ids are built from it.
    const id = ++lastId
    const made = newOrder({ id, lines: someLines(id, plan), ...plan }, purse)
    if (sent.includes(made.status)) ship(made, hoursAfter(made.createTime, 5))
    // `refunded` is not among the `sent` states, so such an order has a refundTime but no
    // postTime.
    if (made.status === refunded) made.refundTime = hoursAfter(made.createTime, 6)
    return made
  }

  function purchase(userId: number, standing: number | Standing, age: number) {
    // A bare number is short for a status alone. The purse is split off because it is not a field
    // of an order.
    const { purse, ...rest }: Standing = typeof standing === 'number' ? { status: standing } : standing
    // Unpaid orders have to be younger than the 24 hours after which orders() cancels them: places
    // 0, 1 and 2 are 0.7, 1.4 and 2.1 hours old. The others go back by days, and neighbours may
    // share one: places 5 and 6 both give 5.
    const createTime =
      rest.status === unpaid
        ? hoursAfter(now(), -0.7 * (age + 1))
        : daysAgo(1 + Math.floor(age * 0.8), 9 + roll(9), roll(60))
    const plan = {
      kind: 'purchase',
      userId,
      shopId: chain.shopId,
      createTime,
      receiver: firstReceiver(userId),
    } as const
    // Unpaid and cancelled orders draw on no pot. The rest may use equity, and those at places 0,
    // 3, 6 and so on also a subsidy.
    const usual = isUnpaid(rest) ? none : { ...none, equity: plenty, subsidy: age % 3 ? 0 : fen(300) }
    return order({ ...plan, ...rest }, purse ?? usual)
  }

  function sale(shopId: number, daysBack: number, nth: number) {
    const createTime = hoursAfter(now(), -24 * daysBack - roll(10))
    // Today's orders are paid, those of one or two days ago shipped, and older ones done.
    const progress = daysBack < 1 ? paid : daysBack < 3 ? shipped : done
    // A roll of 0 turns the order into a refunded one, whatever its age.
    const plan = { shopId, createTime, status: roll(12) ? progress : refunded }
    // The first order of an even day, counting today as 0, is a delivery; all others are sales.
    return nth || daysBack % 2
      ? order({ ...plan, kind: 'sale', userId: 2000 + roll(80), channel: channels[roll(3)] }, none)
      : order({ ...plan, kind: 'delivery', userId: 3000 + roll(8) }, none)
  }

  const shops = accounts().filter(({ id }) => standings[id])
  return shops
    .flatMap(({ id, shopId }) => [
      ...standings[id].map((standing, age) => purchase(id, standing, age)),
      ...Array.from({ length: salesDays }, (_, daysBack) =>
        Array.from({ length: 1 + roll(4) }, (_, nth) => sale(Number(shopId), daysBack, nth)),
      ).flat(),
    ])
    .sort((one, other) => other.createTime.getTime() - one.createTime.getTime())
}
