import { getBillRecordList, getShopBalance } from '@/backend/mall'
import type { BillFilter } from '@/backend/records/payouts'
import { needed } from '@/backend/reply'
import { usePage } from '@/host'
import { asUser } from '@/session'
import { further } from '@/utils/paging'
import { roleIds } from '../console/roles'

/** The shop whose page opened this one; without it the user's own. */
export const useShopId = () => usePage().query.shopId || roleIds().shop || roleIds().supplier

export async function readAccount(id: string) {
  const { cashBalance, mm, ...receiver } = await asUser(getShopBalance, { id })
  return { ...receiver, balance: Number(needed(cashBalance)).toFixed(2), hasPassword: String(mm) !== '0' }
}

/** The server is asked for the start of all bills under another name than for the rest. */
export async function readBills(shopId: string, qflag: BillFilter, page = 1) {
  const filter = qflag || page > 1 ? { qflag, ...further(page) } : { flag: qflag }
  return (await asUser(getBillRecordList, { shopId, ...filter })).billRecordList
}
