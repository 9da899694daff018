/*
 * Answers the app's calls about activities, from viewing one to signing in at the door. Signing up
 * takes two calls: the first hands out projects and form, the second makes the order. Both run the
 * same check, since time or places may run out in between. Payment follows only for a project with
 * a cost. Later calls look the order up among the caller's own and move it on through the steps of
 * its kind, while the views shape what is returned.
 */
import { applyStatuses, orderUpdates } from '../../../../src/backend/records/activities/signUps'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { type Call, fen, type Handlers, moment, number, page, refuse, text } from '../../../core'
import { take } from '../../common/orders/kind'
import { ordersOf } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { pointRules, termsFor } from '../../common/orders/means'
import { checkUnpaid, payOnTerms, place } from '../../common/orders/paying'
import type { Order } from '../../common/orders/record'
import { signedIn, visitor } from '../../common/people/accounts'
import { flat } from '../../common/world/payments'
import {
  type Activity,
  activities,
  activityOf,
  activityStatus,
  holdsPlace,
  participantsOf,
} from './activities'
import { answersIn, fieldsOf, passPhraseOf, projectsOf } from './forms'
import { activityOfOrder, signUpFor } from './orderKind'
import { activityInfo, activityOrder, applyStatus, participation, signUpOf, signUpStatus } from './views'

export const signIdOf = ({ id }: Activity) => `QD${id}`

/**
 * Lookups and lists below start from here, so another person's order or a deleted one looks the
 * same as one that does not exist.
 */
const ownSignUps = (call: Call) => ordersOf(signedIn(call).id, 'signUp').filter(({ deleted }) => !deleted)

const byOrderId = (call: Call) =>
  ownSignUps(call).find(({ id }) => id === number(call.params.id)) ?? refuse('订单不存在')

/**
 * Reads the same `id` parameter as `byOrderId` but matches the application: 7001 here and 98101
 * there mean the same seeded sign-up.
 */
const byApplyId = (call: Call) =>
  ownSignUps(call).find(({ signUp }) => signUp?.applyId === number(call.params.id)) ?? refuse('报名不存在')

/** The activity of a call, where the caller can still sign up for it. */
function openActivity(call: Call) {
  const activity = activityOf(call.params.id)
  // Tested before the places, because somebody who holds one of them should learn that and not
  // that it is full. A withdrawn or expired sign-up does not count, so the person may sign up
  // again.
  if (signUpOf(activity, signedIn(call).id)) refuse('您已报名该活动')
  if (applyStatus(activity) !== applyStatuses.open) refuse('当前不在报名时间内')
  // Zero places means no limit and skips the count. Activity 803 has 12 places and 11 strangers,
  // so a single standing sign-up fills it.
  if (activity.places && participantsOf(activity).length >= activity.places) refuse('名额已满')
  return activity
}

/** The page of the caller's sign-ups whose number or activity has the words searched for. */
function found<Row>(call: Call, isWanted: (order: Order) => boolean, view: (order: Order) => Row) {
  const words = text(call.params.name).trim()
  // An empty search matches each order, since `includes` finds the empty string anywhere.
  const isNamed = (order: Order) =>
    order.orderNum.includes(words) || activityOfOrder(order).name.includes(words)
  // Filters run before paging so that the total fits the search, and the view is then built just
  // for the rows of this page.
  const { dataList, curPage, pageSize, totalCount } = page(
    ownSignUps(call).filter(isWanted).filter(isNamed),
    call.params,
  )
  // With 25 matches and pages of 10, page 2 gives 20 < 25 and there is more; page 3 gives 30 and
  // there is not.
  return {
    dataList: dataList.map(view),
    hasNextPage: curPage * pageSize < totalCount,
  }
}

