/** Who is a partner, and who has brought whom. */
import { applicationStatus, teamRoles } from '../../../../src/backend/records/member/distribution'
import { codeAddress, webAddress } from '../../../codes'
import { type Controls, daysAgo, type Handlers, now, number, part, refuse, text } from '../../../core'
import { accountIn, customerPhone, describeUsers, signedIn } from '../../common/people/accounts'
import { passerBy } from '../../common/people/passersBy'

const { partner, sharer, customer } = teamRoles
const { submitted, refused } = applicationStatus
/**
 * `isPartner` compares by reference, so an approval has to store this very object; an equal copy
 * wouldn't make a partner.
 */
const accepted = { status: 4, msg: '您已经是合伙人' }

export interface Member {
  userId: number
  /** The head of the team. */
  superId: number
  roleId: number
  joined: Date
}

const newcomer = (nth: number) => passerBy(300 + nth)

/** The first sharers of the best customer's team have teams of their own, but for one. */
const seeded = [
  { superId: 121, first: 0, size: 13, sharers: 3 },
  { superId: newcomer(0), first: 20, size: 4, sharers: 0 },
  { superId: newcomer(1), first: 30, size: 2, sharers: 0 },
  { superId: 101, first: 40, size: 5, sharers: 1 },
]

/**
 * The first `sharers` of each group are sharers, the rest customers. Members joined four days
 * apart: in the group of 13 the first came 120 days ago and the last 72. The hour is 9 + `nth`, so
 * a group of more than 15 would run past 23.
 */
export const seededMembers = part(() =>
  seeded.flatMap(({ superId, first, size, sharers }) =>
    Array.from(
      { length: size },
      (_, nth): Member => ({
        userId: newcomer(first + nth),
        superId,
        roleId: nth < sharers ? sharer : customer,
        joined: daysAgo(120 - nth * 4, 9 + nth, (nth * 17) % 60),
      }),
    ),
  ),
)

/**
 * A copy, so that joining a team doesn't touch `seededMembers`. The older purchases in
 * commissions.ts are made from that list, and a user who joins later gets none.
 */
export const members = part(() => [...seededMembers()])

export const teamOf = (userId: number) => members().filter(({ superId }) => superId === userId)

/**
 * Users 101 and 121 start as partners. There is one entry for each user, so a new application
 * replaces the last one.
 */
const applications = part(
  () => new Map<number, { status: number; msg?: string }>([101, 121].map(id => [id, accepted])),
)

export const isPartner = (userId: number) => applications().get(userId) === accepted

const quotas = part(() => new Map<number, number>())

export const invitation = (userId: number, roleId: number) =>
  webAddress(`/pages/index/main?superId=${userId}&roleId=${roleId}`)

// Only a partner gets a code for inviting sharers; others have undefined there. The quota is 15
// until one is set, and a quota of 0 stays 0 because `??` replaces only a missing one.
describeUsers(({ id }) => ({
  extCode1: isPartner(id) ? codeAddress('qr', invitation(id, sharer)) : undefined,
  extCode2: codeAddress('qr', invitation(id, customer)),
  fxeredNum: teamOf(id).filter(({ roleId }) => roleId === sharer).length,
  fxerNum: quotas().get(id) ?? 15,
}))

export const handlers: Handlers = {
  '/user/getUserReply.json': call => applications().get(signedIn(call).id) ?? { status: null },
  '/user/addUserReply.json'(call) {
    const { id } = signedIn(call)
    if (isPartner(id)) refuse(accepted.msg)
    // A refused application passes both checks, so the user can apply again, and the refusal with
    // its reason is overwritten.
    if (applications().get(id)?.status === submitted) refuse('申请正在审核中')
    applications().set(id, { status: submitted })
  },
}

export const controls: Controls = {
  reviewPartner: {
    label: '审核合伙人申请',
    about: '通过这位用户的申请；填了 reason 则是拒绝',
    example: { phone: '13800000022', reason: '' },
    run({ params }) {
      const { id } = accountIn(params)
      // Only a submitted application can be decided, so a partner can't be turned down afterwards
      // by this control.
      if (applications().get(id)?.status !== submitted) refuse('没有待审核的申请')
      // An empty reason is falsy and therefore approves.
      applications().set(id, params.reason ? { status: refused, msg: text(params.reason) } : accepted)
    },
  },
  joinTeam: {
    label: '加入团队',
    about: '让这位用户加入 superPhone 的团队；此后他付款的订单都有佣金',
    example: { phone: '13800000022', superPhone: customerPhone, roleId: customer },
    choices: { roleId: { [customer]: '顾客', [sharer]: '分享官', [partner]: '合伙人' } },
    run({ params }) {
      const { id: userId } = accountIn(params)
      // The head's phone is handed over as `phone`, so the same lookup serves both users.
      const { id: superId } = accountIn({ phone: params.superPhone })
      if (userId === superId) refuse('不能加入自己的团队')
      // A user belongs to one team at most; a second entry would let the same orders earn for two
      // heads.
      if (members().some(member => member.userId === userId)) refuse('这位用户已经在团队里')
      // `joined` is the present time, so earlier orders earn nothing. A role that converts to 0 or
      // NaN falls back to customer.
      members().unshift({ userId, superId, roleId: number(params.roleId) || customer, joined: now() })
    },
  },
  setSharerQuota: {
    label: '设置分享官名额',
    about: '这位合伙人最多可以邀请几位分享官',
    example: { phone: customerPhone, quota: 3 },
    run({ params }) {
      quotas().set(accountIn(params).id, number(params.quota))
    },
  },
}
