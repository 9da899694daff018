/** A sign-up for one project of an activity. Free ones are orders too. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { at, fen, newId, number } from '../../../core'
import { type Draft, defineKind, isAt } from '../../common/orders/kind'
import { commonSteps } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { timeFor } from '../../common/orders/mallHistory'
import { type Order, totalPrice } from '../../common/orders/record'
import { agreeRefund, askRefund } from '../../common/orders/refunds'
import { personOf } from '../../common/people/passersBy'
import { chain } from '../../outlet/restock/catalogue'
import { type Activity, activityOf } from './activities'
import { projectsOf } from './forms'

type Project = ReturnType<typeof projectsOf>[number]
type Answer = { lables: string; value?: string }

/**
 * Adds the sign-up's fields to the shared order type. They are optional because orders of other
 * kinds lack them, so code that walks the whole ledger has to test `signUp` first.
 */
declare module '../../common/orders/record' {
  interface Order {
    signUp?: { applyId: number; activityId: number; projectName: string; answers: Answer[] }
    /** Who has ended a sign-up; nobody where its time to pay ran out. */
    endedBy?: 'buyer' | 'organiser'
  }
}

const { unpaid, paid, accepted, verified, cancelled, refunding, refunded } = orderStatus

/**
 * Used both for the order kind and for the deadline that `activityOrder` shows, so the two cannot
 * drift apart.
 */
export const minutesToPay = 30

/**
 * A sign-up has no goods, so `lines` is empty and the cost goes straight into `amount`, converted
 * from yuan to fen. The mall's id stands where other orders name a shop. A new `applyId` is drawn
 * only if none is passed, which lets the seeded orders keep fixed ones.
 */
export const signUpFor = (
  activity: Activity,
  project: Project,
  answers: Answer[],
  applyId = newId(),
): Draft => ({
  shopId: activity.marketId,
  lines: [],
  amount: fen(project.projectCost),
  signUp: { applyId, activityId: activity.id, projectName: project.projectName, answers },
})

/**
 * For an order without `signUp` the id is undefined and `activityOf` refuses, so filter by kind
 * before calling this.
 */
export const activityOfOrder = (order: Order) => activityOf(order.signUp?.activityId)

/**
 * Builds a sign-up without a sent form: the first project, with name and phone taken from the
 * person. It does not go through `answersIn`, so the further required fields of 801 and 805 are
 * not asked for here.
 */
function usualSignUp(activityId: number, userId: number, applyId?: number) {
  const activity = activityOf(activityId)
  const { nickName, phone } = personOf(userId)
  const answers = [
    { lables: '姓名', value: nickName },
    { lables: '手机号', value: phone },
  ]
  return signUpFor(activity, at(projectsOf(activity), 0), answers, applyId)
}

/**
 * Positions matter: the row at index `nth` becomes order 98101 + nth with application 7001 + nth.
 * The third row is thus order 98103, which the panel's samples open, so new rows belong at the
 * end. The cancelled row without `endedBy` stands for a sign-up whose time to pay ran out.
 */
const history: [state: number, activityId: number, daysBack: number, endedBy?: Order['endedBy']][] = [
  [unpaid, 809, 0],
  [paid, 808, 0],
  [accepted, 803, 1],
  [refunding, 801, 1, 'buyer'],
  [accepted, 802, 2],
  [cancelled, 804, 2, 'buyer'],
  [refunded, 805, 3, 'organiser'],
  [verified, 806, 4],
  [accepted, 810, 5],
  [cancelled, 810, 6],
  [verified, 811, 15],
  [verified, 812, 23],
]

// A sign-up goes from paid, where it waits for review, to accepted and then verified. Rejecting or
// withdrawing leads out of that path through a refund. Each `when` names the states a step may
// start from, and `otherwise` is the message for the rest.
defineKind('signUp', {
  letters: 'HD',
  // Sign-ups have a list of their own.
  orderType: -1,
  spentAs: '活动报名',
  minutesToPay,
  seller: order => ({ ...chain, shopName: activityOfOrder(order).organizers }),
  view: () => ({}),
  steps: {
    cancel: commonSteps.cancel,
    delete: { ...commonSteps.delete, when: isAt(cancelled, refunded) },
    approve: {
      when: isAt(paid),
      otherwise: '该报名不在审核中',
      run(order) {
        order.status = accepted
      },
    },
    reject: {
      when: isAt(paid),
      otherwise: '该报名不在审核中',
      // The refund is asked for and agreed in one go, as the organiser decides both. `endedBy` is
      // what lets `signUpStatus` tell a rejection from a cancellation afterwards.
      run(order) {
        order.endedBy = 'organiser'
        askRefund(order)
        agreeRefund(order)
      },
    },
    withdraw: {
      when: isAt(paid, accepted),
      otherwise: '该报名不能取消',
      // Setting `endedBy` frees the place at once, even while the money is still owed. A paid
      // sign-up then waits for `payBack`; a free one has nothing to return, so its refund is
      // agreed right away.
      run(order) {
        order.endedBy = 'buyer'
        askRefund(order)
        if (!totalPrice(order)) agreeRefund(order)
      },
    },
    payBack: { when: isAt(refunding), otherwise: '该报名没有待退的款项', run: order => agreeRefund(order) },
    signIn: {
      when: isAt(accepted),
      otherwise: '报名未通过审核或已签到',
      run(order) {
        order.status = verified
      },
    },
  },
  // Activity 801 is used when the given id converts to nothing usable.
  draft: ({ activityId }, userId) => usualSignUp(number(activityId) || 801, userId),
  // The fields after the spread win over the draft, and the creation time is chosen to suit the
  // status and the days back.
  seed: () =>
    history.map(([status, activityId, daysBack, endedBy], nth) =>
      newOrder('signUp', 121, {
        ...usualSignUp(activityId, 121, 7001 + nth),
        id: 98_101 + nth,
        status,
        endedBy,
        createTime: timeFor(status, daysBack),
      }),
    ),
})
