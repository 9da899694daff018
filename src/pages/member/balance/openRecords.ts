import type { Id } from '@/backend/records/basics'
import { openPage, queryText } from '@/host'

/** The records of a cinema's balance, by default of the platform's. */
export const recordsAddress = (cinemaId: Id = '') =>
  `/packagesA/rechargeRecord/main?${queryText({ id: cinemaId })}`

export const openRecords = (cinemaId?: Id) => openPage(recordsAddress(cinemaId))
