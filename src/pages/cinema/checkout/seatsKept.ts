import { appEvent } from '@/host'

/** Tells the seat map, by the order's id, not to release its seats: its payment has begun, however that ends. */
export const seatsKept = appEvent<number>()
