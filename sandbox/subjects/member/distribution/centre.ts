/** The figures and lists of the distribution centre. */
import { commissionStatus, teamRoles } from '../../../../src/backend/records/member/distribution'
import {
  type Call,
  type Controls,
  type Handlers,
  moment,
  number,
  page,
  part,
  refuse,
  yuan,
} from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { personOf } from '../../common/people/passersBy'
import { amountOf, type Commission, commissionsFrom, commissionsOf, totalOf } from './commissions'
import { isPartner, type Member, members, teamOf } from './teams'
import { terms, withdrawable } from './withdrawals'

const { unsettled, settled } = commissionStatus

/**
 * The control flips this switch, and the app learns of it as `phbFlag`.
 */
const ranking = part(() => ({ isOpen: true }))

/**
 * Picks two fields, so that nothing else about the person gets into the lists.
 */
function faceOf(userId: number) {
  const { nickName, headImg } = personOf(userId)
  return { nickName, headImg }
}

/**
 * Partner status is looked up on each call and overrides the stored role, so an approval shows
 * without a change to the member's record. The commission is what this member's orders earn for
 * the head, settled or not, without refunded ones.
 */
const memberView = (member: Member) => ({
  ...faceOf(member.userId),
  id: member.userId,
  roleId: isPartner(member.userId) ? teamRoles.partner : member.roleId,
  createTime: moment(member.joined),
  commission: yuan(totalOf(commissionsFrom(member), settled, unsettled)),
})

/**
 * The total is the base and the user's part a tenth of it: a base of 20000 fen shows as 200 yuan
 * with 20 yuan earned.
 */
const commissionView = (commission: Commission) => ({
  orderNum: commission.orderNum,
  buyerName: personOf(commission.buyerId).nickName,
  buyerHeadImg: personOf(commission.buyerId).headImg,
  createTime: moment(commission.paid),
  totalRetailPrice: yuan(commission.base),
  userRetailPrice: yuan(amountOf(commission)),
  status: commission.status,
})

/** A user sees the own team, and those of its members. */
function teamAskedFor(call: Call) {
  const own = teamOf(signedIn(call).id)
  // Without an id, the caller's own team is meant.
  if (!call.params.id) return own
  // The id must be a direct member of the caller's team, so the view goes one level down; a
  // member's member is refused.
  const member = own.find(({ userId }) => userId === number(call.params.id)) ?? refuse('不是您的团队成员')
  return teamOf(member.userId)
}

export const handlers: Handlers = {
  '/retail/getMyCommission.json'(call) {
    const { id } = signedIn(call)
    const commissions = commissionsOf(id)
    // `commission` is what can still be withdrawn, while `commissionAll` is everything settled,
    // including what was already taken out. Refunded commissions are in none of the three sums.
    return {
      ...terms,
      commission: yuan(withdrawable(id)),
      commissionAll: yuan(totalOf(commissions, settled)),
      commissionNo: yuan(totalOf(commissions, unsettled)),
      phbFlag: ranking().isOpen,
    }
  },
  '/retail/pageUserTeam.json': call => ({
    userList: page(teamAskedFor(call), call.params).dataList.map(memberView),
  }),
  '/retail/pageUserCommission.json': call => ({
    userCommissionList: page(commissionsOf(signedIn(call).id), call.params).dataList.map(commissionView),
  }),
  '/retail/getUserPhb.json'(call) {
    // Called only for its check; the ranking is the same for each user.
    signedIn(call)
    // `members` has an entry for each member, so the set is needed to name each head once. Users
    // without a team don't appear.
    const heads = [...new Set(members().map(({ superId }) => superId))]
    // The largest team comes first. From the seeds alone, 121 leads with 13 members and 101
    // follows with 5. Equal teams keep their order in `members`, as the sort is stable.
    heads.sort((one, other) => teamOf(other).length - teamOf(one).length)
    return { userList: heads.slice(0, 10).map(faceOf) }
  },
}

export const controls: Controls = {
  openRanking: {
    label: '开关排行榜',
    about: '开放或关闭分销排行榜',
    example: { open: false },
    run({ params }) {
      ranking().isOpen = Boolean(params.open)
    },
  },
}
