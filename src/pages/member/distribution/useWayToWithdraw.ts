import { useAction } from '@/composables/useAction'
import { useLoaded } from '@/composables/useLoaded'
import { ask, openPage, whileSending } from '@/host'
import { refreshUser } from '@/session'
import { openBankAccount, readBankAccount } from '../withdrawals/bankAccount'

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
    if (account.data) return openPage('/packagesG/cashOut/main')
    if (await ask({ text: '您还没有设置提现银行卡账号 现在就去设置？', confirmText: '去设置' }))
      openBankAccount('add')
  }).act
}
