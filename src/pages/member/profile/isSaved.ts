import type { UserInfo } from '@/backend/records/common/accounts'
import { refreshUser } from '@/session'

/** Reads the user's record again, and tells whether it holds all these values. */
export async function isSaved(change: UserInfo) {
  const user = await refreshUser()
  return Object.entries(change).every(
    ([field, value]) => value === undefined || Reflect.get(user, field) === value,
  )
}
