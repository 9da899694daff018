import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** `from: 'work'` shows a refund to the merchant, in place of the buyer. */
interface Viewer {
  from?: 'work'
}

export const openLineRefund = (orderId: Id, lineId?: Id, viewer?: Viewer) =>
  openPage('/packagesC/supplyRefondingDetail/main', { id: lineId, orderId, ...viewer })

export const openMealRefund = (id: Id, more?: Viewer & { status?: number }) =>
  openPage('/packagesB/refondingDetail/main', { id, ...more })
