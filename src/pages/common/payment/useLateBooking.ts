import { quietly, SignedOut } from '@/backend/reply'
import type { Reading } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'
import { topPage, usePage } from '@/host'

/** Reads an order again, every few seconds, for as long as it is paid and not booked yet. A covered page waits. */
export function useLateBooking<Data>(reading: Reading<Data>, isBeingBooked: (data: Data) => boolean) {
  const page = usePage()
  useTimers().every(3000, () => {
    if (topPage.value !== page) return
    if (!reading.data || reading.loading || reading.failure instanceof SignedOut) return
    if (isBeingBooked(reading.data)) return quietly(reading.load)
  })
}
