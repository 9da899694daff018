/*
 * Lists the distribution pages worth opening, with the phone and label for each, and offers an
 * invitation code to scan, taking ids and names from the seeded teams so that the addresses fit
 * the data.
 */
import { teamRoles } from '../../../../src/backend/records/member/distribution'
import { at, type Samples, type Scannable } from '../../../core'
import { customerPhone as phone } from '../../common/people/accounts'
import { personOf } from '../../common/people/passersBy'
import { invitation, seededMembers } from './teams'

export const panelTitle = '分销'

export const samples: Samples = () => {
  // The first seeded group is headed by 121, so that user may open this member's team;
  // `teamAskedFor` would refuse a member of someone else's.
  const { userId } = at(seededMembers(), 0)
  // The withdrawal 89002 is the one seeded as paid in withdrawals.ts, so the two have to change
  // together.
  return [
    { address: '/packagesG/applicationPartner/main', phone: '13800000022' },
    { address: '/packagesG/myRetail/main', phone, label: '有银行账号' },
    { address: '/packagesG/myRetail/main', label: '还没有银行账号' },
    { address: '/packagesG/inviteRetail/main?roleId=2', phone, label: '分享官' },
    { address: '/packagesG/inviteRetail/main?roleId=3', phone, label: '顾客' },
    { address: '/packagesG/myTeam/main', phone },
    { address: `/packagesG/myTeamById/main?id=${userId}&name=${personOf(userId).nickName}`, phone },
    { address: '/packagesG/ranking/main', phone },
    { address: '/packagesG/nodeIncome/main', phone },
    { address: '/packagesG/setBlankCard/main?type=0', label: '添加' },
    { address: '/packagesG/setBlankCard/main?type=1', phone, label: '修改' },
    { address: '/packagesG/cashOut/main', phone },
    { address: '/packagesG/nodeCashOut/main', phone },
    { address: '/packagesG/retailCashOut/main?id=89002', phone },
  ]
}

/**
 * Uses the same `invitation` as the codes in the users' own data, so a scanned sample has the same
 * form of address.
 */
export const scannable: Scannable = {
  分销邀请码: () => [{ text: invitation(121, teamRoles.customer), label: '叶知秋邀请顾客' }],
}