export const handlers: Handlers = {
  '/activity/getActivityById.json'(call) {
    // A visitor may look without signing in; the id is then undefined and no sign-up of their own
    // is found.
    const activity = activityOf(call.params.id)
    return {
      launchActivity: activityInfo(activity, visitor(call)?.id),
      retailRatio: activity.fee >= 99 ? 8 : 0,
    }
  },
  '/activity/apply.json'(call) {
    const activity = openActivity(call)
    if (text(call.params.commend) !== passPhraseOf(activity)) refuse('报名口令不正确')
    return {
      launchActivity: activityInfo(activity),
      project: projectsOf(activity),
      template: fieldsOf(activity),
    }
  },
  '/activity/activityApplyOrder.json'(call) {
    const { applicationLevel, template } = call.params
    const activity = openActivity(call)
    // Searches this activity's projects alone, so a project id of another activity is refused.
    const project =
      projectsOf(activity).find(({ id }) => id === number(applicationLevel)) ?? refuse('报名项目不存在')
    // A free project skips payment and starts as paid, which is the state that waits for review.
    // 808's first project starts there, 801's starts as unpaid.
    const order = newOrder('signUp', signedIn(call).id, {
      ...signUpFor(activity, project, answersIn(template, activity)),
      status: project.projectCost ? orderStatus.unpaid : orderStatus.paid,
    })
    place(order)
    // `activityOrder` puts the application id in `id`, so the two values returned here are
    // different numbers.
    return { applyId: activityOrder(order).id, orderId: order.id }
  },
  '/activity/paymentPage.json'(call) {
    const order = byApplyId(call)
    checkUnpaid(order)
    return { orderId: order.id, launchActivity: activityOrder(order), ...pointRules().activity }
  },
  '/order/payActivityApplyOrder.json'(call) {
    const order = byOrderId(call)
    checkUnpaid(order)
    // Here `totalPoint` is money.
    const totalPoint = Math.ceil((fen(call.params.totalPoint) * pointRules().activity.point_price) / 100)
    // The points have by now become an amount of money, rounded up to a whole unit, and are
    // weighed together with the balance.
    const terms = termsFor(order, { totalPoint, balance: call.params.balance }, { place: 'activity' })
    return flat(payOnTerms(order, terms), order.id)
  },
  '/activity/orderDetails.json'(call) {
    const order = byOrderId(call)
    return {
      activityApply: activityOrder(order),
      order: { createTime: moment(order.createTime) },
      selectByExample: order.signUp?.answers,
    }
  },
  '/activity/orderList.json'(call) {
    // A status of 0 or none lists everything. Otherwise the app's own sign-up status is compared,
    // not the status stored in the order.
    const status = number(call.params.status)
    return { list: found(call, order => !status || signUpStatus(order) === status, activityOrder) }
  },
  '/activity/participationList.json': call => ({ page: found(call, holdsPlace, participation) }),
  '/activity/cancelApply.json': call => take(byApplyId(call), 'withdraw'),
  '/activity/updateOrderStatus.json'(call) {
    const order = byApplyId(call)
    if (number(call.params.status) === orderUpdates.remove) return take(order, 'delete')
    // The step comes first, so a refused cancellation leaves `endedBy` untouched. Without the mark
    // below, `signUpStatus` would report the order as timed out.
    take(order, 'cancel')
    order.endedBy = 'buyer'
  },
  '/activity/ewmSignIn.json'(call) {
    // The code is matched by computing it for each activity, so its format is known to `signIdOf`
    // alone.
    const activity = activities().find(one => signIdOf(one) === call.params.id) ?? refuse('签到码无效')
    const order = signUpOf(activity, signedIn(call).id) ?? refuse('您没有报名该活动')
    // Finished and paused activities are turned away; one that has not begun passes, which lets
    // people check in early.
    if (['已结束', '暂停中'].includes(activityStatus(activity)))
      refuse(`活动${activityStatus(activity)}，不能签到`)
    // Needs an accepted order and makes it verified, so a second scan is refused.
    take(order, 'signIn')
  },
}
