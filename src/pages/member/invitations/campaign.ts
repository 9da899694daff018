import type { UserInfo } from '@/backend/records/common/accounts'
import type { InviteCampaign } from '@/backend/records/member/invitations'
import { queryText, type ShareCard, type Values } from '@/host'
import { appName } from '@/settings'

export const isRunning = ({ isOpen }: InviteCampaign) => isOpen === 0

/** What a friend is sent: it opens the gift from this inviter. */
export const invitationFrom = (
  { id, nickName = '' }: { id?: number | string } & Pick<UserInfo, 'nickName'>,
  more?: Values,
): ShareCard => ({
  title: `${nickName}@你，你有机会领取一个${appName}大礼包`,
  path: `/packagesD/getShare/main?${queryText({ scene: id, ...more })}`,
})
