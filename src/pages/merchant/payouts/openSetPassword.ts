import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'
import { getters } from '@/session'

interface Setting {
  shopId: Id
  /** Why the password is set by an SMS code. */
  text?: 'forget' | 'set'
}

export const openSetPassword = (setting: Setting, move = openPage) =>
  move('/packagesA/setPassword/main', { phone: getters.getUserInfo().phone, ...setting })
