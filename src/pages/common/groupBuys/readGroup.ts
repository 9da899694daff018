import { getGroupBooking, getGroupBookingUserList } from '@/backend/mall'
import { dataOf, needed } from '@/backend/reply'

/** The members of a group that buys together, and how many more it takes. */
export async function readGroup(groupFlag?: string) {
  const [{ userList = [] }, { groupBook }] = await Promise.all([
    dataOf(getGroupBookingUserList({ groupFlag, status: 1 })),
    dataOf(getGroupBooking({ groupFlag })),
  ])
  const { offeredNumber = 0, remainNumber = 0 } = needed(groupBook)
  return { userList, places: offeredNumber, placesLeft: Math.max(0, remainNumber) }
}
