import { useAction } from '@/composables/useAction'
import { useLoaded } from '@/composables/useLoaded'
import { openPage, whileSending } from '@/host'
import { refreshUser } from '@/session'
import { offerBankAccount, readBankAccount } from '../withdrawals/bankAccount'

/** Returns what "提现" does: it leads to the form, or first to the phone or the bank account that is missing. */
export function useWayToWithdraw() {
  const user = useLoaded(refreshUser)
  const account = useLoaded(readBankAccount, { when: 'show' })

  /** An older answer may lack what the user has just added. */
  async function areKnown() {
    const unsure = [user, account].filter(({ loading, failure }) => loading || failure)
    if (!unsure.length) return true
    const loaded = await whileSending(Promise.all(unsure.map(reading => reading.load())), '加载中')
    return loaded.every(Boolean)
  }

  return useAction(async () => {
    if (!(await areKnown())) return
    if (!user.data?.phone) return openPage('/packagesD/phone/main')
    return account.data ? openPage('/packagesG/cashOut/main') : offerBankAccount()
  }).act
}
