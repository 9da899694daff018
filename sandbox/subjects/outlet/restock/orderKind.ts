/** Wine that an outlet buys from the chain. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { daysAgo, dice, fen, now, number } from '../../../core'
import { goodsOrders } from '../../common/orders/goodsOrders'
import { type Draft, defineKind, isAt } from '../../common/orders/kind'
import { hoursAfter, newOrder, wishesIn } from '../../common/orders/making'
import { isUnpaid } from '../../common/orders/record'
import { firstReceiver } from '../../common/people/addressBook'
import { chain, findSku, goodsList } from './catalogue'
import { type Money, settle } from './pricing'
import { giftLines, someWines, usualWine, wineLine, wishedWine } from './wineLines'
import { classes, groupBuy } from './wines'

const { unpaid, paid, shipped, signed, done, verified, cancelled } = orderStatus
const { exchanging, exchanged, refunding, refunded, toDiscuss, toQuote, transferring } = orderStatus

/** The lines priced, with what each pot pays when it can give as much as `purse` says. */
export function purchaseDraft(lines: ReturnType<typeof wineLine>[], purse: Money): Draft {
  // Only the postage and the amounts used are kept from the result. `points` is put in as 0
  // because `settle` knows just the three pots.
  const { postPrice, used } = settle(lines, purse)
  return { shopId: chain.shopId, lines, selfTaking: 1, fees: { postPrice }, used: { ...used, points: 0 } }
}

const none: Money = { subsidy: 0, equity: 0, balance: 0 }
const plenty = fen(1_000_000)
/**
 * An unpaid order with this purse has nothing left to charge, so paying it needs no payment sheet.
 */
const fromBalance: Money = { ...none, balance: plenty }

/**
 * A draft's own fields may be set here and end up on the order. The three declared below besides
 * `status` only steer `seeded`.
 */
interface Standing extends Partial<Draft> {
  status: number
  purse?: Money
  withService?: boolean
  /** Cases of each gift pack, in place of wines. */
  gifts?: number
}

/**
 * These cases count against the gift quota: user 101 has 2 + 1, which leaves 40 - 3 = 37 of the
 * first pack.
 */
const withGifts = (gifts: number): Standing => ({ status: done, gifts })

/** How the purchase orders of each shop's user stand, the newest first. */
const standings: Record<number, (number | Standing)[]> = {
  101: [
    unpaid,
    { status: unpaid, ...groupBuy },
    { status: unpaid, purse: fromBalance },
    toDiscuss,
    paid,
    paid,
    toQuote,
    shipped,
    { status: paid, selfTaking: 2, appointmentTime: '14:00-16:00' },
    shipped,
    transferring,
    signed,
    { status: done, withService: true },
    exchanging,
    shipped,
    done,
    { status: done, codes: ['ORV8K2M4Q7', 'ORV3T9X5W1'] },
    { status: done, purse: fromBalance },
    refunding,
    done,
    cancelled,
    exchanged,
    done,
    refunded,
    verified,
    withGifts(2),
    done,
    cancelled,
    withGifts(1),
  ],
  102: [paid, shipped, done, done, cancelled, withGifts(2)],
  103: [shipped, done, withGifts(1)],
  104: [withGifts(1)],
  105: [unpaid, paid, done, withGifts(1)],
  106: [toDiscuss, paid, shipped, shipped, done, done, done, withGifts(3)],
}

function seeded(userId: number, standing: number | Standing, age: number) {
  // A bare number is short for a standing with that status alone. What steers the seeding is split
  // off here so that `rest` can be spread onto the order.
  const { purse, withService, gifts, ...rest }: Standing =
    typeof standing === 'number' ? { status: standing } : standing
  // Each user has a block of 100 ids: user 102 at age 0 gets 101. A list of more than 100
  // standings would run into the next user's block.
  const id = (userId - 101) * 100 + age + 1
  const roll = dice(id)
  const isQuoted = rest.status === toDiscuss || rest.status === toQuote
  const wines = withService
    ? [wineLine(goodsList().find(({ service }) => service)?.skuList[0]?.id, 1)]
    : someWines(roll, isQuoted ? classes.brand : classes.main, rest.groupId)
  const lines = gifts ? giftLines(gifts) : wines
  // Unpaid orders draw on no pot unless their standing names a purse. Of the others, those whose
  // age divides by 3 also get up to fen(300) of subsidy.
  const usual = isUnpaid(rest) ? none : { ...none, equity: plenty, subsidy: age % 3 ? 0 : fen(300) }
  // Unpaid orders are kept 0.7 hours apart so that they stay within the 24 hours to pay: ages 0 to
  // 2 give 0.7, 1.4 and 2.1 hours ago.
  const createTime =
    rest.status === unpaid
      ? hoursAfter(now(), -0.7 * (age + 1))
      : daysAgo(1 + Math.floor(age * 0.8), 9 + roll(9), roll(60))
  const draft = purchaseDraft(lines, purse ?? usual)
  // `rest` comes last so that a standing's own values, such as `selfTaking: 2`, win over the
  // draft's.
  return newOrder('purchase', userId, { ...draft, id, createTime, receiver: firstReceiver(userId), ...rest })
}

defineKind('purchase', {
  ...goodsOrders,
  letters: 'JH',
  spentAs: '进货消费',
  minutesToPay: 24 * 60,
  seller: () => chain,
  shelfOf: ({ skuId }) => findSku(skuId).sku,
  steps: {
    ...goodsOrders.steps,
    quote: {
      when: isAt(toDiscuss, toQuote),
      otherwise: '订单不在沟通或报价中',
      // The first quote moves the order on to toQuote and the second to paid; `when` lets no other
      // status get here.
      run(order) {
        order.status = order.status === toDiscuss ? toQuote : paid
      },
    },
  },
  draft: (params, userId) => ({
    ...purchaseDraft(wishesIn(params, usualWine()).map(wishedWine), none),
    selfTaking: number(params.selfTaking) || 1,
    receiver: firstReceiver(userId),
  }),
  seed: () =>
    Object.entries(standings).flatMap(([userId, all]) =>
      all.map((standing, age) => seeded(number(userId), standing, age)),
    ),
})
