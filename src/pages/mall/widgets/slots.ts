import { formatNumber } from '@/utils/text'

/** Two hours of today's flash sale. */
export interface FlashSaleSlot {
  startTime: string
  /** 0 runs now, 1 comes later. */
  status: number
}

const hours = 2

const slotAt = (hour: number, status: number) => ({ startTime: `${formatNumber(hour, 2)}:00`, status })

/** The slot that runs now, and those that follow it today. */
export function slotsFrom(now: Date): [FlashSaleSlot, ...FlashSaleSlot[]] {
  const start = now.getHours() - (now.getHours() % hours)
  const later = Array.from({ length: (24 - start) / hours - 1 }, (_, nth) => start + (nth + 1) * hours)
  return [slotAt(start, 0), ...later.map(hour => slotAt(hour, 1))]
}

/** The server calls a slot's start `endTime`. */
export const slotQuery = ({ startTime, status }: FlashSaleSlot) => ({ endTime: startTime, status })
