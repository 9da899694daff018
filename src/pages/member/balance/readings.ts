import { getBalanceList, getBalanceRecordList } from '@/backend/mall'
import type { Id } from '@/backend/records/basics'
import { asUser } from '@/session'

/** Returns the top-up packages of a cinema, by default of the platform. */
export const readPackages = async (cinemaId?: Id) =>
  (await asUser(getBalanceList, { createId: cinemaId })).balanceList ?? []

/** Returns the newest 50 records of a cinema's balance, by default of the platform's. */
export const readRecords = async (typeFlag: 'in' | 'out', cinemaId: Id = '') =>
  (await asUser(getBalanceRecordList, { typeFlag, fromId: cinemaId, pageSize: 50 })).balanceRecordList ?? []
