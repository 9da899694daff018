import type { UserBalance } from '@/backend/records/member/wallet'
import { accAdd } from '@/utils/decimals'

/** Paid-in and gift money, with two decimals. */
export const platformBalance = ({ balance = 0, zsbalance = 0 }: UserBalance) =>
  accAdd(balance, zsbalance).toFixed(2)

/** The same with what the user holds at cinemas. */
export const totalBalance = (money: UserBalance) =>
  accAdd(platformBalance(money), money.yybalance ?? 0).toFixed(2)
