import { parkRecord } from '@/backend/parking'
import { asUser } from '@/session'

export const parkingRecords = { name: '停车记录', path: '/packagesA/parkRecord/main' }

/** The fees that the user has paid, the newest first. */
export const readRecords = async () => (await asUser(parkRecord, { status: 1 })).orderList ?? []
