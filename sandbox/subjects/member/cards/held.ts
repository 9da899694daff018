/** The equity cards that users hold. */
import {
  Bare,
  type Controls,
  day,
  daysAgo,
  type Handlers,
  moment,
  newId,
  now,
  part,
  sum,
  yuan,
} from '../../../core'
import { ordersOf } from '../../common/orders/ledger'
import { isClosed, payable } from '../../common/orders/record'
import { accountIn, customerPhone, signedIn, visitor } from '../../common/people/accounts'
import { amountIn } from '../../common/people/wallet'
import { type Level, levelOf, levels, notesOf } from './levels'

interface HeldCard extends Level {
  /**
   * Kept apart because the card's own `id` replaces the level's one after the spread in `issued`.
   */
  levelId: number
  userId: number
  getRemark: string
  start: Date
  end: Date
}

/** A card holds for a year. */
const issued = (id: number, userId: number, level: Level, getRemark: string, age = 0): HeldCard => ({
  ...level,
  id,
  levelId: level.id,
  userId,
  getRemark,
  start: age ? daysAgo(age) : now(),
  end: daysAgo(age - 365),
})

/**
 * Listed oldest first, since `cardOf` takes the last match as the newest. An age of 65 puts the
 * end at `daysAgo(-300)`, 300 days ahead; an age of 380 puts it at `daysAgo(15)`, so the second
 * card has already lapsed.
 */
export const heldCards = part(() => [
  issued(1, 121, levelOf(1), '购买获得', 65),
  issued(2, 122, levelOf(1), '消费达标', 380),
])

/** Returns the user's newest card, valid or not. */
export const cardOf = (userId: number) => heldCards().findLast(card => card.userId === userId)

export const isValid = (card: HeldCard) => card.end > now()

/**
 * Appends and leaves earlier cards alone, so the new card is the one `cardOf` returns from now on,
 * whatever its level.
 */
export function giveCard(userId: number, level: Level, getRemark: string) {
  heldCards().push(issued(newId(), userId, level, getRemark))
}

/** The cards that are better than the user's valid one. */
export function levelsAbove(userId: number) {
  const card = cardOf(userId)
  // Without a card, or with a lapsed one, all levels are open; a valid card of level 1 leaves 2, 3
  // and 4. The order of `levels` is kept, and `promote` relies on it.
  return levels.filter(({ id }) => !card || !isValid(card) || id > card.levelId)
}

/** What an outlet restocks is no consumption. */
export function progressOf(userId: number) {
  const paid = ordersOf(userId).filter(
    order => order.kind !== 'purchase' && order.payTime && !isClosed(order),
  )
  // The sum goes through `yuan` because the levels state their `consumer` threshold in yuan.
  return { nowPoint: amountIn(userId, 'points'), nowDeal: paid.length, nowConsumer: yuan(sum(paid, payable)) }
}

/** Gives the best card whose condition the user meets. */
export function promote(userId: number) {
  const { nowPoint, nowDeal, nowConsumer } = progressOf(userId)
  // A condition the level lacks becomes Infinity and can't be met, so level 3, which has only a
  // price, isn't reached this way. The last match is the best: 300 paid orders and 210,000 yuan
  // give level 4 at once, not 2.
  const reached = levelsAbove(userId).findLast(
    ({ point = Infinity, deal = Infinity, consumer = Infinity }) =>
      nowPoint >= point || nowDeal >= deal || nowConsumer >= consumer,
  )
  // The level given is then no longer above the user's card, so calling again adds nothing until a
  // higher one is reached.
  if (reached) giveCard(userId, reached, '达标升级')
}

/**
 * Status 0 is a valid card and 1 a lapsed one. The end is shown as a day, though `isValid`
 * compares the exact time.
 */
const cardView = (card: HeldCard) => ({
  id: card.id,
  name: card.name,
  status: isValid(card) ? 0 : 1,
  getRemark: card.getRemark,
  notes: notesOf(card),
  createTime: moment(card.start),
  endTime: day(card.end),
})

export const handlers: Handlers = {
  '/equityCard/getUserEquityCard.json'(call) {
    const { id } = signedIn(call)
    // Must come before the card is read, so that the answer shows a level earned just now.
    promote(id)
    const card = cardOf(id)
    return { equityCard: card ? cardView(card) : null }
  },
  /** Those who run an outlet count as members too. */
  '/equityCard/checkMembers.json'(call) {
    const user = visitor(call)
    // Answers from the cards already given, without promoting. A caller without a user gets false.
    const card = user && cardOf(user.id)
    return new Bare({ state: 200, checkMembers: Boolean(user?.marketId || (card && isValid(card))) })
  },
}

export const panelTitle = '权益卡'

export const controls: Controls = {
  giveCard: {
    label: '赠送权益卡',
    about: '送用户一张权益卡，有效期一年',
    example: { phone: customerPhone, level: 4 },
    choices: { level: Object.fromEntries(levels.map(({ id, name }) => [id, name])) },
    // `levelOf` refuses an unknown level before a card is added.
    run: ({ params }) => giveCard(accountIn(params).id, levelOf(params.level), '平台赠送'),
  },
}
