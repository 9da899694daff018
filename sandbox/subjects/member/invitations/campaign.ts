/** The invitation campaign, and what it gives to a newcomer and to the friend who brought them. */
import { awardTypes, type InviteAward, outcomes } from '../../../../src/backend/records/member/invitations'
import { type Controls, fen, type Handlers, moment, now, number, part } from '../../../core'
import { giveVoucher, isOnHand, offerOf, voucherView } from '../../common/coupons/vouchers'
import { move } from '../../common/people/wallet'

/**
 * Shared state: `award` and the handler read it, the control below changes it.
 */
export const campaign = part(() => ({ runs: true, awardType: Number(awardTypes.points) }))

/**
 * `yuan` is converted with `fen` when it goes to the wallet, while the returned `reward` stays 5.
 */
const prizes = { points: 200, yuan: 5, offerId: 31 }
const recordedAs = '活动奖励'

const rules = `<ol>
<li>把礼包分享给好友，好友登录并绑定手机号后即可开启。</li>
<li>礼包仅限新用户领取，每人一次，可开出积分、现金或优惠券。</li>
<li>好友开启礼包后，您也有机会获得同样的奖励。</li>
<li>奖励即时到账，数量有限，先到先得。</li>
</ol>`

/** Credits the campaign's prize, as long as there are any. */
export function award(userId: number): InviteAward {
  const { awardType } = campaign()
  const createTime = moment(now())
  const won = { type: outcomes.won, awardType, createTime }
  if (awardType === awardTypes.points) {
    move(userId, 'points', prizes.points, recordedAs)
    return { ...won, reward: prizes.points }
  }
  if (awardType === awardTypes.cash) {
    move(userId, 'balance', fen(prizes.yuan), recordedAs, { isGift: true })
    return { ...won, reward: prizes.yuan }
  }
  // Reached by all types other than points and cash. A voucher is given only for its own type and
  // only while the offer is on hand.
  const offer = offerOf(prizes.offerId)
  if (awardType === awardTypes.voucher && isOnHand(offer))
    return { ...won, voucher: voucherView(giveVoucher(userId, offer)) }
  // Nothing has been credited here, so the result carries neither `awardType` nor `reward`.
  return { type: outcomes.missed, createTime }
}

/**
 * `isOpen` runs against its name: 0 while the campaign runs, 1 while it is paused.
 */
export const handlers: Handlers = {
  '/invitation/getInvitation.json': () => ({
    invitationShareName: '邀好友 得好礼',
    invitationShareTitle: '新朋友拆礼包，你也有一份',
    invitationShare: rules,
    isOpen: campaign().runs ? 0 : 1,
  }),
}

export const panelTitle = '分享有礼'

export const controls: Controls = {
  setInviteCampaign: {
    label: '设置活动',
    about: '开始或暂停分享有礼，并设定此后开出的奖励',
    example: { runs: true, awardType: 1 },
    choices: { awardType: { 1: '积分', 2: '现金', 3: '优惠券', 0: '奖励已发完' } },
    run({ params }) {
      // Only an explicit `false` pauses the campaign; leaving `runs` out starts it.
      campaign().runs = params.runs !== false
      // With `??` a given 0 is accepted as a type, and only a missing value keeps the present one.
      campaign().awardType = number(params.awardType ?? campaign().awardType)
    },
  },
}
