import { getUserAccount } from '@/backend/mall'
import { openPage } from '@/host'
import { asUser } from '@/session'

/** `type` in the query of the account's form. */
export const formTypes = { add: '0', change: '1' }

export const openBankAccount = (to: keyof typeof formTypes) =>
  openPage('/packagesG/setBlankCard/main', { type: formTypes[to] })

/** Returns undefined for a user who has none. */
export const readBankAccount = async () => (await asUser(getUserAccount)).userAccount
