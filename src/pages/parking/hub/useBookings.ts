import { watch } from 'vue'
import { type ParkKey, plateStates, type UserPlate } from '@/backend/records/parking/parking'
import type { Reading } from '@/composables/useLoaded'
import { awaitsBooking, endPayment } from '@/pages/common/payment/openPayments'
import { useLateBooking } from '@/pages/common/payment/useLateBooking'
import { feePayment } from '../fees/fee'

/**
 * Reads the plates on until the car park knows of every fee that the user has paid, as the time to leave begins then.
 * Returns a function that tells whether a car still waits for that.
 */
export function useBookings(park: ParkKey, plates: Reading<UserPlate[]>) {
  const isPaid = ({ plate }: UserPlate) => awaitsBooking(feePayment(plate, park))
  const isBeingBooked = (car: UserPlate) => car.type === plateStates.parked && isPaid(car)

  useLateBooking(plates, cars => cars.some(isBeingBooked))
  watch(
    () => plates.data,
    (cars = []) => {
      const booked = cars.filter(car => car.type === plateStates.leaving && isPaid(car))
      for (const { plate } of booked) endPayment(feePayment(plate, park), {})
    },
  )
  return isBeingBooked
}
