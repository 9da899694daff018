import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens a mall's own page. */
export const openMall = (id: Id) => openPage('/packagesB/liveList/main', { id })

/** Opens the parking page of a mall. */
export const openCarPark = (hotmId?: Id, more?: { carParkID?: string }, move = openPage) =>
  move('/packagesA/parkPay/main', { hotmId, ...more })
