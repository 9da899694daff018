/** Signing in day by day. The wallet's points are its only record. */
import {
  type Controls,
  day,
  daysAgo,
  dice,
  flag,
  type Handlers,
  moment,
  now,
  number,
  refuse,
  type Samples,
  sum,
} from '../../../core'
import { giveVoucher, isOnHand, offerOf, voucherView } from '../../common/coupons/vouchers'
import { accountIn, customerPhone, signedIn } from '../../common/people/accounts'
import { move, movementsOf } from '../../common/people/wallet'

const week = 7
const bonus = 10
/**
 * Sign-ins are told from other point movements by these names alone, and the seventh one also
 * marks where a week ends. Movements stored under another name wouldn't count as sign-ins.
 */
const names = { daily: '每日签到', seventh: '连续签到7天' }
/** The offers of which the seventh day gives a voucher. */
const seventhDayOffers = [31, 33]

const signInsOf = (userId: number) =>
  movementsOf(userId, 'points').filter(({ typeName }) => Object.values(names).includes(typeName))

/**
 * Compares calendar days, so the hour of a sign-in doesn't matter.
 */
const signInOn = (userId: number, date: Date) =>
  signInsOf(userId).find(({ createTime }) => day(createTime) === day(date))

/** The points of each day of the streak, the newest first. A full week ends with its last day. */
function streakOf(userId: number) {
  const days: number[] = []
  // Starts at yesterday when today has no sign-in yet, so the streak still stands before the user
  // has signed in. It stops at the first gap or after seven days.
  for (let ago = signInOn(userId, now()) ? 0 : 1; days.length < week; ago++) {
    const signIn = signInOn(userId, daysAgo(ago))
    // A seventh-day record from an earlier day closes its week, so the streak after it starts at
    // zero. Today's own (`ago` 0) still counts, and the full seven stay visible until the day is
    // over.
    if (!signIn || (ago > 0 && signIn.typeName === names.seventh)) break
    days.push(signIn.amount)
  }
  return days
}

/**
 * The dice are keyed by user and calendar day, so the hour plays no part in the amount.
 * `fillStreak` uses the same rule for past days.
 */
const pointsOn = (userId: number, date: Date) => 1 + dice(`${userId} ${day(date)}`)(9)

export const handlers: Handlers = {
  '/usersign/userSignInfo.json'(call) {
    const { id } = signedIn(call)
    // The newest comes first, so the numbers count down: a streak of three days gives 3, 2, 1.
    const days = streakOf(id).map((jifen, nth, all) => ({ jifen, signNum: all.length - nth }))
    return {
      flag: flag(signInOn(id, now())),
      point: sum(signInsOf(id), ({ amount }) => amount),
      userSignList: days,
    }
  },
  '/usersign/userSign.json'(call) {
    const { id } = signedIn(call)
    if (signInOn(id, now())) refuse('今天已经签到过了')
    const jifen = pointsOn(id, now())
    // Today isn't recorded yet, so this counts the days up to yesterday. Five make today the
    // sixth, an ordinary day; six make it the seventh, with the bonus and the vouchers.
    if (streakOf(id).length < week - 1) {
      move(id, 'points', jifen, names.daily)
      return { jifen, userVoucherList: null }
    }
    move(id, 'points', jifen + bonus, names.seventh)
    // Offers no longer on hand are dropped, so the list can be shorter than two or empty; the
    // points are given all the same.
    const offers = seventhDayOffers.map(offerOf).filter(isOnHand)
    return { jifen, userVoucherList: offers.map(offer => voucherView(giveVoucher(id, offer))) }
  },
  '/usersign/getUserSignList.json'(call) {
    const records = signInsOf(signedIn(call).id).map(one => ({
      jifen: one.amount,
      createTime: moment(one.createTime),
    }))
    return { dataList: records }
  },
}

export const panelTitle = '每日签到'

export const controls: Controls = {
  fillStreak: {
    label: '补签',
    about: '让用户到昨天为止已经连续签到这么多天（最多 6 天）',
    example: { phone: customerPhone, days: 6 },
    run({ params }) {
      const { id } = accountIn(params)
      // Capped at 6, so that the user's own sign-in today can be the seventh. It runs from the
      // oldest day to yesterday, and zero or less adds nothing.
      for (let ago = Math.min(number(params.days), week - 1); ago > 0; ago--) {
        const createTime = daysAgo(ago, 8, 30)
        // Days that already have a sign-in are skipped, so running this again doesn't add their
        // points twice.
        if (!signInOn(id, createTime))
          move(id, 'points', pointsOn(id, createTime), names.daily, { createTime })
      }
    },
  },
}

export const samples: Samples = () => [
  { address: '/packagesD/signIn/main', phone: customerPhone },
  { address: '/packagesD/signInRecord/main', phone: customerPhone },
]
