import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens the records of a cinema's balance, by default of the platform's. */
export const openRecords = (cinemaId: Id = '') => openPage('/packagesA/rechargeRecord/main', { id: cinemaId })
