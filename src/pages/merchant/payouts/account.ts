import type { Asks } from '@/backend/calls'
import { getBillRecordList, getShopBalance } from '@/backend/mall'
import { usePage } from '@/host'
import { asUser } from '@/session'
import { roleIds } from '../shared/roles'

/** The shop whose page opened this one; without it the user's own. */
export const useShopId = () => usePage().query.shopId || roleIds().shop || roleIds().supplier

export async function readAccount(id: string) {
  const { cashBalance, mm, ...receiver } = await asUser(getShopBalance, { id })
  return { ...receiver, balance: Number(cashBalance ?? 0).toFixed(2), hasPassword: String(mm) !== '0' }
}

export const readBills = async (asked: Asks<'/order/getBillRecordList.json'>) =>
  (await asUser(getBillRecordList, asked)).billRecordList
