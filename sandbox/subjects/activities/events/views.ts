/*
 * Shapes activities and sign-up orders into what the app shows, and derives the statuses that the
 * calls test. Nothing is stored: each status is worked out from the clock, the order's state and
 * who ended it. The views build on one another, with `activityOrder` extending `participation` and
 * `activityInfo` extending the activity's plain row. In both cases later keys replace earlier ones
 * of the same name, so the order of keys matters.
 */
import {
  type ActivityInfo,
  type ActivityOrder,
  activityStatuses,
  applyStatuses,
  notSignedIn,
  type Participation,
  signUpStatuses,
} from '../../../../src/backend/records/activities/signUps'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { moment, now, yuan } from '../../../core'
import { mallOf } from '../../common/malls/shops'
import { hoursAfter } from '../../common/orders/making'
import { isUnpaid, type Order, payable, totalPrice } from '../../common/orders/record'
import { type Activity, activityRow, activityStatus, participantsOf, standingSignUps } from './activities'
import { introductionOf, passPhraseOf } from './forms'
import { activityOfOrder, minutesToPay } from './orderKind'

const { unpaid, paid, accepted, verified, refunding } = orderStatus

const statusCodes = {
  未开始: activityStatuses.coming,
  进行中: activityStatuses.running,
  已结束: activityStatuses.over,
  暂停中: activityStatuses.paused,
}

/** People sign up in the eight days before it starts. */
const signUpStart = ({ start }: Activity) => hoursAfter(start, -8 * 24)

export function applyStatus(activity: Activity) {
  // An activity that starts in 9 days opens for sign-up tomorrow and is still coming; one that
  // starts in 3 days has been open for five. Sign-up closes at the moment of the start.
  if (now() < signUpStart(activity)) return applyStatuses.coming
  return now() < activity.start ? applyStatuses.open : applyStatuses.over
}

/**
 * Looks at standing sign-ups only, so after a cancellation the person counts as not signed up.
 * Since `openActivity` refuses a second one, there is at most one to find for sign-ups made
 * through the calls.
 */
export const signUpOf = (activity: Activity, userId?: number) =>
  standingSignUps(activity).find(order => order.userId === userId)

const signState = (order?: Order) => (order?.status === verified ? 1 : notSignedIn)

export function activityInfo(activity: Activity, userId?: number): ActivityInfo {
  // The list of participants is left out of the detail. The status words that remain in `row` are
  // replaced by a code further down.
  const { applyList, ...row } = activityRow(activity)
  const { lat, lon } = mallOf(activity.marketId)
  const own = signUpOf(activity, userId)
  // Verified counts as approved too, as signing in comes after approval. `isApply` is then 1; it
  // is 2 for a standing sign-up that is unpaid or in review, and 0 without one.
  const isApproved = own?.status === accepted || own?.status === verified
  return {
    ...row,
    lat,
    lon,
    introduce: introductionOf(activity),
    registrationTimeBegin: signUpStart(activity).getTime(),
    registrationTimeEnd: activity.start.getTime(),
    activityTimeBegin: activity.start.getTime(),
    activityTimeEnd: activity.end.getTime(),
    applyStatus: applyStatus(activity),
    activityStatus: statusCodes[activityStatus(activity)],
    commend: passPhraseOf(activity),
    isApply: own ? (isApproved ? 1 : 2) : 0,
    signState: signState(own),
    orderId: own?.id,
  }
}

/**
 * Cancelled and refunded are left out on purpose of the lookup: for them the state alone does not
 * say how the sign-up ended, and `signUpStatus` goes on to `endedBy`.
 */
const underWay: Record<number, number> = {
  [unpaid]: signUpStatuses.unpaid,
  [paid]: signUpStatuses.inReview,
  [accepted]: signUpStatuses.approved,
  [verified]: signUpStatuses.approved,
  [refunding]: signUpStatuses.refunding,
}
const ended = { buyer: signUpStatuses.cancelled, organiser: signUpStatuses.rejected }

/**
 * A state under way wins over `endedBy`, so a withdrawn sign-up shows as refunding until the money
 * is back and as cancelled after that. A closed order that nobody ended has timed out.
 */
export const signUpStatus = ({ status, endedBy }: Order) =>
  underWay[status] ?? (endedBy ? ended[endedBy] : signUpStatuses.timedOut)

export function participation(order: Order): Participation {
  const activity = activityOfOrder(order)
  // Drops the last three characters of the time, the seconds. The same text serves as the end of
  // registration, because that is when the activity starts.
  const start = moment(activity.start).slice(0, -3)
  return {
    activityId: activity.id,
    orderId: order.id,
    name: activity.name,
    postersImg: activity.postersImg,
    activityTimeBegin: start,
    registrationTimeEnd: start,
    applyNumber: participantsOf(activity).length,
    astrictNumber: activity.places,
    price: activity.fee,
    status: statusCodes[activityStatus(activity)],
  }
}

export function activityOrder(order: Order): ActivityOrder {
  // The activity's lowest fee is taken out, since this view gives the cost of the chosen project
  // instead.
  const { price, ...shared } = participation(order)
  const { id, organizers } = activityOfOrder(order)
  // `id` and `status` change meaning here: the application's id, and the sign-up's status in place
  // of the activity's. The amount paid stays undefined while the order is unpaid. The deadline is
  // 30 / 60 = 0.5 hours after creation, and the 'sv' locale writes it with the year first, like
  // 2030-01-05 14:30:00.
  return {
    ...shared,
    id: order.signUp?.applyId ?? 0,
    organizers,
    phone: `4008800${id}`,
    orderNum: order.orderNum,
    status: signUpStatus(order),
    signState: signState(order),
    projectName: order.signUp?.projectName,
    projectCost: yuan(totalPrice(order)),
    paymentPrice: isUnpaid(order) ? undefined : yuan(payable(order)),
    // The app counts down to it, so it is China's time, wherever the sandbox runs.
    paymentTime: hoursAfter(order.createTime, minutesToPay / 60).toLocaleString('sv', {
      timeZone: 'Asia/Shanghai',
    }),
  }
}
