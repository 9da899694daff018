import type { ShareParams } from '@/backend/records/common/accounts'
import { store } from '@/platform/storage'

/** Remembers who shared the page that the user came from, until the next sign-in tells the server. */
export function getShareScene({ superId, roleId }: Partial<ShareParams>) {
  if (superId && roleId) store('shareScene', { superId, roleId })
}
