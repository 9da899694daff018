import { actOrderDetails, actOrderList } from '@/backend/activities'
import type { Asks } from '@/backend/calls'
import { type ActivityOrder, type Participation, signUpStatuses } from '@/backend/records/activities/signUps'
import type { Id } from '@/backend/records/basics'
import { needed } from '@/backend/reply'
import { appEvent, openPage } from '@/host'
import type { Booking, Payable } from '@/pages/common/payment/payable'
import { asUser } from '@/session'

export const signUpPath = '/packagesF/activeOrder/main'
export const signUpRecords = { name: '活动订单', path: '/packagesF/activeOrderList/main' }

export const openSignUp = (orderId?: Id, move = openPage) => move(signUpPath, { id: orderId })

export const openPayment = (applyId: Id, move = openPage) => move('/packagesF/activePay/main', { applyId })

/** Names the order that a page shows or pays, so that the list below reads its row again. */
export const signUpVisited = appEvent<Id>()
/** The user no longer takes part, and the order stays. It shows at once, also where it cannot be read again. */
export const signUpGivenUp = appEvent<ActivityOrder>()
export const signUpRemoved = appEvent<number>()

export async function readSignUp(orderId?: Id) {
  const { activityApply, order, selectByExample = [] } = await asUser(actOrderDetails, { id: orderId })
  return { order: needed(activityApply), createTime: order?.createTime, answers: selectByExample }
}

/** A page of one of the two lists, for `usePagedList`. These lists tell whether they go on, not their length. */
export const pageOf = <Row>(list?: { dataList?: Row[]; hasNextPage?: boolean }) => ({
  rows: list?.dataList ?? [],
  total: list?.hasNextPage ? Infinity : 0,
})

export const readSignUps = async (wanted: Asks<'/activity/orderList.json'>) =>
  pageOf((await asUser(actOrderList, wanted)).list)

const bookings: Record<number, Booking> = {
  [signUpStatuses.unpaid]: 'unpaid',
  [signUpStatuses.inReview]: 'paid',
  [signUpStatuses.approved]: 'paid',
}

export const signUpPayment = (orderId: Id): Payable => ({
  kind: 'signUp',
  target: orderId,
  booking: async () => bookings[(await readSignUp(orderId)).order.status] ?? 'closed',
  records: signUpRecords,
})

export const attendanceOf = ({ applyNumber = 0, astrictNumber }: Participation) =>
  `${applyNumber}人/${astrictNumber ? `限${astrictNumber}人` : '不限制'}`
