import { formatTime } from '@/utils/dates'
import { formatNumber } from '@/utils/text'

/** Two hours of a day's flash sale. */
export interface FlashSaleSlot {
  day: string
  startTime: string
  /** 0 runs now, 1 comes later. */
  status: number
}

const hours = 2

/** The slot that runs now, and those that follow it today. */
export function slotsFrom(now: Date): [FlashSaleSlot, ...FlashSaleSlot[]] {
  const day = formatTime(now)
  const slotAt = (hour: number, status: number) => ({
    day,
    startTime: `${formatNumber(hour, 2)}:00`,
    status,
  })
  const start = now.getHours() - (now.getHours() % hours)
  const later = Array.from({ length: (24 - start) / hours - 1 }, (_, nth) => start + (nth + 1) * hours)
  return [slotAt(start, 0), ...later.map(hour => slotAt(hour, 1))]
}

/** Whether a slot is the same as before, and stands as it stood then. */
export const isSameSlot = (one: FlashSaleSlot, other: FlashSaleSlot) =>
  one.day === other.day && one.startTime === other.startTime && one.status === other.status

/** The server calls a slot's start `endTime`. */
export const slotQuery = ({ startTime, status }: FlashSaleSlot) => ({ endTime: startTime, status })
