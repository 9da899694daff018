import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

interface Setting {
  shopId: Id
  /** Why the password is set by an SMS code. */
  text?: 'forget' | 'set'
}

export const openSetPassword = (setting: Setting, move = openPage) =>
  move('/packagesA/setPassword/main', { ...setting })
