import { appEvent } from '@/host'

/** Tells the seat map, by the order's id, not to release its seats: the checkout has gone on to the result. */
export const seatsKept = appEvent<number>()
