import { Refused } from '@/backend/reply'
import type { Reading } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'

/** Reads an order again, every few seconds, for as long as it is paid and not booked yet. */
export function useLateBooking<Data>(reading: Reading<Data>, isBeingBooked: (data: Data) => boolean) {
  useTimers().every(3000, () => {
    // A refusal stands, as that of an expired session does, whose dialog is then up.
    if (!reading.data || reading.loading || reading.failure instanceof Refused) return
    if (isBeingBooked(reading.data)) return reading.load()
  })
}
