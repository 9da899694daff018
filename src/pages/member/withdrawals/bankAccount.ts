import { getUserAccount } from '@/backend/mall'
import { ask, openPage } from '@/host'
import { asUser } from '@/session'

/** `type` in the query of the account's form. */
export const formTypes = { add: '0', change: '1' }

export const openBankAccount = (to: keyof typeof formTypes) =>
  openPage('/packagesG/setBlankCard/main', { type: formTypes[to] })

/** For a user without an account, to whom nothing can be paid. */
export async function offerBankAccount() {
  if (await ask({ text: '您还没有设置提现银行卡账号 现在就去设置？', confirmText: '去设置' }))
    openBankAccount('add')
}

/** Returns undefined for a user who has none. */
export const readBankAccount = async () => (await asUser(getUserAccount)).userAccount
