/*
 * Computes an outlet's sales figures from the order ledger: counts of orders to handle, totals for
 * a period, and daily income by channel. Sales belong to the shop of the signed-in user, purchases
 * to the user. The money figures start from the orders that `collected` lets through, while
 * visitor numbers are invented from the date.
 */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { at, type Call, day, daysAgo, dice, type Handlers, page, sum, text, yuan } from '../../../core'
import { orders } from '../../common/orders/ledger'
import { type Order, realPrice } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { purchasesOf } from '../restock/trade'
import { salesDays } from '../sales/orderKind'

const { paid, shipped, refunded } = orderStatus

/** Who looked in on each day, the same for every shop; there are always more visitors than buyers. */
const visits = () =>
  Array.from({ length: salesDays + 1 }, (_, days) => {
    // The dice are keyed by the date. Day 0 is today, hence the 1 added to the length.
    const date = day(daysAgo(days))
    const roll = dice(date)
    const visitors = 15 + roll(40)
    // With 20 visitors there are at least 40 visits.
    return { day: date, visitors, visits: visitors * 2 + roll(30) }
  })

const salesOf = (call: Call) => {
  const { shopId } = signedIn(call)
  return orders().filter(order => order.shopId === shopId && ['sale', 'delivery'].includes(order.kind))
}

/**
 * An order counts as income once it has a payment time, and stops counting when it is refunded.
 */
const collected = (call: Call) => salesOf(call).filter(order => order.payTime && order.status !== refunded)

const count = (rows: Order[], kind: Order['kind'], state: number) =>
  rows.filter(order => order.kind === kind && order.status === state).length

export const handlers: Handlers = {
  '/order/getOrderNum.json'(call) {
    // These are the outlet's own purchases; `sold` below holds what its customers ordered.
    const bought = purchasesOf(signedIn(call).id)
    const sold = salesOf(call)
    return {
      toBShipped: count(bought, 'purchase', paid),
      shipped: count(bought, 'purchase', shipped),
      deliveryToBShipped: count(sold, 'delivery', paid),
      deliveryShipped: count(sold, 'delivery', shipped),
      salesToBShipped: count(sold, 'sale', paid),
      salesShipped: count(sold, 'sale', shipped),
    }
  },
  '/order/getPriceCount.json'(call) {
    // Dates are compared as text. An empty start sorts before any date and `9999` after the dates
    // in use, so either end may be left open; both ends are inclusive.
    const from = text(call.params.queryDate1)
    const to = text(call.params.queryDate2) || '9999'
    const isWithin = (date: string) => from <= date && date <= to
    const sold = collected(call).filter(({ createTime }) => isWithin(day(createTime)))
    // A shop that has never sold anything shows no visitors either. The check ignores the period,
    // so a shop with older sales still has visitors in a period without orders.
    const seen = salesOf(call).length ? visits().filter(one => isWithin(one.day)) : []
    return {
      payPrice: yuan(sum(sold, realPrice)),
      payUserNum: new Set(sold.map(({ userId }) => userId)).size,
      visitUserNum: sum(seen, one => one.visitors),
      orderNum: sold.length,
      visitNum: sum(seen, one => one.visits),
    }
  },
  /** What came in on each day by each channel, the newest day first. */
  '/order/getDayPriceCountListPage.json'(call) {
    // A Map keeps the order in which keys were added, so the rows follow the ledger's order and
    // are not sorted again.
    const groups = new Map<string, Order[]>()
    for (const order of collected(call)) {
      // Three orders on one day through two channels give two rows.
      const key = `${day(order.createTime)} ${order.channel}`
      groups.set(key, [...(groups.get(key) ?? []), order])
    }
    // A group is created with its first order, so reading element 0 always finds one.
    const rows = [...groups.values()].map(group => ({
      channel: at(group, 0).channel,
      countDay: day(at(group, 0).createTime),
      orderNum: `${group.length}笔订单`,
      realPrice: yuan(sum(group, realPrice)),
    }))
    return { orderPage: page(rows, call.params) }
  },
}
