/*
 * Answers how many places a group buy has left and who holds the others. Both handlers go through
 * membersOf(), which refuses an unknown group and adds the buyers found among the orders to two
 * fixed founders.
 */
import { type Handlers, refuse, text } from '../../core'
import { groupBuy } from '../chain/wines'
import { accounts } from '../people/accounts'
import { orders } from './ledger'
import { isUnpaid } from './record'

/**
 * The founders count towards this number: with one paid order, 5 - 3 leaves 2 places.
 */
const offeredNumber = 5

const founders = ['秦墨', '沈知遥'].map((userName, index) => ({
  userName,
  userImg: `/oss/static/people/${index + 11}.png`,
  orderStatus: 1,
}))

/** Those who have paid for a place, the founder first. */
function membersOf(groupFlag: unknown) {
  if (text(groupFlag) !== groupBuy.groupFlag) refuse('拼团不存在或已过期')
  const joined = orders().filter(order => order.groupFlag === groupFlag && !isUnpaid(order))
  const users = joined.map(({ userId }) => accounts().find(({ id }) => id === userId))
  return [
    ...founders,
    ...users.map(user => ({ userName: user?.nickName, userImg: user?.headImg, orderStatus: 1 })),
  ]
}

export const handlers: Handlers = {
  '/groupBooking/getGroupBooking.json': ({ params: { groupFlag } }) => ({
    groupBook: { groupFlag, offeredNumber, remainNumber: offeredNumber - membersOf(groupFlag).length },
  }),
  '/groupBooking/getGroupBookingUserList.json': ({ params }) => ({ userList: membersOf(params.groupFlag) }),
}
