import { teamRoles } from '@/backend/records/member/distribution'
import { queryText, type ShareCard, type Values } from '@/host'
import { getters } from '@/session'
import { appName } from '@/settings'

/** The query that makes whoever follows a shared page the user's customer. It is empty for a guest. */
export function referral() {
  const superId = getters.getUserId()
  return superId ? { superId, roleId: teamRoles.customer } : {}
}

/** Invites into the app, by way of this page. */
export const appInvitation = (path: string, query?: Values): ShareCard => ({
  title: `邀请您进入${appName}`,
  path: `${path}?${queryText({ ...referral(), ...query })}`,
})
