import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens a mall's own page. */
export const openMall = (id: Id) => openPage('/packagesB/liveList/main', { id })

/** Opens the parking page of a mall. */
export const openCarPark = (hotmId?: Id, more?: { carParkID?: string }, move = openPage) =>
  move('/packagesA/parkPay/main', { hotmId, ...more })

/** Opens the floors of a mall, by default of the current one. */
export const openFloorGuide = (nowId?: Id) => openPage('/packagesB/floorGuidelines/main', { nowId })

/** Opens the malls of the user's city, to choose the current one. */
export const openCityMalls = (caller: { for: string; city?: string }) =>
  openPage('/packagesB/shoppingList/main', caller)
