/** Who has invited whom, and what both have got. */
import { awardTypes, type InviteAward, outcomes } from '../../../../src/backend/records/member/invitations'
import { codeAddress, webAddress } from '../../../codes'
import {
  type Controls,
  daysAgo,
  type Handlers,
  moment,
  number,
  page,
  part,
  refuse,
  type Samples,
} from '../../../core'
import { accountIn, accounts, customerPhone, describeUsers, signedIn } from '../../common/people/accounts'
import { passerBy, personOf } from '../../common/people/passersBy'
import { award, campaign } from './campaign'

/**
 * One record per invitee: lookups stop at the first match, so `invite` may be called only after
 * `invitationOf` has found nothing.
 */
interface Invitation {
  inviteeId: number
  /**
   * Missing when a newcomer opened the gift with no inviter on record; `tieInvitee` can fill it in
   * later.
   */
  inviterId?: number
  /** What each has got, once the gift was opened. */
  gift?: InviteAward
  thanks?: InviteAward
}

const landing = '/packagesD/getShare/main'

/** Of the first customer's friends only the earliest has brought her points, which stand in her wallet. */
function seeded(nth: number): Invitation {
  // A higher `nth` is more recent: 0 lies 18 days back, 11 only 7. The list is therefore built
  // from 11 down to 0.
  const createTime = moment(daysAgo(18 - nth, 16, 28 + nth))
  const points = { type: outcomes.won, awardType: awardTypes.points, reward: 200, createTime }
  // The gifts take turns: `nth` 0 got points, 1 cash, 2 a voucher, 3 points again. These are
  // records only; `award` is not called, so nothing is credited for them.
  const others = [
    points,
    { ...points, awardType: awardTypes.cash, reward: 5 },
    { ...points, awardType: awardTypes.voucher, reward: 0 },
  ]
  return {
    inviteeId: passerBy(nth),
    inviterId: 121,
    gift: others[nth % 3],
    thanks: nth ? { type: outcomes.missed, createTime } : points,
  }
}

/** The newest comes first. */
const invitations = part((): Invitation[] => [
  { inviteeId: 122, inviterId: 121 },
  ...Array.from({ length: 12 }, (_, nth) => seeded(11 - nth)),
])

const invitationOf = (userId: number) => invitations().find(({ inviteeId }) => inviteeId === userId)
const invitedBy = (userId: number) => invitations().filter(({ inviterId }) => inviterId === userId)
/**
 * The id alone decides: 122 is no newcomer, 100001 is one.
 */
const isNewcomer = (userId: number) => userId > 100_000

function invite(inviteeId: number) {
  const invitation: Invitation = { inviteeId }
  invitations().unshift(invitation)
  return invitation
}

function thankInviter(invitation: Invitation) {
  // Called both when a gift is opened and when an inviter is tied, since either can come last.
  // `??=` skips `award` once there is a result, and a miss counts as one, so nobody is thanked
  // twice.
  if (invitation.gift && invitation.inviterId) invitation.thanks ??= award(invitation.inviterId)
}

describeUsers(({ id }) => ({
  qrCode: codeAddress('qr', webAddress(`${landing}?scene=${id}`)),
}))

export const handlers: Handlers = {
  '/refer/getUserInfoById.json': ({ params }) => ({
    nickName: accounts().find(({ id }) => id === number(params.id))?.nickName ?? null,
  }),
  '/invitation/getLatestAwardRecord.json'(call) {
    // Friends who have brought no result yet are left out, but misses stay in.
    const awardList = invitedBy(signedIn(call).id).flatMap(({ thanks }) => thanks ?? [])
    if (!awardList.length) return { awardFlag: 'true', awardTips: '邀请好友，一起拆礼包吧', awardList: null }
    return { awardFlag: 'false', awardTips: null, awardList }
  },
  '/invitation/getAwardRecordList.json'(call) {
    // Here the friends' own gifts are listed, and only those that were won.
    const won = invitedBy(signedIn(call).id).flatMap(({ gift, inviteeId }) =>
      gift?.type === outcomes.won ? { ...gift, inviteeImg: personOf(inviteeId).headImg } : [],
    )
    return { awardList: page(won, call.params).dataList }
  },
  /** A gift is drawn once; asking again tells the same. */
  '/invitation/getInviteeAwardRecord.json'(call) {
    const { id, phone } = signedIn(call)
    if (!phone) refuse('请先绑定手机号')
    // While the campaign is paused an earlier gift is still shown, but none is drawn and no
    // invitation is recorded.
    if (!campaign().runs) return { award: invitationOf(id)?.gift ?? null }
    // An invitation on record outweighs the id: 122 may open a gift, while an old user without one
    // is turned away and leaves no record.
    if (!invitationOf(id) && !isNewcomer(id)) return { award: { type: outcomes.oldUser } }
    const invitation = invitationOf(id) ?? invite(id)
    invitation.gift ??= award(id)
    // Has to follow the draw, because without a gift it does nothing.
    thankInviter(invitation)
    return { award: invitation.gift }
  },
}

export const controls: Controls = {
  tieInvitee: {
    label: '记下邀请关系',
    about: '把这位用户算作 inviter 请来的新朋友；礼包开启后两人都得奖励',
    example: { phone: '13800000002', inviter: customerPhone },
    run({ params }) {
      const { id } = accountIn(params)
      const inviterId = accountIn({ phone: params.inviter ?? customerPhone }).id
      // Checked before `invite`, so that a refused request leaves no record behind.
      if (inviterId === id) refuse('不能邀请自己')
      const invitation = invitationOf(id) ?? invite(id)
      // The first inviter stays; tying the same user to another one changes nothing.
      invitation.inviterId ??= inviterId
      thankInviter(invitation)
    },
  },
}

export const samples: Samples = () => [
  { address: '/packagesD/share/main', phone: customerPhone, label: '已有奖励' },
  { address: '/packagesD/share/main', label: '还没邀请过' },
  { address: `${landing}?scene=121`, phone: '13800000022', label: '好友的礼包' },
]
