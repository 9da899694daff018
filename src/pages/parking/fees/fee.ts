import { type CarFee, type ParkKey, plateStates } from '@/backend/records/parking/parking'
import { openPage } from '@/host'
import type { Payable } from '@/pages/common/payment/payable'
import { readTime } from '@/utils/dates'
import { readPlates } from '../plates/plates'
import { parkingRecords, readRecords } from '../records/records'

export const openFee = (plate: string, { parkID, type }: ParkKey) =>
  openPage('/packagesA/parkPaymenoy/main', { plate, parkId: parkID, type })

const freeTime = 15 * 60_000

/** An entry time that cannot be read, or that lies ahead of the phone's clock, is left to the server to judge. */
export function hasJustEntered({ startTime = '' }: Pick<CarFee, 'startTime'>) {
  const parked = Date.now() - readTime(startTime).getTime()
  return parked >= 0 && parked < freeTime
}

/** No call reads a parking order. Returns a text that changes when a plate is paid for: by its state, or by a record. */
async function signsOfPayment(plate: string, park: ParkKey) {
  const [plates, records] = await Promise.all([readPlates(park), readRecords()])
  const mayLeave = plates.some(row => row.plate === plate && row.type === plateStates.leaving)
  const entries = records.filter(row => row.plate === plate).map(row => row.inTime)
  // Only the last stay counts, as older ones may drop off the list.
  return JSON.stringify([mayLeave, entries.filter(time => time === entries[0])])
}

/** A bill's id may change with the fee, so a payment in doubt goes by its plate. */
export const feePayment = (plate: string, park: ParkKey): Payable => ({
  kind: 'parking',
  target: `${park.parkID}:${plate}`,
  newest: () => signsOfPayment(plate, park),
  records: parkingRecords,
  texts: { sending: '正在支付...', paid: '支付成功，请于15分钟内离场' },
})
